import {chatSession} from '../../core/chatSession';
import {removeLastSelectedEnv} from '../../core/environment/environments';
import {InternalEventEmitter} from '../../core/events/internalEvents';
import type {ChatUser, LooseRecord} from '../../core/records';
import type {RestRequestContext} from '../../core/rest/httpClient';
import {getTokenGeneration} from '../../core/storage/sessionToken';
import type {ChatSettings, HostUser} from '../../core/types';
import {hasNoItems} from '../../core/utils/objects';
import {to} from '../../core/utils/to';
import {hostModules} from '../../platform/host/hostModules';
import {NATIVE_ACTION_TYPES, USER_ACTION_TYPES} from '../../state/actions/types';
import {HandshakeDetails} from '../../state/handshakeDetails';
import {isAuthenticatedUserId, isSameAuthenticatedChatUser} from '../../state/users/chatUser';
import {chatUserService} from '../../state/users/chatUserService';
import {getChatUser} from '../../state/users/usersSelectors';
import {appServices} from '../../sync/appServices';
import {hideExternalNotificationBanner} from '../../sync/banners/externalBanner';
import {hideBanner} from '../../sync/banners/inAppBanner';
import {attempt, clearDevice, forgetToken, getPresentSession, withdrawPushRegistrations} from './farewell';
import {emitAndLogMessengerEvents} from './hostReports';
import type {MessengerClient} from './MessengerClient';
import {dropSession} from './startSession';
import {adaptUser, isValidUser} from './takeOffSettings';
import {hasVisitorToken} from './visitorToken';

export const USER_TRANSITIONS = {
  LOGOUT: 'LOGOUT',
  ANONYMOUS_TO_AUTHENTICATED: 'ANONYMOUS_TO_AUTHENTICATED',
  AUTHENTICATED_TO_ANONYMOUS: 'AUTHENTICATED_TO_ANONYMOUS',
  AUTHENTICATED_TO_DIFFERENT_AUTHENTICATED: 'AUTHENTICATED_TO_DIFFERENT_AUTHENTICATED',
} as const;

type UserTransition = keyof typeof USER_TRANSITIONS;

/** Updates the profile when it is the signed-in user's own, else begins a session of the given user. */
export async function updateUser(client: MessengerClient, givenUser: HostUser): Promise<void> {
  const user = adaptUser(givenUser);
  if (!isValidUser(user)) {
    emitAndLogMessengerEvents('UPDATE_USER_FAILED', {
      error: 'Error in updateUser: provided user is not valid, missing one of user id or hash',
    });
    return;
  }

  const chatUser = getLastingChatUser(client);
  if (isSameAuthenticatedChatUser(user, chatUser)) {
    const merged = {...chatUser, ...user};
    client.chatClientSettings = {...client.chatClientSettings, user: merged};
    return updateProfile(client, {...merged, customContext: client.chatClientSettings.userContext});
  }
  return switchUser(client, () => ({user}));
}

export async function updateCustomUser(client: MessengerClient, customUser?: LooseRecord): Promise<void> {
  const isGiven = !hasNoItems(customUser);
  const chatUser = getLastingChatUser(client);
  if (isGiven && isAuthenticatedUserId(chatUser?.userId)) {
    client.chatClientSettings = {...client.chatClientSettings, customUser};
    return updateProfile(client, {...chatUser, customUser});
  }
  return switchUser(client, incomingUser => (isGiven ? {customUser, user: incomingUser} : {}));
}

/** Ends in a new anonymous session. A call while a logout runs joins that one. */
export function logoutUser(client: MessengerClient): Promise<void> {
  const {logout} = chatSession.get();
  if (logout) return logout;

  const done = logOut(client);
  chatSession.get().logout = done;
  return done;
}

async function logOut(client: MessengerClient): Promise<void> {
  const isWanted = await changeSession(
    client,
    () => ({transition: 'LOGOUT', identity: {}, isLeaving: true}),
    async () => {
      await cleanupBeforeTakeOff(client);
      emitAndLogMessengerEvents('USER_LOGOUT');
    },
  );
  if (!isWanted) return;

  chatSession.get().logout = undefined;
  // The host may have taken off again as soon as it heard of the logout.
  if (client._didTakeOff) return;
  await client.takeOff({...client.chatClientSettings, takeOffType: 'ANONYMOUS_SESSION_CREATION'});
}

type Identity = Pick<ChatSettings, 'user' | 'customUser'>;

interface Change {
  transition: UserTransition;
  identity: Identity;
  /** Their token goes, and what they have on this device. A visitor who signs in keeps it. */
  isLeaving: boolean;
}

