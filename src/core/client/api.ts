/*
 * Builds the object through which a host app drives the messenger. An entry made by command or
 * query fetches the client when it is called, runs its guards in order and only then the
 * operation; the first complaint of a guard, or an exception, goes to the log instead of to the
 * host. Entries that need a started client carry the takenOff guard, so takeOff has to come first
 * for them, while trackers, event listeners and the error handler can be registered earlier.
 * Handlers are kept in fields of the client, one for each kind.
 */
import type {VideoCallProviderConfig} from '../../calls/VideoCallProviderController';
import {MessengerActionRegistry} from '../../shell/MessengerActionRegistry';
import type {LooseRecord} from '../../state/records';
import type {MessengerNotification} from '../../sync/notifications/record';
import type {ThemeMode} from '../../ui-foundation/theme/appearance';
import {externalEventsTracker, type HostTracker} from '../analytics/externalEventsTracker';
import {type ExternalEventListener, MessengerEventsEmitter} from '../events/externalEvents';
import {InternalEventEmitter} from '../events/internalEvents';
import {LOG_GROUPS, Logger, type LoggerConfig} from '../logger/logger';
import type {SignedInUser, TakeOffSettings} from '../types';
import {isEmptyValue} from '../utils/objects';
import {getAuthSessionStatus, getNumberOfOpenConversations, getUnreadMessagesCount} from './counts';
import {MessengerClient} from './MessengerClient';
import {
  handlePushNotification,
  handleVoipPushNotification,
  onUpdatePusherToken,
  onUpdateVoipPusherToken,
} from './notifications';
import {RE_INIT_REASONS} from './reInit';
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

/** Looks at the client and the first argument; names what is wrong with the call, or answers false. */
type Guard = (client: MessengerClient, argument: never) => string | false;

/**
 * Gives undefined, so a refused call and a failed one look the same to the host and differ only in
 * the logged detail. The name is the one passed to command or query, which need not be the public
 * one: updateCustomUser is logged as customUser.
 */
function logMisuse(name: string, detail: unknown): undefined {
  Logger.error(LOG_GROUPS.MESSENGER_SDK_METHODS, `Error in ${name}`, detail);
}

