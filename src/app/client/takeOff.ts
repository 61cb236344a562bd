/*
 * Takes the messenger from the host's settings to a running chat session, and through any logout
 * or change of user on the way. A round first sees off the former holder if the host said
 * anything, then applies a stored locale, prepares settings, network and certificates, and boots.
 * Its stages share the client object, above all its phase, settings and store. The session taken
 * at the start of a round is checked again after waits, because once it is over the round must not
 * touch the client on its behalf. Failures that concern a live session end up in one place, which
 * sets the phase and tells the host.
 */
import {type ChatSession, chatSession} from '../../core/chatSession';
import {getDomainForEnvironment, removeLastSelectedEnv} from '../../core/environment/environments';
import type {Refusal} from '../../core/events/eventPayloads';
import {InternalEventEmitter} from '../../core/events/internalEvents';
import {LOG_GROUPS, Logger} from '../../core/logger/logger';
import {isXHRError} from '../../core/rest/requestError';
import {getSessionLocale, removeSessionLocale} from '../../core/storage/sessionLocale';
import type {ChatSettings} from '../../core/types';
import {hasNoItems} from '../../core/utils/objects';
import {hostModules} from '../../platform/host/hostModules';
import {reachability} from '../../platform/network/reachability';
import {bootMessenger} from './boot';
import {BootError, type BootErrorCode} from './bootError';
import {configureApiClientForMessenger, getWantedEnvironment, onFetchApplicationConfig} from './environment';
import {attempt, isSigningIn, noteSignIn, seeOff, welcome} from './holder';
import {emitAndLogMessengerEvents, type SessionEventType} from './hostReports';
import type {MessengerClient} from './MessengerClient';
import {checkAppDirection} from './runtime';
import {dropSession, startSession} from './startSession';
import {adaptChatClientSettings, findSettingsError, findUnknownChoices, isValidSkin} from './takeOffSettings';

type FailureType = Extract<SessionEventType, `${string}_FAILED`>;

interface TakeOffEvents {
  starting: Extract<SessionEventType, `${string}_STARTING`>;
  /**
   * The finished boot is named apart because its event doesn't end in _SUCCESS as the others do.
   */
  success: Extract<SessionEventType, 'BOOT_COMPLETE' | `${string}_SUCCESS`>;
  failure: FailureType;
}

export function getTakeOffEventTypes(takeOffType?: string): TakeOffEvents {
  switch (takeOffType) {
    case 'UPDATE_USER':
      return {
        starting: 'UPDATE_USER_STARTING',
        success: 'UPDATE_USER_SUCCESS',
        failure: 'UPDATE_USER_FAILED',
      };
    case 'ANONYMOUS_SESSION_CREATION':
      return {
        starting: 'ANONYMOUS_SESSION_CREATION_STARTING',
        success: 'ANONYMOUS_SESSION_CREATION_SUCCESS',
        failure: 'ANONYMOUS_SESSION_CREATION_FAILED',
      };
    // An absent or unknown type counts as a plain boot.
    default:
      return {starting: 'BOOT_STARTING', success: 'BOOT_COMPLETE', failure: 'BOOT_FAILED'};
  }
}

/** Starts a chat session with these settings, or with those that there are. Success and failure are reported as events. */
export function takeOff(client: MessengerClient, givenSettings: ChatSettings = {}): Promise<void> {
  // A running messenger keeps its phase, so new settings go through the preparation again but
  // don't lead to a second boot.
  if (client.phase !== 'running') client.phase = 'starting';
  // Empty settings leave the earlier ones in place, which is how a call without arguments reuses
  // them.
  if (!hasNoItems(givenSettings)) {
    client.chatClientSettings = adaptChatClientSettings(givenSettings);
    // Unknown choices are only logged; they don't stop the start.
    for (const misuse of findUnknownChoices(client.chatClientSettings))
      Logger.error(LOG_GROUPS.MESSENGER_SDK_METHODS, 'Error in takeOff', misuse);
  }
  return followHost(client);
}

/**
 * Brings the messenger to where the host wants it, one step after another. Whatever the host says meanwhile is only
 * written down: the round under way ends after its next wait, and another one sees to it.
 */
