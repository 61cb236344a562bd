import {type ReactNode, useContext} from 'react';
import {
  initialWindowMetrics,
  SafeAreaProvider as Provider,
  SafeAreaInsetsContext,
} from 'react-native-safe-area-context';
import type {Insets} from '../services';

/** Until it has measured, the insets around it hold, else those that the app started with. */
export function SafeAreaProvider({children}: {children?: ReactNode}) {
  const surrounding = useContext(SafeAreaInsetsContext);
  return <Provider initialMetrics={surrounding ? null : initialWindowMetrics}>{children}</Provider>;
}

/** Banners also stand in screens of the host app, which need not have a provider. */
export function useSafeAreaInsets(): Insets {
  return useContext(SafeAreaInsetsContext) ?? getSafeAreaInsets();
}

/** The insets that the app started with, for code outside views. */
export const getSafeAreaInsets = (): Insets =>
  initialWindowMetrics?.insets ?? {top: 0, right: 0, bottom: 0, left: 0};
