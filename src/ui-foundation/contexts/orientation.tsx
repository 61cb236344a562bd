import {createContext, useContext, useMemo} from 'react';
import {useWindowSize} from '../../platform/screen/windowSize';
import {injectValues} from './injectValue';

export const ORIENTATION_TYPE = {
  LANDSCAPE: 'LANDSCAPE',
  PORTRAIT: 'PORTRAIT',
  LANDSCAPE_LEFT: 'LANDSCAPE-LEFT',
  LANDSCAPE_RIGHT: 'LANDSCAPE-RIGHT',
  PORTRAIT_UPSIDEDOWN: 'PORTRAIT-UPSIDEDOWN',
  UNKNOWN: 'UNKNOWN',
  FACE_UP: 'FACE-UP',
  FACE_DOWN: 'FACE-DOWN',
} as const;

export interface OrientationValue {
  isPortrait: boolean;
  isLandscape: boolean;
  /** Takes an `ORIENTATION_TYPE`. */
  setOrientation?: (orientation: string) => void;
}

/** What the messenger's root knows of how the device is held. */
export const OrientationContext = createContext<OrientationValue | undefined>(undefined);

export interface Orientation {
  isPortrait: boolean;
  isLandscape: boolean;
  dimensions: {width: number; height: number};
}

/** How the device is held, else what the window's shape says. */
export function useOrientation(): Orientation {
  const known = useContext(OrientationContext);
  const {width, height} = useWindowSize();
  const isLandscape = known?.isLandscape ?? width > height;
  return useMemo(
    () => ({isLandscape, isPortrait: !isLandscape, dimensions: {width, height}}),
    [isLandscape, width, height],
  );
}

export const withOrientation = injectValues(useOrientation);