/** Several in one breath are carried out one after another, each from where the one before has led. */
async function switchUser(
  client: MessengerClient,
  identify: (incomingUser?: HostUser) => Identity,
): Promise<void> {
  const planFromHere = (): Change => {
    const chatUser = getCurrentChatUser(client);
    const {user, customUser} = client.chatClientSettings;
    const incomingUser = chatUser || hasNoItems(user) ? undefined : user;
    const wasSignedIn = chatUser
      ? isAuthenticatedUserId(chatUser.userId)
      : Boolean(incomingUser) && !hasVisitorToken(client);
    const identity = identify(incomingUser);
    const isLeaving = wasSignedIn || (!hasNoItems(customUser) && !identity.customUser);
    if (!identity.user && !identity.customUser)
      return {transition: 'AUTHENTICATED_TO_ANONYMOUS', identity, isLeaving};
    const transition = isLeaving ? 'AUTHENTICATED_TO_DIFFERENT_AUTHENTICATED' : 'ANONYMOUS_TO_AUTHENTICATED';
    return {transition, identity, isLeaving};
  };
  const isWanted = await changeSession(client, planFromHere, () => cleanupBeforeTakeOff(client));
  if (isWanted) await client.takeOff({...client.chatClientSettings, takeOffType: 'UPDATE_USER'});
}

/**
 * Ends the session before anything else happens: its token, its screens and whatever it has under way are void once
 * this has been called. The clean-ups follow one after another. Tells whether the new session is still wanted then.
 */
async function changeSession(
  client: MessengerClient,
  plan: () => Change,
  cleanUp: () => Promise<void>,
): Promise<boolean> {
  // A call is left in the name of its own session.
  appServices.hideVideoCall();
  client.isBootInProgress = false;
  const {cleanUpUnderWay: earlier} = client;

  const change = plan();
  // A device that can't tell its token must not keep the user signed in.
  const endedSession = getPresentSession(client).catch((): RestRequestContext => ({}));
  chatSession.end();
  const session = chatSession.get();
  const hasLeft = change.isLeaving && leave(client, endedSession);
  // A host may name the same user again while their session still begins.
  const {user} = change.identity;
  const hasUserLeft = change.isLeaving && !(user && user.id === client.chatClientSettings.user?.id);
  // What it has said of somebody, and no session has taken yet, is about nobody else.
  if (hasUserLeft) client.pendingStoreActions = [];
  InternalEventEmitter.getInstance().emit('SESSION_ENDED', {hasUserLeft});
  endSession(client, change);
  const done = Promise.resolve(earlier).then(async () => {
    await withdrawPushRegistrations(client, await endedSession);
    await hasLeft;
    await cleanUp();
  });
  client.cleanUpUnderWay = done;
  await done;
  if (client.cleanUpUnderWay === done) client.cleanUpUnderWay = undefined;
  return !session.isOver;
}

/** Whoever leaves can't be brought back by their token, and takes along what the device has kept. */
async function leave(client: MessengerClient, session: Promise<RestRequestContext>): Promise<void> {
  const {chatClientSettings} = client;
  client.keptSession = undefined;
  const hasLeft = clearDevice(client, session);
  await session;
  await forgetToken(chatClientSettings);
  await hasLeft;
}

function endSession(client: MessengerClient, {transition, identity, isLeaving}: Change): void {
  setIdentity(client, identity);
  client.visitorTokenGeneration =
    identity.user && !isLeaving ? getTokenGeneration(client.chatClientSettings.appId ?? '') : undefined;
  dropSession(client);
  void attempt('empty the store', () => resetStore(client, transition));
  hideBanner();
  hideExternalNotificationBanner();
}

/** What a new take-off must not find. Settings, store, the environment in use and queued actions stay. */
export async function cleanupBeforeTakeOff(client: MessengerClient): Promise<void> {
  await attempt('reset the pinned certificates', () => hostModules.SSLPinningModule?.reset?.());
  await attempt('end the watch over certificates', () => client.sslPinningCertificateManager.cleanUp());
  await attempt('forget the environment', removeLastSelectedEnv);
  client._didTakeOff = false;
}

function resetStore({store}: MessengerClient, cleanupType: UserTransition): void {
  store?.dispatch({
    type: NATIVE_ACTION_TYPES.CLEAR_STORE_NATIVE,
    payload: {cleanupType, oldState: store.getState()},
  });
}

function setIdentity(client: MessengerClient, identity: Identity): void {
  const {user: _user, customUser: _customUser, ...settings} = client.chatClientSettings;
  client.chatClientSettings = {...settings, ...identity};
}

function getCurrentChatUser({store, handshakeDetails}: MessengerClient): ChatUser | undefined {
  return store ? getChatUser(store.getState().usersMap) : HandshakeDetails.getChatUser(handshakeDetails);
}

/** Nobody once a logout or a change of user is under way. */
const getLastingChatUser = (client: MessengerClient) =>
  client.cleanUpUnderWay ? undefined : getCurrentChatUser(client);

async function updateProfile(client: MessengerClient, user: ChatUser): Promise<void> {
  const session = chatSession.get();
  emitAndLogMessengerEvents('UPDATE_USER_STARTING');
  const [updatedUser, error] = await to(chatUserService.updatedUserContextService(user));
  if (session.isOver) return;

  if (error) {
    emitAndLogMessengerEvents('UPDATE_USER_FAILED', {error: error.message});
    return;
  }
  emitAndLogMessengerEvents('UPDATE_USER_SUCCESS');
  client.store?.dispatch({type: USER_ACTION_TYPES.USER_RESOLVED, payload: {users: [updatedUser]}});
}
