import {useEffect, useState} from 'react';
import type {View} from 'react-native';
import {injectValue} from '../../ui-foundation/contexts/injectValue';
import {useSetAccessibilityFocus} from '../../ui-foundation/kit/accessible/accessibilityFocus';

/** The reference setter of a view: a screen reader reads that view as soon as it is on screen. */
export function useAccessibilityAutoFocus(isEnabled = true): (view: unknown) => void {
  const [view, setView] = useState<unknown>();
  const setFocus = useSetAccessibilityFocus();
  useEffect(() => {
    if (isEnabled && view) setFocus(view as View);
  }, [isEnabled, view, setFocus]);
  return setView;
}

export const withAccessibilityAutoFocus = injectValue('accessibilityAutoFocusRef', useAccessibilityAutoFocus);