export function followHost(client: MessengerClient): Promise<void> {
  // Calls made during a round get the same promise, so it settles only after the last round, not
  // after the one that was under way when they came.
  client.underWay ??= runRounds(client);
  return client.underWay;
}

async function runRounds(client: MessengerClient): Promise<void> {
  try {
    do {
      const session = chatSession.get();
      const {said} = client;
      // Swapped before the first wait, so that whatever is said from here on lands in the new set
      // and is left for the next round instead of being lost.
      client.said = new Set();
      if (said.size > 0) {
        await seeOff(client, said);
        await cleanupBeforeTakeOff(client);
      }
      // Two quick logouts are one.
      if (said.has('LOGOUT') && !client.said.has('LOGOUT')) reportLogout(client);
      // Read again here, since the host may have ended this session during the waits above. The
      // phase then decides whether another round follows.
      if (!session.isOver) await start(client, session);
    } while (client.phase === 'starting');
  } finally {
    // Cleared after an error too, or later calls would get the old rejected promise and no round
    // would run again.
    client.underWay = undefined;
  }
}

/** What a new session must not find. Settings, store, the environment in use and queued actions stay. */
export async function cleanupBeforeTakeOff(client: MessengerClient): Promise<void> {
  await attempt('reset the pinned certificates', () => hostModules.SSLPinningModule?.reset?.());
  await attempt('end the watch over certificates', () => client.sslPinningCertificateManager.cleanUp());
  await attempt('forget the environment', removeLastSelectedEnv);
}

/** A host may take off anew, with other settings, as soon as it hears of the logout. */
function reportLogout(client: MessengerClient): void {
  client.phase = 'idle';
  emitAndLogMessengerEvents('USER_LOGOUT');
  client.phase = 'starting';
}

async function start(client: MessengerClient, session: ChatSession): Promise<void> {
  const events = getTakeOffEventTypes(client.chatClientSettings.takeOffType);
  try {
    await applySessionLocale(client, session);
    if (!session.isOver && (await prepare(client, session, events))) await boot(client, session, events);
  } catch (error) {
    Logger.error(LOG_GROUPS.MESSENGER, 'Error in takeOff', error);
    if (!session.isOver && !client.isBootCompleted) {
      onBootFailed(client, {error: messageOf(error)}, {eventType: events.failure});
    }
  }
}

/** A locale whose text runs the other way takes effect only now, after the app was loaded anew. */
async function applySessionLocale(client: MessengerClient, session: ChatSession): Promise<void> {
  // Remembered before the wait, to notice below whether the host has set another locale meanwhile.
  // If it has, the host's choice stands.
  const {locale} = client.chatClientSettings;
  const sessionLocale = await getSessionLocale();
  if (!sessionLocale || session.isOver) return;

  // The stored locale serves once. If the session was over above, it is still there for the next
  // round.
  void removeSessionLocale();
  if (client.chatClientSettings.locale === locale) {
    client.chatClientSettings = {...client.chatClientSettings, locale: sessionLocale};
  }
}

/** Everything before the boot. Tells whether a boot may follow. */
async function prepare(
  client: MessengerClient,
  session: ChatSession,
  events: TakeOffEvents,
): Promise<boolean> {
  // Reports the failure and returns false, so that callers can report and refuse the boot in one
  // statement.
  const fail = (error: string, errorType?: BootErrorCode): false => {
    onBootFailed(client, {error}, {errorType, eventType: events.failure});
    return false;
  };

  checkAppDirection(client);
  const settingsError = findSettingsError(client.chatClientSettings);
  if (settingsError) return fail(settingsError);

  const {themeMode, skin} = client.chatClientSettings;
  if (themeMode) client.appearance.setThemeMode(themeMode);
  if (!isValidSkin(skin)) client.chatClientSettings = {...client.chatClientSettings, skin: 'CLASSIC'};

  const api = await configureApiClientForMessenger(client, session);
  if (session.isOver) return false;
  // Only a definite false counts as offline; an unknown state lets the start go on.
  const isOffline = (await reachability.isConnected()) === false;
  if (session.isOver) return false;

  if (isOffline || !api.isConfigured) {
    // With a boot already completed, a lost connection or a failed configuration is no failed
    // start, so nothing is reported.
    if (!client.isBootCompleted) fail(isOffline ? 'Could not connect to internet' : (api.error ?? ''));
    if (api.isOtherEnvironment) {
      client.environmentInUse = undefined;
      void client.logoutUser();
    }
    return false;
  }

  try {
    await pinCertificates(client, session);
  } catch (error) {
    // False either way: an ended session gives up silently, a live one reports the failure first.
    return !session.isOver && fail(messageOf(error), 'CERTIFICATE_UNTRUSTED');
  }
  return !session.isOver;
}

