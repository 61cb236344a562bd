import type {Store} from 'redux';
import type {HandshakeDetailsRecord, LooseRecord, StoreAction} from '../core/records';
import {type SettingsInUse, setSettingsInUse, settingsInUse} from '../core/settingsInUse';
import type {ChatSettings, HostUser} from '../core/types';
import type {RootState} from '../state/rootState';
import {formatIntlMessage} from '../ui-foundation/intl/formatMessage';
import type {IntlContextValue, MessageDescriptor} from '../ui-foundation/intl/types';
import type {MessengerNotification, NotificationData} from './push/messengerNotification';

export type MessengerStore = Store<RootState, StoreAction>;
export type MessengerActionsHandler = (action: string, payload?: LooseRecord) => void;

export type NotificationHandler = (notification: NotificationData) => unknown;
export type OpenConversationsCountHandler = (count: number) => void;
export type ErrorHandler = (error: unknown, info?: unknown) => void;

export interface UnreadMessagesCount {
  success: boolean;
  unreadMessagesCount?: number;
  error?: Error;
}
export type UnreadMessagesCountHandler = (payload: UnreadMessagesCount) => void;

/** Of the host, or the messenger's own. */
export interface VoipManager {
  getCallKit?(): unknown;
  startCall?(
    callUUID: string,
    handle: string,
    hasVideo?: boolean,
    handleType?: string,
    extra?: LooseRecord,
  ): void;
  endCall?(callUUID: string): void;
}

export interface HandshakeOptions {
  /** The stored token goes out a second time, so that the server hands an anonymous visitor's chats to the new user. */
  isMergeTokensEnabled?: boolean;
}

/** What the rest of the messenger may ask of the client, and nothing more. */
export interface CurrentClient extends SettingsInUse {
  handshakeDetails?: HandshakeDetailsRecord;
  store?: MessengerStore;
  baseUrl?: string;
  readonly isBootCompleted: boolean;
  readonly isBootFailed: boolean;
  bootFailureErrorType?: string;
  readonly _didTakeOff: boolean;
  /** Settles once the messenger is where the host wants it, or can't get there. */
  underWay?: Promise<void>;
  pushToken?: string;
  voipPushToken?: string;
  messengerActionsHandler?: MessengerActionsHandler;
  unreadMessagesCountHandler?: UnreadMessagesCountHandler;
  voipManager?: VoipManager;
  globalNotificationManager?: unknown;
  externalEventsTracker?: unknown;
  errorHandler?: ErrorHandler;
  intlContextValue?: IntlContextValue;

  isRootViewMounted(): boolean;
  setRootViewMountedStatus(isMounted: boolean): void;
  /** How the open messenger is closed. Gives the function that forgets it again. */
  registerGoBack(goBack: () => void): () => void;
  closeMessenger(): void;

  takeOff(settings?: ChatSettings): Promise<void>;
  updateUser(user: HostUser): Promise<void>;
  logoutUser(): Promise<void>;

  updateLocale(locale: string): unknown;
  onUpdateVoipPusherToken(update: {voipPusherToken?: string}): void;
  handleVoipPushNotification(notification: MessengerNotification): void;
  presentNotificationBanner(notification: MessengerNotification, onPress?: () => void): void;
}

let current: CurrentClient | undefined;

export function setCurrentClient(client: CurrentClient | undefined): void {
  current = client;
  setSettingsInUse(client);
}

/** The client that runs at the moment. Every accessor gives nothing while there is none. */
export const currentClient = {
  ...settingsInUse,
  get: () => current,
  getBaseUrl: () => current?.baseUrl,
  getStore: () => current?.store,
  getHandshakeDetails: () => current?.handshakeDetails,
  getSkin: () => current?.chatClientSettings.skin,
  isBootCompleted: () => current?.isBootCompleted,
  isBootFailed: () => current?.isBootFailed,
  getBootFailureErrorType: () => current?.bootFailureErrorType,
  didTakeOff: () => current?._didTakeOff,
  isRootViewMounted: () => current?.isRootViewMounted(),
  getExternalEventsTracker: () => current?.externalEventsTracker,
  getMessengerActionsHandler: () => current?.messengerActionsHandler,
  getUnreadMessagesCountHandler: () => current?.unreadMessagesCountHandler,
  getGlobalNotificationManager: () => current?.globalNotificationManager,
  getErrorHandler: () => current?.errorHandler,
  getVoipPushManager: () => current?.voipManager,
  /** For what the user is told outside of any view. */
  formatMessage: (text: MessageDescriptor) =>
    formatIntlMessage(text, undefined, current?.intlContextValue?.messages),
  getCallKit: () => current?.voipManager?.getCallKit?.(),
};
