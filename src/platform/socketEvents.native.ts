/*
 * Passes native web socket events on to listeners. Android sends them through the device-wide
 * emitter, while elsewhere an emitter is built around the socket module for each subscription.
 */
import {
  DeviceEventEmitter,
  NativeEventEmitter,
  type NativeModule,
  type TurboModule,
  TurboModuleRegistry,
} from 'react-native';
import type {Listener, Unsubscribe} from './listeners';
import {platform} from './platform';

export type SocketEvent = 'websocketOpen' | 'websocketFailed';

function source(): Pick<NativeEventEmitter, 'addListener'> | undefined {
  if (platform.isAndroid) return DeviceEventEmitter;
  const module = TurboModuleRegistry.get<TurboModule>('WebSocketModule');
  // Without the module there is no emitter; subscribing then does nothing, and the returned
  // function can still be called.
  return module ? new NativeEventEmitter(module as unknown as NativeModule) : undefined;
}

/** What happens to the app's web sockets below JavaScript. */
export const socketEvents = {
  subscribe(event: SocketEvent, listener: Listener<{url?: string; message?: string}>): Unsubscribe {
    const subscription = source()?.addListener(event, listener as Listener<unknown>);
    return () => subscription?.remove();
  },
};
