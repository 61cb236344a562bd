/*
 * Subscribes to VoIP pushes through an optional package. The platform is checked first, so the
 * package is loaded on iOS alone.
 */
import {platform} from './platform';
import type {VoipPush} from './services';

interface VoipPushPackage {
  default: {
    addEventListener(event: string, listener: (payload: never) => void): void;
    removeEventListener(event: string): void;
  };
}

function loadPackage(): VoipPushPackage | undefined {
  try {
    // Required at the call and not imported above, so an app without the package still runs;
    // subscribing then has no effect.
    return require('react-native-voip-push-notification');
  } catch {
    return undefined;
  }
}

/** Calls that arrive while the app sleeps. Only iOS has such pushes. */
export const voipPush: VoipPush = {
  subscribe(event, listener) {
    const service = platform.isIOS ? loadPackage()?.default : undefined;
    service?.addEventListener(event, listener);
    return () => service?.removeEventListener(event);
  },
};
