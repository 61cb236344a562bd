import {useMemo, useRef} from 'react';
import type {ScrollView, View} from 'react-native';
import {measurePlace} from '../../forms/fieldInView';
import {getScrolledContent, scrollToTargetOffset} from '../../forms/fieldScroll';
import {useFieldInView} from '../../forms/useFieldInView';
import type {ChatScrollHelpers} from '../../ui-foundation/contexts/chatScrollHelpers';

/** Lets a form bring its fields into view where it does not stand in a conversation, but in a scroll view of its own. */
export function useSheetScrollHelpers() {
  const scrollViewRef = useRef<ScrollView>(null);
  const getArea = () => scrollViewRef.current as View | null;
  const {keep} = useFieldInView({
    getArea,
    async moveDown(way) {
      const [area, content] = [getArea(), getScrolledContent(scrollViewRef)];
      if (!area || !content) return;
      const offset = (await measurePlace(area)).top - (await measurePlace(content)).top;
      scrollToTargetOffset({scrollViewRef, offset: offset - way});
    },
  });
  return useMemo(() => {
    const scrollHelpers: ChatScrollHelpers = {keepFieldInView: keep};
    return {scrollViewRef, scrollHelpers, holdField: () => keep()};
  }, [keep]);
}
