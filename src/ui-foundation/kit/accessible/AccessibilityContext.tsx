import {createContext, type ReactNode, useContext, useMemo, useSyncExternalStore} from 'react';
import {screenReader} from '../../../platform/accessibility/screenReader';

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
  const value = useMemo(() => ({isScreenReaderEnabled}), [isScreenReaderEnabled]);
  return <AccessibilityContext value={value}>{children}</AccessibilityContext>;
}

/** Nothing outside the provider. */
export const useAccessibilityContext = (): AccessibilityValue | undefined => useContext(AccessibilityContext);
