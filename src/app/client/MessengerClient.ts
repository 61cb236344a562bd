/*
 * Builds the one client object, makes it known to the sync layer through setCurrentClient, and
 * keeps session state, host handlers and managers in its fields. Its operations, such as takeOff
 * or closeMessenger, pass the client on to functions in neighbouring modules. Calls from the host
 * come through api.ts, which fetches the client with getInstance and checks its phase for many of
 * them. Views report themselves through setRootViewMountedStatus and registerGoBack.
 */
import {VideoCallProviderController} from '../../calls/VideoCallProviderController';
import {CoBrowseManager} from '../../cobrowse/CoBrowseManager';
import {Appearance} from '../../core/appearance';
import {SSLPinningCertificateManager} from '../../core/environment/sslPinning';
import type {HandshakeDetailsRecord, StoreAction} from '../../core/records';
import type {ReInitActionHandler} from '../../core/settingsInUse';
import type {LastUser} from '../../core/storage/lastUser';
import type {ApplicationConfigRecord, ChatSettings, HostUser} from '../../core/types';
import {latestOf} from '../../core/utils/latestOf';
import {windowSize} from '../../platform/screen/windowSize';
import {MessengerActionRegistry} from '../../shell/MessengerActionRegistry';
import {
  type CurrentClient,
  type ErrorHandler,
  type MessengerActionsHandler,
  type MessengerStore,
  type NotificationHandler,
  type OpenConversationsCountHandler,
  setCurrentClient,
  type UnreadMessagesCountHandler,
} from '../../sync/currentClient';
import {NotificationEventRegistry} from '../../sync/events/notificationEventRegistry';
import {GlobalNotificationManager} from '../../sync/push/GlobalNotificationManager';
import {type MessengerNotification, NOTIFICATION_EVENT_TYPES} from '../../sync/push/messengerNotification';
import {PushNotificationManager} from '../../sync/push/PushNotificationManager';
import {VoipPushRegistrationManager} from '../../sync/push/VoipPushRegistrationManager';
import {LocalisationManager} from '../../ui-foundation/intl/LocalisationManager';
import {StylesManager} from '../../ui-foundation/theme/StylesManager';
import {presentNotificationBanner} from './banner';
import type {HostWord} from './holder';
import {handleVoipPushNotification, onUpdateVoipPusherToken} from './push';
import {closeMessenger, onWindowResized, updateLocale} from './runtime';
import {provideServices} from './services';
import {logoutUser, updateUser} from './sessionChange';
import {takeOff} from './takeOff';

/** How far the session is that the host wants. */
type Phase = 'idle' | 'starting' | 'running' | 'failed';

/**
 * Filled by initialize only; getInstance builds the client on first use.
 */
let instance: MessengerClient | undefined;

/**
 * The one client of the process: it holds what outlives a chat session. What it does stands in the files beside it,
 * as functions that take the client first.
 */
export class MessengerClient implements CurrentClient {
  /**
   * Also a sign of an earlier take-off: api.ts still accepts updateUser in the idle phase if these
   * settings aren't empty.
   */
  chatClientSettings: ChatSettings = {};
  /**
   * The getters _didTakeOff, isBootCompleted and isBootFailed are all read from this one value, so
   * they can't contradict each other.
   */
  phase: Phase = 'idle';
  bootFailureErrorType?: string;
  /** One failed boot is tried again in the life of the process. */
  bootAttempts = 1;

  /** The name or address that the REST client was set up for. */
  environmentInUse?: string;
  baseUrl?: string;

  /**
   * The client exists before any session does, so readers must cope with undefined here and in the
   * two fields below.
   */
  store?: MessengerStore;
  applicationConfig?: ApplicationConfigRecord;
  handshakeDetails?: HandshakeDetailsRecord;
  pendingStoreActions: StoreAction[] = [];

  /** Who has had a session since the app started, and hasn't left: what the screens and the memory hold is theirs. */
  holder: LastUser = {};
  /** What the host has said of its user, and nobody has seen to yet. */
  said = new Set<HostWord>();
  /** Settles once the messenger is where the host wants it, or can't get there. */
  underWay?: Promise<void>;

  pushToken?: string;
  voipPushToken?: string;
  /**
   * Read once when the client is built; later values arrive through the subscription in the
   * constructor.
   */
  fontScale = windowSize.get().fontScale;
  intlContextValue?: CurrentClient['intlContextValue'];
  externalEventsTracker?: object;
  private readonly dismissals = latestOf<() => void>();
  /**
   * A count and not a flag, because a new view may mount before the old one is gone: 1, 2, 1 stays
   * mounted, where a flag would end as false.
   */
  private mountedViews = 0;

