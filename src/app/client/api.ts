import {VIDEO_CALL_PROVIDERS, type VideoCallProviderConfig} from '../../calls/VideoCallProviderController';
import {externalEventsTracker, type HostTracker} from '../../core/analytics/externalEventsTracker';
import {EXPECTED_THEMES} from '../../core/appearance';
import type {TakesEventsListener} from '../../core/events/eventPayloads';
import {type ExternalEventListener, MessengerEventsEmitter} from '../../core/events/externalEvents';
import {InternalEventEmitter} from '../../core/events/internalEvents';
import {LOG_GROUPS, Logger, type LoggerConfig} from '../../core/logger/logger';
import type {LooseRecord} from '../../core/records';
import {RE_INIT_REASONS} from '../../core/settingsInUse';
import {lastUser} from '../../core/storage/lastUser';
import type {SignedInUser, TakeOffSettings, VisibilityFilter} from '../../core/types';
import {hasNoItems} from '../../core/utils/objects';
import type {StatusWidget} from '../../home/cards/serviceStatus';
import {warnDeveloper} from '../../platform/warnDeveloper';
import {MessengerActionRegistry} from '../../shell/MessengerActionRegistry';
import type {MessengerNotification} from '../../sync/push/messengerNotification';
import {getAuthSessionStatus, getNumberOfOpenConversations, getUnreadMessagesCount} from './counts';
import {MessengerClient} from './MessengerClient';
import {
  handlePushNotification,
  handleVoipPushNotification,
  onUpdatePusherToken,
  onUpdateVoipPusherToken,
} from './push';
import {
  closeMessenger,
  setLoggerConfig,
  updateClientContext,
  updateConversationContext,
  updateLocale,
  updateThemeMode,
  updateUserContext,
  updateWidget,
} from './runtime';
import {logoutUser, updateCustomUser, updateUser} from './sessionChange';
import {adaptUser, isFilledText} from './takeOffSettings';

/** Looks at the client and the first argument; names what is wrong with the call, or answers false. */
type Guard = (client: MessengerClient, argument: never) => string | false;

function logMisuse(name: string, detail: unknown): undefined {
  Logger.error(LOG_GROUPS.MESSENGER_SDK_METHODS, `Error in ${name}`, detail);
}

/** An operation never throws to the host: a refused or failed call is logged and gives nothing. */
function query<Args extends unknown[], Result>(
  name: string,
  guards: Guard[],
  run: (client: MessengerClient, ...args: Args) => Result,
): (...args: Args) => Result | undefined {
  return (...args) => {
    try {
      const client = MessengerClient.getInstance();
      for (const guard of guards) {
        const misuse = guard(client, args[0] as never);
        if (misuse) return logMisuse(name, misuse);
      }
      return run(client, ...args);
    } catch (error) {
      return logMisuse(name, error);
    }
  };
}

/** The same for what gives no answer; the host does not wait for it. */
function command<Args extends unknown[]>(
  name: string,
  guards: Guard[],
  run: (client: MessengerClient, ...args: Args) => unknown,
): (...args: Args) => void {
  const start = query(name, guards, run);
  return (...args) => {
    Promise.resolve(start(...args)).catch(error => logMisuse(name, error));
  };
}

const NOT_TAKEN_OFF = 'takeOff should be called before calling any method';

const takenOff = (client: MessengerClient) => !client._didTakeOff && NOT_TAKEN_OFF;

/** Who uses the app is heard at any time, also in the moment when a logout is told. */
const takenOffOnce = (client: MessengerClient) =>
  !client._didTakeOff && hasNoItems(client.chatClientSettings) && NOT_TAKEN_OFF;

/** A host may sign the last user out before it takes off: the session that follows is a new one all the same. */
const signOut = (client: MessengerClient): Promise<void> =>
  client._didTakeOff ? logoutUser(client) : lastUser.signOut();

const OTHER_USER =
  'QLRMessengerClient: takeOff begins the session once, and was ignored. Another user comes through updateUser';

/** Whoever has the log off would find the app with the wrong user, and nothing that says why. */
function notTakenOff(client: MessengerClient, settings: TakeOffSettings): string | false {
  if (!client._didTakeOff) return false;
  const id = adaptUser(settings?.user)?.id;
  if (id && id !== client.chatClientSettings.user?.id) warnDeveloper(OTHER_USER);
  return 'Take off can only be called once';
}

