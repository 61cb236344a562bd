/*
 * Subscribes to the platform's screen-reader state in the provider and passes it down by context,
 * so that a change reaches whatever reads the context inside.
 */
import {createContext, type ReactNode, useContext, useMemo, useSyncExternalStore} from 'react';
import {EMPTY_OBJECT} from '../../../core/utils/objects';
import {screenReader} from '../../../platform/accessibility/screenReader';
import {injectValue} from '../../contexts/injectValue';

export interface AccessibilityValue {
  isScreenReaderEnabled: boolean;
}

export const AccessibilityContext = createContext<AccessibilityValue | undefined>(undefined);

/** Tells everything inside whether a screen reader is on. */
export function AccessibilityProvider({children}: {children?: ReactNode}) {
  const isScreenReaderEnabled = useSyncExternalStore(
    screenReader.subscribe,
    screenReader.isEnabledNow,
    screenReader.isEnabledNow,
  );
  // The same object is kept until the flag flips; a new one on each render would re-render all
  // readers of the context.
  const value = useMemo(() => ({isScreenReaderEnabled}), [isScreenReaderEnabled]);
  return <AccessibilityContext value={value}>{children}</AccessibilityContext>;
}

/** Nothing outside the provider. */
export const useAccessibilityContext = (): AccessibilityValue | undefined => useContext(AccessibilityContext);

/**
 * Outside the provider `EMPTY_OBJECT` stands in for undefined, which is why the fields are partial
 * here.
 */
export const withAccessibilityContext = injectValue(
  'accessibilityContext',
  (): Partial<AccessibilityValue> => useAccessibilityContext() ?? EMPTY_OBJECT,
);