  /**
   * The public API writes these handlers. It wraps each function so that an exception goes to the
   * log and not into the messenger's work, and a new handler replaces the former one.
   */
  notificationHandler?: NotificationHandler;
  parentNotificationHandler?: NotificationHandler;
  reInitActionHandler?: ReInitActionHandler;
  messengerActionsHandler?: MessengerActionsHandler;
  openConversationsCountHandler?: OpenConversationsCountHandler;
  unreadMessagesCountHandler?: UnreadMessagesCountHandler;
  errorHandler?: ErrorHandler;
  voipManager?: CurrentClient['voipManager'];

  /**
   * Field initialisers run before the constructor's body, so these managers are created before
   * provideServices is called and can't count on it while they are being built.
   */
  readonly pushManager = new PushNotificationManager();
  readonly voipPushRegistrationManager = new VoipPushRegistrationManager();
  readonly localisationManager = LocalisationManager.initialize();
  readonly globalNotificationManager = GlobalNotificationManager.initialize();
  readonly coBrowseSessionManager = CoBrowseManager.initialize();
  readonly videoCallProviderController = VideoCallProviderController.initialize();
  readonly sslPinningCertificateManager = SSLPinningCertificateManager.initialize();
  readonly appearance = Appearance.initialize();
  readonly stylesManager = StylesManager.initialize();

  private constructor() {
    provideServices();
    MessengerActionRegistry.initialize();
    NotificationEventRegistry.initialize();
    windowSize.subscribe(size => onWindowResized(this, size.fontScale));
  }

  static initialize(): MessengerClient {
    // The variable is set only after the constructor returns. On the first run, anything the
    // constructor calls must not use getInstance, which would find nothing and begin to build
    // another client.
    instance = new MessengerClient();
    setCurrentClient(instance);
    return instance;
  }

  static getInstance(): MessengerClient {
    return instance ?? MessengerClient.initialize();
  }

  static isMessengerNotification(notification: MessengerNotification | undefined): boolean {
    // The type may stand at the top or inside data; an empty et at the top falls through to the
    // inner one.
    const type = notification?.et || notification?.data?.et;
    return Object.values<unknown>(NOTIFICATION_EVENT_TYPES).includes(type);
  }

  get _didTakeOff(): boolean {
    // A failed boot counts as taken off too, so the public API refuses another takeOff after it.
    return this.phase !== 'idle';
  }

  get isBootCompleted(): boolean {
    return this.phase === 'running';
  }

  get isBootFailed(): boolean {
    return this.phase === 'failed';
  }

  get isMounted(): boolean {
    return this.mountedViews > 0;
  }

  /** Dismisses the latest view. */
  get goBack(): (() => void) | undefined {
    // The goBack that a host calls is a different one: api.ts sends it to the action registry.
    return this.dismissals.get();
  }

  isRootViewMounted(): boolean {
    return this.isMounted;
  }

  setRootViewMountedStatus(isMounted: boolean): void {
    // Each true needs exactly one false later. A surplus false would bring the count to -1, and
    // the next mount to 0, which reads as not mounted.
    this.mountedViews += isMounted ? 1 : -1;
    this.sslPinningCertificateManager.onRootViewMounted({isMounted});
  }

  registerGoBack(goBack: () => void): () => void {
    return this.dismissals.add(goBack);
  }

  closeMessenger(): void {
    // The bare name is the imported function, not this method, so nothing calls itself; the same
    // holds for the methods below.
    closeMessenger(this);
  }

  takeOff(settings?: ChatSettings): Promise<void> {
    // The check that take-off happens once is made in api.ts; this method passes every call on.
    return takeOff(this, settings);
  }

  updateUser(user: HostUser): Promise<void> {
    return updateUser(this, user);
  }

  logoutUser(): Promise<void> {
    return logoutUser(this);
  }

  updateLocale(locale: string): void {
    updateLocale(this, locale);
  }

  onUpdateVoipPusherToken(update: {voipPusherToken?: string}): void {
    onUpdateVoipPusherToken(this, update);
  }

  handleVoipPushNotification(notification: MessengerNotification): void {
    handleVoipPushNotification(this, notification);
  }

  presentNotificationBanner(notification: MessengerNotification, onPress?: () => void): void {
    presentNotificationBanner(this, notification, onPress);
  }
}
