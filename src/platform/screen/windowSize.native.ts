/*
 * Tells the size of the window and its font scale, at once, on each change or through a hook.
 */
import {Dimensions, useWindowDimensions} from 'react-native';
import type {WindowSize, WindowSizeService} from '../services';

/**
 * Dimensions also gives the pixel density, which is left out here.
 */
const pick = ({width, height, fontScale}: WindowSize): WindowSize => ({width, height, fontScale});

export const windowSize: WindowSizeService = {
  get: () => pick(Dimensions.get('window')),
  subscribe(listener) {
    const subscription = Dimensions.addEventListener('change', ({window}) => listener(pick(window)));
    return () => subscription.remove();
  },
};

export function useWindowSize(): WindowSize {
  return useWindowDimensions();
}