const notEmpty = (kind: string) => (_client: MessengerClient, context: LooseRecord) =>
  hasNoItems(context) && `${kind} cannot be empty`;

const ownNotification = (_client: MessengerClient, notification: MessengerNotification) =>
  !MessengerClient.isMessengerNotification(notification) && 'notification object is not correct';

const aFunction = (_client: MessengerClient, listener: unknown) =>
  typeof listener !== 'function' && 'listener should be a function';

const aWidget = (_client: MessengerClient, widget: LooseRecord | undefined) =>
  !widget?.id && 'widget should have an id';

const aLocale = (_client: MessengerClient, locale: unknown) =>
  !isFilledText(locale) && 'locale should be a language such as "en"';

const aTheme = (_client: MessengerClient, themeMode: string) =>
  !EXPECTED_THEMES.some(expected => expected === themeMode) &&
  `themeMode should be one of ${EXPECTED_THEMES.join(', ')}`;

const aCallProvider = (
  _client: MessengerClient,
  {provider, vendor}: {provider: string; vendor?: unknown},
) => {
  if (!Object.hasOwn(VIDEO_CALL_PROVIDERS, provider)) {
    return `provider should be one of ${Object.keys(VIDEO_CALL_PROVIDERS).join(', ')}`;
  }
  return provider === VIDEO_CALL_PROVIDERS.ZOOM && !vendor && 'ZOOM needs its package as vendor';
};

const usableTracker = (_client: MessengerClient, tracker: HostTracker) =>
  !tracker?.trackScreen &&
  !tracker?.trackEvent &&
  'analytics tracker should contain one of trackScreen or trackEvent';

interface ConversationContextUpdate {
  context: LooseRecord;
  conversationId?: string;
  filters?: VisibilityFilter;
  includeDeleted?: boolean;
}

type HandlerName =
  | 'notificationHandler'
  | 'parentNotificationHandler'
  | 'reInitActionHandler'
  | 'messengerActionsHandler'
  | 'openConversationsCountHandler'
  | 'unreadMessagesCountHandler'
  | 'errorHandler'
  | 'voipManager';

/** The messenger calls its host's handlers in the midst of its own work, which none of them may end. */
function guarded<Handler>(name: string, handler: Handler): Handler {
  if (typeof handler !== 'function') return handler;
  const call = (...args: unknown[]) => {
    try {
      return handler(...args);
    } catch (error) {
      return logMisuse(name, error);
    }
  };
  return call as Handler;
}

const keep =
  <Name extends HandlerName>(name: Name) =>
  (client: Pick<MessengerClient, Name>, handler: NonNullable<MessengerClient[Name]>): void => {
    client[name] = guarded(name, handler);
  };
const drop = (name: HandlerName) => (client: MessengerClient) => {
  client[name] = undefined;
};

function setTracker(client: MessengerClient, tracker: object): void {
  client.externalEventsTracker = tracker;
  InternalEventEmitter.getInstance().emit('ON_CHANGE_EXTERNAL_ANALYTICS_TRACKER', tracker);
}

const {actionHandlers} = MessengerActionRegistry;

const onUpdateNumberOfOpenConversations = 'onUpdateNumberOfOpenConversations';
const offUpdateNumberOfOpenConversations = 'offUpdateNumberOfOpenConversations';

function deprecated<Args extends unknown[]>(name: string, successor: string, run: (...args: Args) => void) {
  return (...args: Args) => {
    const advice = `${name} is deprecated and will be removed in future releases, use ${successor} instead`;
    Logger.warn(LOG_GROUPS.MESSENGER_SDK_METHODS, `${name} deprecated`, advice);
    run(...args);
  };
}

