import {createListeners} from '../listeners';
import type {LocalNotification, PushConfiguration, PushNotification, PushNotifications} from '../services';

const shown = createListeners<LocalNotification | undefined>();
let configuration: PushConfiguration | undefined;

export const pushNotifications: PushNotifications = {
  async configure(given) {
    configuration = given;
  },
  createChannel: async () => {},
  localNotification: async notification => shown.emit(notification),
  withdraw: async () => shown.emit(undefined),
};

/** How the page plays the phone's push service. */
export const pushSimulator = {
  /** The device gets its push token. */
  register: (token: string): void => configuration?.onRegister({token}),
  /** A push arrives, or the user taps one. */
  notify: (notification: PushNotification): void => configuration?.onNotification(notification),
  /** Hears of each one that is shown, and of nothing once it is withdrawn. */
  subscribeLocalNotifications: shown.subscribe,
};