async function pinCertificates(client: MessengerClient, session: ChatSession): Promise<void> {
  const {SSLPinningModule} = hostModules;
  const domain = getDomainForEnvironment(getWantedEnvironment(client.chatClientSettings));
  // Without a known domain both sides get an empty list, which replaces the domains set for an
  // earlier environment.
  const domains = domain ? [domain] : [];
  SSLPinningModule?.setPinnedDomains?.(domains);
  client.sslPinningCertificateManager.setPinnedDomains(domains);
  await SSLPinningModule?.configure?.();
  if (!session.isOver) client.sslPinningCertificateManager.addConnectionListeners();
}

async function boot(client: MessengerClient, session: ChatSession, events: TakeOffEvents): Promise<void> {
  if (client.phase === 'running') return;

  try {
    emitAndLogMessengerEvents(events.starting);
    const holder = await seeOff(client);
    if (session.isOver) return;

    const {clientContext = {}} = client.chatClientSettings;
    const chatClientSettings = {...client.chatClientSettings, clientContext};
    client.chatClientSettings = chatClientSettings;
    const isMergeTokensEnabled = isSigningIn(holder, chatClientSettings);
    if (isMergeTokensEnabled) {
      // Written down before the request, so that the note survives if no answer ever comes.
      await noteSignIn({...holder, isUnanswered: true});
      // The server hasn't been asked.
      if (session.isOver) return await noteSignIn(holder);
    }
    const booted = await bootMessenger({
      chatClientSettings,
      oldStore: client.store,
      handshakeOptions: {isMergeTokensEnabled},
      session,
      onHandshakeFailed: async error => {
        // This try has led to nothing. An earlier one that got no answer may have.
        const isRefused = isXHRError(error) && Number(error.status) < 500;
        if (isMergeTokensEnabled && isRefused) await noteSignIn(holder);
      },
      onHandshake: (handshakeDetails, chatUrl) => welcome(client, holder, handshakeDetails, chatUrl),
      onFetchApplicationConfig: fetched => onFetchApplicationConfig(client, fetched),
      onStoreBuilt: store => {
        client.store = store;
      },
    });
    if (!booted) return;
    startSession(client, booted, chatClientSettings);
    emitAndLogMessengerEvents(events.success);
  } catch (error) {
    if (session.isOver) return;
    // Only a BootError is worth another try. Anything else drops the session and goes on to the
    // catch in start.
    if (!(error instanceof BootError)) {
      dropSession(client);
      throw error;
    }
    if (client.bootAttempts > 0) return await retryBoot(client, session);
    onBootFailed(
      client,
      {error: error.code, ...(error.refusedBy && {payload: error.refusedBy})},
      {errorType: error.code, eventType: events.failure},
    );
  }
}

/** With the settings as they are now. */
function retryBoot(client: MessengerClient, session: ChatSession): Promise<void> {
  // Counted down before the new try, or the recursion through start would never end. With 2 left,
  // a boot that keeps failing is tried three times in all, and only the last failure is reported.
  client.bootAttempts -= 1;
  return start(client, session);
}

function onBootFailed(
  client: MessengerClient,
  payload: Refusal,
  {errorType, eventType = 'BOOT_FAILED'}: {errorType?: BootErrorCode; eventType?: FailureType} = {},
): void {
  // Set before the events go out, so that a listener calling takeOff at once can put the phase
  // back to starting and get another round.
  client.phase = 'failed';
  // Also overwrites the type of an earlier failure when this one has none.
  client.bootFailureErrorType = errorType;
  client.sslPinningCertificateManager.cleanUp();
  InternalEventEmitter.getInstance().emit('BOOT_FAILED', {errorType});
  emitAndLogMessengerEvents(eventType, payload);
}

const messageOf = (error: unknown): string => (error instanceof Error ? error.message : String(error));
