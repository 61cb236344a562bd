import {useMemo, useRef} from 'react';
import type {ScrollView, View} from 'react-native';
import {getScrolledContent, measureFieldLayoutAndScroll, scrollToTargetOffset} from '../../forms/fieldScroll';
import {keyboard} from '../../platform/input/keyboard';
import type {ChatScrollHelpers} from '../../ui-foundation/contexts/chatScrollHelpers';

/** Above the field that is brought into view: its name. */
const ROOM_ABOVE = 60;

/** Lets a form bring its fields into view where it does not stand in a conversation, but in a scroll view of its own. */
export function useSheetScrollHelpers() {
  const scrollViewRef = useRef<ScrollView>(null);
  return useMemo(() => {
    let fieldBefore: unknown;
    let heldField: unknown;
    // Where the form stands is told a moment later.
    let target: Promise<number> | undefined;

    /** The keyboard takes room from the sheet, and what is being filled in stays in view. */
    const holdField = () => {
      if (heldField && heldField === keyboard.focusedField())
        measureFieldLayoutAndScroll(heldField as View, scrollViewRef, -ROOM_ABOVE);
    };
    const scrollHelpers: ChatScrollHelpers = {
      calculateScrollOffset(pageY) {
        fieldBefore = keyboard.focusedField();
        target = new Promise(resolve =>
          getScrolledContent(scrollViewRef)?.measureInWindow((_x, top) => resolve(pageY - top - ROOM_ABOVE)),
        );
        return 0;
      },
      scrollChatView() {
        heldField = keyboard.focusedField();
        // By now the sheet may have moved under a field that was pressed.
        if (heldField !== fieldBefore) holdField();
        else target?.then(offset => scrollToTargetOffset({scrollViewRef, offset}));
      },
    };
    return {scrollViewRef, scrollHelpers, holdField};
  }, []);
}
