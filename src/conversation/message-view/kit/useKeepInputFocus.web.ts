import {type Ref, useCallback} from 'react';
import type {View} from 'react-native';

function keepFocus(event: MouseEvent): void {
  const isText = event.target instanceof HTMLTextAreaElement || event.target instanceof HTMLInputElement;
  if (!isText) event.preventDefault();
}

/** A pressed button inside the view leaves the focus, and with it the keyboard, to the text input, as on a phone. */
export function useKeepInputFocus(): Ref<View> {
  return useCallback((view: View | null) => {
    const node = view as unknown as HTMLElement | null;
    node?.addEventListener('mousedown', keepFocus);
    return () => node?.removeEventListener('mousedown', keepFocus);
  }, []);
}
