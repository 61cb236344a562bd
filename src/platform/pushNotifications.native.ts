/*
 * Exports an empty object under the type of the push notification service.
 */
import type {PushNotifications} from './services';

export const pushNotifications = {} as PushNotifications;
