/*
 * Holds the reference to the running client and reads single fields from it for the rest of the
 * messenger. setCurrentClient alone changes the reference, and each accessor looks it up anew, so
 * a value kept by a caller may belong to a client that has since been replaced. The imports are
 * types only and vanish at run time, so this module can be imported anywhere without closing an
 * import cycle.
 */
import type {Store} from 'redux';
import type {HandshakeDetailsRecord, LooseRecord, StoreAction} from '../../state/records';
import type {RootState} from '../../state/rootState';
import type {ApplicationConfigRecord, ChatSettings} from '../types';

export type MessengerStore = Store<RootState, StoreAction>;
export type MessengerActionsHandler = (action: string, payload?: LooseRecord) => void;
export type ReInitActionHandler = (reason: string, details: LooseRecord) => void;
export type UnreadMessagesCountHandler = (count: number) => void;

/** What the rest of the messenger may ask of the client, and nothing more. */
export interface CurrentClient {
  /**
   * Must be present from the start: getSkin and isNativeApp read through it and check only that
   * there is a client.
   */
  chatClientSettings: ChatSettings;
  applicationConfig?: ApplicationConfigRecord;
  handshakeDetails?: HandshakeDetailsRecord;
  store?: MessengerStore;
  baseUrl?: string;
  isBootInProgress: boolean;
  isBootCompleted: boolean;
  isBootFailed: boolean;
  bootFailureErrorType?: string;
  _didTakeOff: boolean;
  /** Rises when a logout or a change of user begins; what an older session still had under way is dropped. */
  sessionNumber: number;
  pushToken?: string;
  voipPushToken?: string;
  messengerActionsHandler?: MessengerActionsHandler;
  reInitActionHandler?: ReInitActionHandler;
  unreadMessagesCountHandler?: UnreadMessagesCountHandler;
  voipManager?: {getCallKit?: () => unknown} & LooseRecord;
  globalNotificationManager?: unknown;
  externalEventsTracker?: unknown;
  errorHandler?: (error: unknown, info?: unknown) => void;
  intlContextValue?: unknown;

  isRootViewMounted(): boolean;
  takeOff(settings?: ChatSettings, options?: LooseRecord): Promise<void>;
  logoutUser(): Promise<void>;
  updateLocale(locale: string): unknown;
  dispatchStoreActionSafely(action: StoreAction): void;
  emitMessengerEvents(type: string, payload?: LooseRecord): void;
  emitAndLogMessengerEvents(type: string, payload?: LooseRecord): void;
}

let current: CurrentClient | undefined;

/**
 * Passing undefined withdraws the client; from then on the accessors give undefined until another
 * is set.
 */
export function setCurrentClient(client: CurrentClient | undefined): void {
  current = client;
}

/** The client that runs at the moment. Every accessor gives nothing while there is none. */
export const currentClient = {
  get: () => current,
  getAppSettings: () => current?.chatClientSettings,
  getBaseUrl: () => current?.baseUrl,
  getStore: () => current?.store,
  getApplicationConfig: () => current?.applicationConfig,
  getHandshakeDetails: () => current?.handshakeDetails,
  // Long work can note this number and compare it at the end: a different one, or undefined, means
  // that its session is gone.
  getSessionNumber: () => current?.sessionNumber,
  getSkin: () => current?.chatClientSettings.skin,
  isNativeApp: () => current?.chatClientSettings.native,
  // Undefined without a client, so a comparison with false does not cover that case, while a test
  // for a falsy value does.
  isBootCompleted: () => current?.isBootCompleted,
  isBootFailed: () => current?.isBootFailed,
  getBootFailureErrorType: () => current?.bootFailureErrorType,
  didTakeOff: () => current?._didTakeOff,
  isRootViewMounted: () => current?.isRootViewMounted(),
  getExternalEventsTracker: () => current?.externalEventsTracker,
  getMessengerActionsHandler: () => current?.messengerActionsHandler,
  getReInitActionHandler: () => current?.reInitActionHandler,
  getUnreadMessagesCountHandler: () => current?.unreadMessagesCountHandler,
  getGlobalNotificationManager: () => current?.globalNotificationManager,
  getErrorHandler: () => current?.errorHandler,
  getVoipPushManager: () => current?.voipManager,
  // Gives undefined when the client, the manager or its getCallKit is absent. Called on the
  // manager, so the method keeps its receiver.
  getCallKit: () => current?.voipManager?.getCallKit?.(),
};
