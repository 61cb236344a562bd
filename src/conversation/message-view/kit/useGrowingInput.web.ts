import {type Ref, useCallback, useLayoutEffect, useRef} from 'react';
import type {TextInput} from 'react-native';

function assign(ref: Ref<TextInput> | undefined, input: TextInput | null): void {
  if (typeof ref === 'function') ref(input);
  else if (ref) ref.current = input;
}

/** Together with Shift the return key begins a new line, also where it sends: what would send doesn't hear of it. */
function keepNewLine(event: KeyboardEvent): void {
  if (event.key === 'Enter' && event.shiftKey) event.stopPropagation();
}

/** Lets a browser's text area grow with its text, as a text input on a phone does; its style sets the limits. */
export function useGrowingInput(ref: Ref<TextInput> | undefined): Ref<TextInput> {
  const node = useRef<HTMLTextAreaElement | HTMLInputElement | null>(null);

  // Another text needs another height, and so does another width, which draws the input again as well.
  useLayoutEffect(() => {
    if (!(node.current instanceof HTMLTextAreaElement)) return;
    const {style} = node.current;
    style.height = '0';
    style.height = `${node.current.scrollHeight}px`;
  });

  return useCallback(
    (input: TextInput | null) => {
      node.current = input as unknown as HTMLTextAreaElement | null;
      // The frame around the input shows the focus.
      node.current?.style.setProperty('outline', 'none');
      node.current?.addEventListener('keydown', keepNewLine);
      assign(ref, input);
    },
    [ref],
  );
}
