/*
 * Passes the state of the screen reader down the tree. The provider subscribes to the platform's
 * `screenReader` and puts the flag into a context, which views read through the hook or receive as
 * a prop from the wrapper.
 */
import {
  type ComponentType,
  createContext,
  type ReactNode,
  useContext,
  useMemo,
  useSyncExternalStore,
} from 'react';
import {EMPTY_OBJECT} from '../../core/utils/objects';
import {screenReader} from '../../platform/screenReader';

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
  // Keeps the same object until the flag changes, so that consumers don't render again with every
  // render of the provider.
  const value = useMemo(() => ({isScreenReaderEnabled}), [isScreenReaderEnabled]);
  return <AccessibilityContext value={value}>{children}</AccessibilityContext>;
}

/** Nothing outside the provider. */
export const useAccessibilityContext = (): AccessibilityValue | undefined => useContext(AccessibilityContext);

/** Gives a view `accessibilityContext`; an empty record outside the provider. */
export function withAccessibilityContext<Props extends object>(View: ComponentType<Props>) {
  // Each call makes a new component type, so wrap a view once, outside of rendering.
  return function WithAccessibilityContext(props: Omit<Props, 'accessibilityContext'>) {
    const accessibilityContext = useAccessibilityContext() ?? EMPTY_OBJECT;
    // Comes last, so it wins over a prop of the same name.
    const all = {...props, accessibilityContext} as unknown as Props;
    return <View {...all} />;
  };
}