/** What a host app calls. */
export const QLRMessengerClient = {
  /** Starts the session, in the background. Once is enough: the views come and go without it. */
  takeOff: command('takeOff', [notTakenOff], (client, settings: TakeOffSettings) =>
    client.takeOff({...settings}),
  ),
  /** Signs a user in, or changes the profile of the one who is. */
  updateUser: command('updateUser', [takenOffOnce], (client, user: SignedInUser) => updateUser(client, user)),
  /** The same for a user without a signature. */
  updateCustomUser: command('customUser', [takenOffOnce], updateCustomUser),
  /** The language, such as "en" or "pt-BR". */
  updateLocale: command('updateLocale', [takenOff, aLocale], updateLocale),
  /** The phone's push token. `undefined` takes it back. */
  updatePushToken: command('updatePushToken', [takenOff], (client, pusherToken: string | undefined) =>
    onUpdatePusherToken(client, {pusherToken}),
  ),
  /** The token for the pushes of calls on iOS. */
  updateVoipPushToken: command(
    'updateVoipPushToken',
    [takenOff],
    (client, voipPusherToken: string | undefined) => onUpdateVoipPusherToken(client, {voipPusherToken}),
  ),
  /** Is this push from the chat server? */
  canHandlePushNotification: (notification: MessengerNotification) =>
    MessengerClient.isMessengerNotification(notification),
  /** Is a `MessengerView` on screen? */
  isMessengerMounted: query('isMessengerMounted', [takenOff], client => client.isMounted),
  /** Opens the conversation that a tapped push is about. A closed messenger is opened with `launchOptions` instead. */
  handlePushNotification: command(
    'handlePushNotification',
    [takenOff, ownNotification],
    handlePushNotification,
  ),
  /** The same for the push of a call. */
  handleVoipPushNotification: command(
    'handleVoipPushNotification',
    [takenOff, ownNotification],
    handleVoipPushNotification,
  ),
  /** Signs the user out. An anonymous session follows. */
  cleanUp: command('cleanUp', [], signOut),
  /** Shows new messages your own way, in place of the banner. */
  registerNotificationHandler: command(
    'registerNotificationHandler',
    [takenOff],
    keep('notificationHandler'),
  ),
  /** The same, but only while the messenger is closed. */
  registerParentNotificationHandler: command(
    'registerParentNotificationHandler',
    [takenOff],
    keep('parentNotificationHandler'),
  ),
  RE_INIT_ACTION_REASONS: RE_INIT_REASONS,
  /** The messenger on screen has to be opened anew; the texts tell the user why. */
  registerReInitActionHandler: command(
    'registerReInitActionHandler',
    [takenOff],
    keep('reInitActionHandler'),
  ),
  /** Adds to what agents and bots may know of the user. */
  updateUserContext: command('updateUserContext', [notEmpty('userContext'), takenOff], updateUserContext),
  /** Adds to what new conversations begin with. */
  updateClientContext: command(
    'updateClientContext',
    [notEmpty('clientContext'), takenOff],
    updateClientContext,
  ),
  /**
   * Adds to what is known of one conversation: of the one named, of the latest that matches `filters`, or with
   * `includeDeleted` of the latest of all. Without any of these it is the latest open one.
   */
  updateConversationContext: command(
    'updateConversationContext',
    [notEmpty('conversationContext'), takenOff],
    (client, update: ConversationContextUpdate) => updateConversationContext(client, {...update}),
  ),
  /** Gets `'EXTERNAL'` with `actionId`, `actionPayload` and `conversationContext` for a button whose action is the app's. */
  setMessengerActionHandler: command('handleExternalAction', [takenOff], keep('messengerActionsHandler')),
  /** Hears which screens the user sees and what they do there. */
  registerAnalyticsTracker: command(
    'registerAnalyticsTracker',
    [usableTracker],
    (client, tracker: HostTracker) => setTracker(client, externalEventsTracker.getTracker(tracker)),
  ),
  unregisterAnalyticsTracker: command('unregisterAnalyticsTracker', [], client => setTracker(client, {})),
  /** Hears what happens to the session. Best called before `takeOff`. */
  registerEventsListener: command(
    'registerEventsListener',
    [aFunction],
    (_client, listener: ExternalEventListener) =>
      MessengerEventsEmitter.getInstance().registerListener(listener),
  ) as TakesEventsListener,
  unregisterEventsListener: command(
    'unregisterEventsListener',
    [],
    (_client, listener: ExternalEventListener) =>
      MessengerEventsEmitter.getInstance().unregisterListener(listener),
  ) as TakesEventsListener,
  /** The answer goes to the handler of `onUpdateNumberOfOpenConversations`. */
  getNumberOfOpenConversations: command(
    'getNumberOfOpenConversations',
    [takenOff],
    getNumberOfOpenConversations,
  ),
  /** @deprecated Use `onUpdateNumberOfOpenConversations`. */
  onNumberOfOpenConversations: deprecated(
    'onNumberOfOpenConversations',
    onUpdateNumberOfOpenConversations,
    command('onNumberOfOpenConversations', [takenOff], keep('openConversationsCountHandler')),
  ),
  /** @deprecated Use `offUpdateNumberOfOpenConversations`. */
  offNumberOfOpenConversations: deprecated(
    'offNumberOfOpenConversations',
    offUpdateNumberOfOpenConversations,
    command('offNumberOfOpenConversations', [takenOff], drop('openConversationsCountHandler')),
  ),
  onUpdateNumberOfOpenConversations: command(
    onUpdateNumberOfOpenConversations,
    [takenOff],
    keep('openConversationsCountHandler'),
  ),
  offUpdateNumberOfOpenConversations: command(
    offUpdateNumberOfOpenConversations,
    [takenOff],
    drop('openConversationsCountHandler'),
  ),
  /** The number of unread messages, or a record with an `error` while there is no session. */
  getUnreadMessagesCount: query('getUnreadMessagesCount', [takenOff], getUnreadMessagesCount),
  /** Hears of every change, say for a badge. */
  registerUnreadMessagesCountHandler: command(
    'registerUnreadMessagesCountHandler',
    [takenOff],
    keep('unreadMessagesCountHandler'),
  ),
  unregisterUnreadMessagesCountHandler: command(
    'unregisterUnreadMessagesCountHandler',
    [takenOff],
    drop('unreadMessagesCountHandler'),
  ),
  /** Calls the open view's `onDismiss`. */
  closeMessenger: command('closeMessenger', [], closeMessenger),
  /** Fills the status card on the home screen whose `details.id` is this id. */
  updateWidget: command(
    'updateWidget',
    [takenOff, aWidget],
    (client, widget: {id: string; details: StatusWidget}) => updateWidget(client, {...widget}),
  ),
  /** Switches the log on: `{enableLogs: true, level: LOG_LEVELS.DEBUG}`. */
  setLoggerConfig: command('setLoggerConfig', [], (_client, config: LoggerConfig) => setLoggerConfig(config)),
  registerVoipManager: command('registerVoipManager', [takenOff], keep('voipManager')),
  registerVideoCallProviderConfig: command(
    'registerVideoCallProviderConfig',
    [aCallProvider],
    (client, config: VideoCallProviderConfig) => client.videoCallProviderController.setConfig(config),
  ),
  updateThemeMode: command('updateThemeMode', [takenOff, aTheme], updateThemeMode),
  /** One screen back; from the first one the messenger closes. */
  goBack: command('goBack', [takenOff], actionHandlers.goBack),
  /** Closes the conversation on screen, as its menu does. */
  closeConversation: command('closeConversation', [takenOff], actionHandlers.closeConversation),
  /** Deletes the conversation on screen, as its menu does. */
  deleteConversation: command('deleteConversation', [takenOff], actionHandlers.deleteConversation),
  /** Closes all conversations, as the home screen's menu does. */
  closeAllConversations: command('closeAllConversations', [takenOff], actionHandlers.closeAllConversations),
  /** Deletes all conversations, as the home screen's menu does. */
  deleteAllConversations: command(
    'deleteAllConversations',
    [takenOff],
    actionHandlers.deleteAllConversations,
  ),
  /** Ends an anonymous visitor's session, as the home screen's menu does. */
  clearSession: command('clearSession', [takenOff], actionHandlers.clearSession),
  /** The answer is the event `AUTH_SESSION_STATUS`. */
  getAuthSessionStatus: command('getAuthSessionStatus', [takenOff], getAuthSessionStatus),
  /** The server's configuration, once a session has begun. */
  getApplicationConfig: () => MessengerClient.getInstance().applicationConfig,
  /** Gets errors that the messenger could not draw through. */
  registerErrorHandler: command('registerErrorHandler', [], keep('errorHandler')),
};
