import {chatSession} from '../../core/chatSession';
import {getDomainForEnvironment} from '../../core/environment/environments';
import type {Refusal} from '../../core/events/eventPayloads';
import {InternalEventEmitter} from '../../core/events/internalEvents';
import {LOG_GROUPS, Logger} from '../../core/logger/logger';
import {getSessionLocale, removeSessionLocale} from '../../core/storage/sessionLocale';
import type {ChatSettings} from '../../core/types';
import {hasNoItems} from '../../core/utils/objects';
import {hostModules} from '../../platform/host/hostModules';
import {reachability} from '../../platform/network/reachability';
import {isAuthenticatedUserId} from '../../state/users/chatUser';
import type {HandshakeOptions} from '../../sync/currentClient';
import {bootMessenger} from './boot';
import {BootError, type BootErrorCode} from './bootError';
import {configureApiClientForMessenger, getWantedEnvironment, onFetchApplicationConfig} from './environment';
import {findKeptSession, forgetToken, makeRoom, rememberUser} from './farewell';
import {emitAndLogMessengerEvents, type SessionEventType} from './hostReports';
import type {MessengerClient} from './MessengerClient';
import {checkAppDirection} from './runtime';
import {dropSession, startSession} from './startSession';
import {adaptChatClientSettings, findSettingsError, findUnknownChoices, isValidSkin} from './takeOffSettings';
import {hasVisitorToken} from './visitorToken';

type FailureType = Extract<SessionEventType, `${string}_FAILED`>;

interface TakeOffEvents {
  starting: Extract<SessionEventType, `${string}_STARTING`>;
  success: Extract<SessionEventType, 'BOOT_COMPLETE' | `${string}_SUCCESS`>;
  failure: FailureType;
}

interface TakeOff {
  events: TakeOffEvents;
  handshakeOptions: HandshakeOptions;
  /** False once a logout or a change of user has begun: the take-off then ends after its next wait. */
  isCurrent: () => boolean;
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
    default:
      return {starting: 'BOOT_STARTING', success: 'BOOT_COMPLETE', failure: 'BOOT_FAILED'};
  }
}

/** Starts a chat session. Nothing is thrown: success and failure are reported as events. */
export async function takeOff(
  client: MessengerClient,
  givenSettings: ChatSettings = {},
  handshakeOptions: HandshakeOptions = {},
): Promise<void> {
  // A logout or change of user that still cleans up ends in a take-off of its own.
  if (client.cleanUpUnderWay && client._didTakeOff) return;
  client._didTakeOff = true;
  const isGiven = !hasNoItems(givenSettings);
  // Before the first wait, so that what the host updates right after its call is kept.
  if (isGiven) {
    client.chatClientSettings = adaptChatClientSettings(givenSettings);
    for (const misuse of findUnknownChoices(client.chatClientSettings))
      Logger.error(LOG_GROUPS.MESSENGER_SDK_METHODS, 'Error in takeOff', misuse);
  }

  const session = chatSession.get();
  const isCurrent = () => !session.isOver;
  const events = getTakeOffEventTypes(client.chatClientSettings.takeOffType);

  try {
    if (isGiven) await applySessionLocale(client, isCurrent);
    if (isCurrent() && (await prepare(client, {events, handshakeOptions, isCurrent}))) {
      await boot(client, {events, handshakeOptions, isCurrent});
    }
  } catch (error) {
    Logger.error(LOG_GROUPS.MESSENGER, 'Error in takeOff', error);
    if (isCurrent() && !client.isBootCompleted) {
      onBootFailed(client, {error: messageOf(error)}, {eventType: events.failure});
    }
  }
}

/** A locale whose text runs the other way takes effect only now, after the app was loaded anew. */
async function applySessionLocale(client: MessengerClient, isCurrent: () => boolean): Promise<void> {
  const {locale} = client.chatClientSettings;
  const sessionLocale = await getSessionLocale();
  if (!sessionLocale || !isCurrent()) return;

  void removeSessionLocale();
  if (client.chatClientSettings.locale === locale) {
    client.chatClientSettings = {...client.chatClientSettings, locale: sessionLocale};
  }
}

