import {useEffect, useMemo, useState} from 'react';
import type {TextInputChangeEvent} from 'react-native';

interface Selection {
  start: number;
  end: number;
}

const COUNTED = /\w/;

/** The place behind the same character, when blanks and signs were put between the typed ones, or taken away. */
export function cursorAfterFormatting(typed: string, cursor: number, shown: string): number {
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

interface Edit {
  typed: string;
  cursor: number;
}

/**
 * Where the cursor belongs after the typed text has been given another shape. Without it every such text would send it
 * to the end, and nobody could correct the middle of a number.
 */
export function useSteadyCursor(text: string) {
  const [edit, setEdit] = useState<Edit>();
  const selection = useMemo(() => {
    if (!edit || edit.typed === text) return undefined;
    const position = cursorAfterFormatting(edit.typed, edit.cursor, text);
    return {start: position, end: position};
  }, [edit, text]);

  // Told once, since it would hold the cursor there.
  useEffect(() => {
    if (edit) setEdit(undefined);
  }, [edit]);

  const noteEdit = (event: TextInputChangeEvent) => {
    const typed = event.nativeEvent.text;
    const cursor = cursorOf(event) ?? typed.length;
    // At the end it stays there by itself.
    if (cursor < typed.length) setEdit({typed, cursor});
  };
  return {selection, noteEdit};
}
