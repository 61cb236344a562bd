import {useCallback} from 'react';
import {useChatScrollHelpers} from '../../ui-foundation/contexts/chatScrollHelpers';
import {useLatest} from '../../ui-foundation/contexts/hooks';
import {useMessengerLayout} from '../../ui-foundation/contexts/messengerLayout';
import {useSetAccessibilityFocus} from '../../ui-foundation/kit/accessible/accessibilityFocus';
import type {FieldNode} from './fieldProps';

/** Of the messenger's height: between its header, and where a keyboard may begin. */
const VISIBLE_PART = {from: 0.15, to: 0.5};

/** Brings a field into view, and leads the screen reader to it. */
export function useShowField(): (node: FieldNode) => void {
  const setAccessibilityFocus = useSetAccessibilityFocus();
  const scrollHelpers = useLatest(useChatScrollHelpers());
  const layout = useLatest(useMessengerLayout());
  return useCallback(
    node => {
      if (!node) return;
      setAccessibilityFocus(node);
      node.measureInWindow((_x, y) => {
        const {messengerTopMargin: top, height = 0} = layout.current;
        const isInView = y > top + height * VISIBLE_PART.from && y < top + height * VISIBLE_PART.to;
        const helpers = scrollHelpers.current;
        // As if there were a keyboard, so that it may come.
        if (!isInView) helpers?.scrollChatView(helpers.calculateScrollOffset(y, true));
      });
    },
    [layout, scrollHelpers, setAccessibilityFocus],
  );
}
