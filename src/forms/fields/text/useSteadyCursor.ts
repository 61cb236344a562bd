import {useEffect, useState} from 'react';
import type {TextInputChangeEvent} from 'react-native';

interface Selection {
  start: number;
  end: number;
}

const COUNTED = /\w/;

/** The place behind the same character, when blanks and signs were put between the typed ones, or taken away. */
export function cursorAfterFormatting(typed: string, cursor: number, shown: string): number {
  if (cursor >= typed.length) return shown.length;
  let count = typed.slice(0, cursor).replace(/\W/g, '').length;
  let position = 0;
  for (; count > 0 && position < shown.length; position += 1) {
    if (COUNTED.test(shown[position])) count -= 1;
  }
  return position;
}

function cursorOf({nativeEvent, target}: TextInputChangeEvent): number | undefined {
  const {selection} = nativeEvent as {selection?: Selection};
  return selection?.end ?? (target as {selectionStart?: number | null}).selectionStart ?? undefined;
}

/** Without it every formatted text would send the cursor to its end, and nobody could correct its middle. */
export function useSteadyCursor() {
  const [selection, setSelection] = useState<Selection>();

  // Told once, since it would hold the cursor there.
  useEffect(() => {
    if (selection) setSelection(undefined);
  }, [selection]);

  const keepCursor = (event: TextInputChangeEvent, typed: string, shown: string) => {
    const cursor = cursorOf(event);
    if (typed === shown || cursor === undefined) return;
    const position = cursorAfterFormatting(typed, cursor, shown);
    setSelection({start: position, end: position});
  };
  return {selection, keepCursor};
}
