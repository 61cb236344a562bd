/*
 * Hands out the insets that webSettings holds. Nothing is measured here, so the provider just
 * returns its children, and the hook needs none around it.
 */
import {type ReactNode, useSyncExternalStore} from 'react';
import type {Insets} from '../services';
import {webSettings} from '../webSettings';

const readInsets = () => webSettings.get().insets;

export function SafeAreaProvider({children}: {children?: ReactNode}) {
  return children;
}

export function useSafeAreaInsets(): Insets {
  return useSyncExternalStore(webSettings.subscribe, readInsets, readInsets);
}

/** The insets at this moment, for code outside views. */
export const getSafeAreaInsets = readInsets;
