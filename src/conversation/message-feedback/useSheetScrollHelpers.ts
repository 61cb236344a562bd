import {type RefObject, useMemo, useRef} from 'react';
import type {NativeScrollEvent, NativeSyntheticEvent, ScrollView, View} from 'react-native';
import type {ChatScrollHelpers} from '../../ui-foundation/contexts/chatScrollHelpers';

/** Above the field that is brought into view: its name. */
const ROOM_ABOVE = 60;

/** Lets a form bring its fields into view where it does not stand in a conversation, but in a scroll view of its own. */
export function useSheetScrollHelpers(scrollViewRef: RefObject<ScrollView | null>) {
  const offset = useRef(0);
  return useMemo(() => {
    // Where the scroll view stands is told a moment later, and the sheet moves as soon as the keyboard comes.
    let target: Promise<number> | undefined;
    const scrollHelpers: ChatScrollHelpers = {
      calculateScrollOffset(pageY) {
        const scrollView = scrollViewRef.current as unknown as View | null;
        target = new Promise(resolve =>
          scrollView?.measureInWindow((_x, top) => resolve(offset.current + pageY - top - ROOM_ABOVE)),
        );
        return 0;
      },
      scrollChatView: () => void target?.then(y => scrollViewRef.current?.scrollTo({y: Math.max(0, y)})),
    };
    const onScroll = ({nativeEvent}: NativeSyntheticEvent<NativeScrollEvent>) => {
      offset.current = nativeEvent.contentOffset.y;
    };
    return {scrollHelpers, onScroll};
  }, [scrollViewRef]);
}
