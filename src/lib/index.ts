/*
 * Gathers the public surface of the package: the client, the views, the handler types and the
 * status bar managers, partly under other names than they have inside. The global set-up is
 * imported first because modules are evaluated in the order of their imports, so it runs before
 * the client and the views are loaded. Moving it down would break that order.
 */
import '../app/entry/globalSetUp';
import {QLRMessengerClient} from '../app/client/api';
import {MESSENGER_UI_MANAGER_TYPES, UIManagersProvider} from '../ui-foundation/contexts/statusBar';

export {MessengerView} from '../app/entry/MessengerView';
export type {ExternalEvent} from '../core/events/eventPayloads';
export {LOG_LEVELS, type LoggerConfig, type LogTransport, LogTransports} from '../core/logger/logger';
export type {ReInitActionHandler} from '../core/settingsInUse';
export type {HostUser, SignedInUser, TakeOffSettings} from '../core/types';
export {
  EXTERNAL_DEPENDENCY,
  type ExternalDependencies,
  MessengerDependenciesManager,
} from '../platform/dependencies';
export {ExternalNotificationBanner as MessengerNotificationBanner} from '../shell/banners/ExternalNotificationBanner';
export type {MessengerRootContainerProps as MessengerViewProps} from '../shell/MessengerRootContainer';
export type {
  ErrorHandler,
  MessengerActionsHandler,
  NotificationHandler,
  OpenConversationsCountHandler,
  UnreadMessagesCountHandler,
} from '../sync/currentClient';
export {ALERT_ACTION_TYPES, showAlert} from '../ui-foundation/kit/overlays/AlertBox';
export {Whisper as NotificationOverlay} from '../ui-foundation/kit/overlays/InAppBanner';
/**
 * The same object is also the default export, so both ways of importing share one client.
 */
export {QLRMessengerClient};

/** Through these a host lends the messenger its own status bar. */
export const MessengerUIManagers = {
  Provider: UIManagersProvider,
  UI_MANAGER_TYPES: MESSENGER_UI_MANAGER_TYPES,
};

export default QLRMessengerClient;
