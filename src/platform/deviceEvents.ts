import {DeviceEventEmitter} from 'react-native';
import type {DeviceEvents} from './services';

/** Events that the host app sends to everyone, such as "GLOBAL_EVENT". */
export const deviceEvents: DeviceEvents = {
  subscribe(event, listener) {
    const subscription = DeviceEventEmitter.addListener(event, listener);
    return () => subscription.remove();
  },
  emit(event, payload) {
    DeviceEventEmitter.emit(event, payload);
  },
};
