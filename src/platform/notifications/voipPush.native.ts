import {platform} from '../platform';
import type {VoipPush, VoipPushEvent} from '../services';

interface VoipPushPackage {
  default: {
    addEventListener(event: string, listener: (payload: never) => void): void;
    removeEventListener(event: string): void;
  };
}

function loadPackage(): VoipPushPackage | undefined {
  try {
    return require('react-native-voip-push-notification');
  } catch {
    return undefined;
  }
}

/** What came before the app was ready carries the package's inner names. */
const QUEUED_NAMES = new Map<string, VoipPushEvent>([
  ['RNVoipPushRemoteNotificationsRegisteredEvent', 'register'],
  ['RNVoipPushRemoteNotificationReceivedEvent', 'notification'],
]);

const withOwnNames = (events: readonly {name: string; data: unknown}[]) =>
  events.map(({name, data}) => ({name: QUEUED_NAMES.get(name) ?? name, data}));

/** Calls that arrive while the app sleeps. Only iOS has such pushes. */
export const voipPush: VoipPush = {
  subscribe(event, listener) {
    const service = platform.isIOS ? loadPackage()?.default : undefined;
    const isQueue = event === 'didLoadWithEvents';
    service?.addEventListener(event, payload =>
      listener(isQueue ? (withOwnNames(payload) as never) : payload),
    );
    return () => service?.removeEventListener(event);
  },
};
