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
