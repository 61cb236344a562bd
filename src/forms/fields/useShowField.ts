/*
 * Gives a callback that moves the accessibility focus to a node, then has the chat keep it in
 * view; the scroll helpers sit in a ref, so a change of them makes no new callback.
 */
import {useCallback} from 'react';
import {useChatScrollHelpers} from '../../ui-foundation/contexts/chatScrollHelpers';
import {useLatest} from '../../ui-foundation/contexts/hooks';
import {useSetAccessibilityFocus} from '../../ui-foundation/kit/accessible/accessibilityFocus';
import type {FieldNode} from './fieldProps';

/** Brings a field into view, and leads the screen reader to it. */
export function useShowField(): (node: FieldNode) => void {
  const setAccessibilityFocus = useSetAccessibilityFocus();
  const scrollHelpers = useLatest(useChatScrollHelpers());
  return useCallback(
    node => {
      // Without a node there is nothing to show.
      if (!node) return;
      setAccessibilityFocus(node);
      scrollHelpers.current?.keepFieldInView(node);
    },
    [scrollHelpers, setAccessibilityFocus],
  );
}