/** An operation never throws to the host: a refused or failed call is logged and gives nothing. */
function query<Args extends unknown[], Result>(
  name: string,
  guards: Guard[],
  run: (client: MessengerClient, ...args: Args) => Result,
): (...args: Args) => Result | undefined {
  // Catches only what is thrown before run returns. A promise that run gives back passes through,
  // and its rejection is left to command.
  return (...args) => {
    try {
      // Looked up on each call and inside the try, so a failure to get the client is logged like
      // any other.
      const client = MessengerClient.getInstance();
      // The first complaint wins, so the order of the list decides what is logged:
      // updateUserContext with an empty context before takeOff reports the empty context, because
      // notEmpty stands before takenOff.
      for (const guard of guards) {
        // Guards see the first argument only. The cast lets guards that expect different arguments
        // share one list.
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
  // Built once, when the table is made; the guards still run on every call.
  const start = query(name, guards, run);
  return (...args) => {
    // A refused call gives undefined, and an operation may give a plain value or a promise.
    // Promise.resolve makes one promise of all three, so a late rejection is logged under the same
    // name instead of staying unhandled.
    Promise.resolve(start(...args)).catch(error => logMisuse(name, error));
  };
}

/**
 * Answers the complaint while the flag is unset and false afterwards. The flag is read at each
 * call, so an entry refused once can succeed later.
 */
const takenOff = (client: MessengerClient) =>
  !client._didTakeOff && 'takeOff should be called before calling any method';

/**
 * The reverse of takenOff, used by takeOff alone: once the flag is set, a further takeOff is
 * logged and its settings are not applied.
 */
const notTakenOff = (client: MessengerClient) => client._didTakeOff && 'Take off can only be called once';

/**
 * Takes the kind first and gives the guard, so that the log names the context:
 * notEmpty('userContext') complains that "userContext cannot be empty".
 */
const notEmpty = (kind: string) => (_client: MessengerClient, context: LooseRecord) =>
  isEmptyValue(context) && `${kind} cannot be empty`;

/**
 * The same test as canHandlePushNotification, so a notification that passed there is not refused
 * here for its form.
 */
const ownNotification = (_client: MessengerClient, notification: MessengerNotification) =>
  !MessengerClient.isMessengerNotification(notification) && 'notification object is not correct';

/**
 * Complains only when both functions are absent, so a tracker with trackEvent alone passes. The
 * optional chaining gives a missing tracker the same complaint instead of an exception.
 */
const usableTracker = (_client: MessengerClient, tracker: HostTracker) =>
  !tracker?.trackScreen &&
  !tracker?.trackEvent &&
  'analytics tracker should contain one of trackScreen or trackEvent';

/**
 * The client fields that keep and drop may write. A name added here must be a field of
 * MessengerClient that also accepts undefined, since drop writes that.
 */
type HandlerName =
  | 'notificationHandler'
  | 'parentNotificationHandler'
  | 'reInitActionHandler'
  | 'messengerActionsHandler'
  | 'openConversationsCountHandler'
  | 'unreadMessagesCountHandler'
  | 'errorHandler'
  | 'voipManager';

/**
 * The name is bound when the table is built; the client and the handler come with the call. Name
 * also fixes the handler's type, so each registration accepts only what its own field can hold.
 */
const keep =
  <Name extends HandlerName>(name: Name) =>
  (client: Pick<MessengerClient, Name>, handler: NonNullable<MessengerClient[Name]>): void => {
    // There is one place for each name: a second registration replaces the first handler and does
    // not add to it.
    client[name] = handler;
  };
/**
 * Clears the field whoever filled it. The operation takes no handler to compare, so a host can't
 * remove only its own.
 */
const drop = (name: HandlerName) => (client: MessengerClient) => {
  client[name] = undefined;
};

/**
 * Registering passes the tracker that getTracker made from the host's, unregistering an empty
 * object, so afterwards the field holds an object in both cases.
 */
function setTracker(client: MessengerClient, tracker: object): void {
  client.externalEventsTracker = tracker;
  // Goes out after the field is set, so a listener that reads the client finds the new tracker.
  InternalEventEmitter.getInstance().emit('ON_CHANGE_EXTERNAL_ANALYTICS_TRACKER', tracker);
}

/**
 * Read once, when the module loads. The entries below hold the functions themselves and call them
 * detached from the registry, with the client first and then the host's arguments.
 */
const {actionHandlers} = MessengerActionRegistry;

/**
 * Each of these two names serves twice, as the log name of the current entry and as the successor
 * in the deprecation warning. Old and new entries use the same client field, so either off call
 * clears a handler that either on call has set.
 */
const onUpdateNumberOfOpenConversations = 'onUpdateNumberOfOpenConversations';
const offUpdateNumberOfOpenConversations = 'offUpdateNumberOfOpenConversations';

/**
 * Expects an operation that already has its guards. The warning comes first and on every call, so
 * a deprecated call before takeOff logs the warning and then the refusal.
 */
function deprecated<Args extends unknown[]>(name: string, successor: string, run: (...args: Args) => void) {
  return (...args: Args) => {
    const advice = `${name} is deprecated and will be removed in future releases, use ${successor} instead`;
    Logger.warn(LOG_GROUPS.MESSENGER_SDK_METHODS, `${name} deprecated`, advice);
    run(...args);
  };
}

/** What a host app calls. */
export const QLRMessengerClient = {
  takeOff: command('takeOff', [notTakenOff], (client, settings: TakeOffSettings) =>
    client.takeOff({...settings}),
  ),
  updateUser: command('updateUser', [takenOff], (client, user: SignedInUser) => updateUser(client, user)),
  updateCustomUser: command('customUser', [takenOff], updateCustomUser),
  updateLocale: command('updateLocale', [takenOff], updateLocale),
  updatePushToken: command('updatePushToken', [takenOff], (client, pusherToken: string | undefined) =>
    onUpdatePusherToken(client, {pusherToken}),
  ),
  updateVoipPushToken: command(
    'updateVoipPushToken',
    [takenOff],
    (client, voipPusherToken: string | undefined) => onUpdateVoipPusherToken(client, {voipPusherToken}),
  ),
  // Not wrapped by query: it needs no takeOff and gives the host the plain answer of the test.
  canHandlePushNotification: (notification: MessengerNotification) =>
    MessengerClient.isMessengerNotification(notification),
  isMessengerMounted: query('isMessengerMounted', [takenOff], client => client.isMounted),
  handlePushNotification: command(
    'handlePushNotification',
    [takenOff, ownNotification],
    handlePushNotification,
  ),
  handleVoipPushNotification: command(
    'handleVoipPushNotification',
    [takenOff, ownNotification],
    handleVoipPushNotification,
  ),
  cleanUp: command('cleanUp', [takenOff], logoutUser),
  registerNotificationHandler: command(
    'registerNotificationHandler',
    [takenOff],
    keep('notificationHandler'),
  ),
  registerParentNotificationHandler: command(
    'registerParentNotificationHandler',
    [takenOff],
    keep('parentNotificationHandler'),
  ),
  RE_INIT_ACTION_REASONS: RE_INIT_REASONS,
  registerReInitActionHandler: command(
    'registerReInitActionHandler',
    [takenOff],
    keep('reInitActionHandler'),
  ),
  updateUserContext: command('updateUserContext', [notEmpty('userContext'), takenOff], updateUserContext),
  updateClientContext: command(
    'updateClientContext',
    [notEmpty('clientContext'), takenOff],
    updateClientContext,
  ),
  updateConversationContext: command(
    'updateConversationContext',
    [notEmpty('conversationContext'), takenOff],
    updateConversationContext,
  ),
  setMessengerActionHandler: command('handleExternalAction', [takenOff], keep('messengerActionsHandler')),
  registerAnalyticsTracker: command(
    'registerAnalyticsTracker',
    [usableTracker],
    (client, tracker: HostTracker) => setTracker(client, externalEventsTracker.getTracker(tracker)),
  ),
  unregisterAnalyticsTracker: command('unregisterAnalyticsTracker', [], client => setTracker(client, {})),
  registerEventsListener: command('registerEventsListener', [], (_client, listener: ExternalEventListener) =>
    MessengerEventsEmitter.getInstance().registerListener(listener),
  ),
  unregisterEventsListener: command(
    'unregisterEventsListener',
    [],
    (_client, listener: ExternalEventListener) =>
      MessengerEventsEmitter.getInstance().unregisterListener(listener),
  ),
  getNumberOfOpenConversations: command(
    'getNumberOfOpenConversations',
    [takenOff],
    getNumberOfOpenConversations,
  ),
  onNumberOfOpenConversations: deprecated(
    'onNumberOfOpenConversations',
    onUpdateNumberOfOpenConversations,
    command('onNumberOfOpenConversations', [takenOff], keep('openConversationsCountHandler')),
  ),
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
  getUnreadMessagesCount: query('getUnreadMessagesCount', [takenOff], getUnreadMessagesCount),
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
  closeMessenger: command('closeMessenger', [], closeMessenger),
  updateWidget: command('updateWidget', [takenOff], updateWidget),
  setLoggerConfig: command('setLoggerConfig', [], (_client, config: LoggerConfig) => setLoggerConfig(config)),
  registerVoipManager: command('registerVoipManager', [takenOff], keep('voipManager')),
  registerVideoCallProviderConfig: command(
    'registerVideoCallProviderConfig',
    [],
    (client, config: VideoCallProviderConfig) => client.videoCallProviderController.setConfig(config),
  ),
  updateThemeMode: command('updateThemeMode', [takenOff], (client, themeMode: ThemeMode) =>
    updateThemeMode(client, themeMode),
  ),
  goBack: command('goBack', [takenOff], actionHandlers.goBack),
  closeConversation: command('closeConversation', [takenOff], actionHandlers.closeConversation),
  deleteConversation: command('deleteConversation', [takenOff], actionHandlers.deleteConversation),
  closeAllConversations: command('closeAllConversations', [takenOff], actionHandlers.closeAllConversations),
  deleteAllConversations: command(
    'deleteAllConversations',
    [takenOff],
    actionHandlers.deleteAllConversations,
  ),
  clearSession: command('clearSession', [takenOff], actionHandlers.clearSession),
  getAuthSessionStatus: command('getAuthSessionStatus', [takenOff], getAuthSessionStatus),
  // Has no takenOff guard and gives what the client holds at that moment, so a host that needs the
  // configuration has to ask again after the boot.
  getApplicationConfig: () => MessengerClient.getInstance().applicationConfig,
  registerErrorHandler: command('registerErrorHandler', [], keep('errorHandler')),
};
