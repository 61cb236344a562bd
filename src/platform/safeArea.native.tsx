/*
 * Adapts the safe area library to the app's own types. The provider starts from the metrics taken
 * at launch, so where these are known the first render need not wait for a measurement.
 */
import type {ReactNode} from 'react';
import {
  initialWindowMetrics,
  SafeAreaProvider as Provider,
  useSafeAreaInsets as useInsets,
} from 'react-native-safe-area-context';
import type {Insets} from './services';

export function SafeAreaProvider({children}: {children?: ReactNode}) {
  return <Provider initialMetrics={initialWindowMetrics}>{children}</Provider>;
}

export function useSafeAreaInsets(): Insets {
  return useInsets();
}

/** The insets that the app started with, for code outside views. */
export const getSafeAreaInsets = (): Insets =>
  initialWindowMetrics?.insets ?? {top: 0, right: 0, bottom: 0, left: 0};
