import {UIManager} from 'react-native';
import type {VideoPlayerView} from './contracts';

const NATIVE_VIEW = 'RCTVideo';

function loadPackage(): VideoPlayerView | undefined {
  try {
    return require('react-native-video').default;
  } catch {
    return undefined;
  }
}

export const OptionalVideo = loadPackage();

/** The package's JavaScript may be there without its native view. */
export const isVideoViewAvailable = (): boolean =>
  OptionalVideo !== undefined && UIManager.hasViewManagerConfig(NATIVE_VIEW);