/** Everything before the boot. Tells whether a boot may follow. */
async function prepare(client: MessengerClient, {events, isCurrent}: TakeOff): Promise<boolean> {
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

  const api = await configureApiClientForMessenger(client, isCurrent);
  if (!isCurrent()) return false;
  const isOffline = (await reachability.isConnected()) === false;
  if (!isCurrent()) return false;

  if (isOffline || !api.isConfigured) {
    if (!client.isBootCompleted) fail(isOffline ? 'Could not connect to internet' : (api.error ?? ''));
    if (api.isOtherEnvironment) {
      client.environmentInUse = undefined;
      void client.logoutUser();
    }
    return false;
  }

  try {
    await pinCertificates(client, isCurrent);
  } catch (error) {
    return isCurrent() && fail(messageOf(error), 'CERTIFICATE_UNTRUSTED');
  }
  return isCurrent();
}

async function pinCertificates(client: MessengerClient, isCurrent: () => boolean): Promise<void> {
  const {SSLPinningModule} = hostModules;
  const domain = getDomainForEnvironment(getWantedEnvironment(client.chatClientSettings));
  const domains = domain ? [domain] : [];
  SSLPinningModule?.setPinnedDomains?.(domains);
  client.sslPinningCertificateManager.setPinnedDomains(domains);
  await SSLPinningModule?.configure?.();
  if (isCurrent()) client.sslPinningCertificateManager.addConnectionListeners();
}

async function boot(client: MessengerClient, {events, handshakeOptions, isCurrent}: TakeOff): Promise<void> {
  const isBooted = Boolean(client.store && client.applicationConfig) || client.isBootCompleted;
  if (isBooted || client.isBootInProgress || hasNoItems(client.chatClientSettings)) return;

  client.isBootInProgress = true;
  client.isBootFailed = false;

  try {
    emitAndLogMessengerEvents(events.starting);
    const kept = await findKeptSession(client);
    if (!isCurrent()) return;
    client.keptSession = kept;
    if (kept.isOver) await forgetToken(client.chatClientSettings);
    const isVisitorSigningIn = hasVisitorToken(client) && !isAuthenticatedUserId(kept.context.userId);

    const {clientContext = {}} = client.chatClientSettings;
    const chatClientSettings = {...client.chatClientSettings, clientContext};
    client.chatClientSettings = chatClientSettings;
    const session = await bootMessenger({
      chatClientSettings,
      oldStore: client.store,
      handshakeOptions: {isMergeTokensEnabled: isVisitorSigningIn, ...handshakeOptions},
      isCurrent,
      onFetchApplicationConfig: fetched => onFetchApplicationConfig(client, fetched),
      onStoreBuilt: store => {
        client.store = store;
      },
    });
    if (!session || !isCurrent()) return;
    if (!isVisitorSigningIn) await makeRoom(client, kept, session.handshakeDetails);
    if (!isCurrent()) return;
    rememberUser(client, session.handshakeDetails);
    startSession(client, session, chatClientSettings);
    emitAndLogMessengerEvents(events.success);
  } catch (error) {
    if (!isCurrent()) return;
    client.isBootInProgress = false;
    if (!(error instanceof BootError)) {
      dropSession(client);
      throw error;
    }
    if (client.bootAttempts > 0) return await retryBoot(client, handshakeOptions);
    onBootFailed(
      client,
      {error: error.code, ...(error.refusedBy && {payload: error.refusedBy})},
      {errorType: error.code, eventType: events.failure},
    );
  }
}

/** With the settings as they are now. */
function retryBoot(client: MessengerClient, handshakeOptions: HandshakeOptions): Promise<void> {
  client.bootAttempts -= 1;
  return takeOff(client, undefined, handshakeOptions);
}

function onBootFailed(
  client: MessengerClient,
  payload: Refusal,
  {errorType, eventType = 'BOOT_FAILED'}: {errorType?: BootErrorCode; eventType?: FailureType} = {},
): void {
  client.isBootFailed = true;
  client.bootFailureErrorType = errorType;
  client.sslPinningCertificateManager.cleanUp();
  InternalEventEmitter.getInstance().emit('BOOT_FAILED', {errorType});
  emitAndLogMessengerEvents(eventType, payload);
}

const messageOf = (error: unknown): string => (error instanceof Error ? error.message : String(error));
