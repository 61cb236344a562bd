import {chatSession} from '../../core/chatSession';
import {InternalEventEmitter} from '../../core/events/internalEvents';
import type {ChatUser, LooseRecord} from '../../core/records';
import {isUnauthorizedRequestError} from '../../core/rest/requestError';
import type {ChatSettings, HostUser} from '../../core/types';
import {hasNoItems} from '../../core/utils/objects';
import {to} from '../../core/utils/to';
import {NATIVE_ACTION_TYPES, USER_ACTION_TYPES} from '../../state/actions/types';
import {isAuthenticatedUserId, isSameAuthenticatedChatUser} from '../../state/users/chatUser';
import {chatUserService} from '../../state/users/chatUserService';
import {getChatUser} from '../../state/users/usersSelectors';
import {appServices} from '../../sync/appServices';
import {hideExternalNotificationBanner} from '../../sync/banners/externalBanner';
import {hideBanner} from '../../sync/banners/inAppBanner';
import {attempt, type UserTransition} from './holder';
import {emitAndLogMessengerEvents} from './hostReports';
import type {MessengerClient} from './MessengerClient';
import {dropSession} from './startSession';
import {followHost} from './takeOff';
import {adaptUser, isValidUser} from './takeOffSettings';

/** Updates the profile when it is the signed-in user's own, else begins a session of the given user. */
export async function updateUser(client: MessengerClient, givenUser: HostUser): Promise<void> {
  const user = adaptUser(givenUser);
  if (!isValidUser(user)) {
    emitAndLogMessengerEvents('UPDATE_USER_FAILED', {
      error: 'Error in updateUser: provided user is not valid, missing one of user id or hash',
    });
    return;
  }

  const chatUser = getCurrentChatUser(client);
  if (isSameAuthenticatedChatUser(user, chatUser)) {
    const merged = {...chatUser, ...user};
    client.chatClientSettings = {...client.chatClientSettings, user: merged};
    return updateProfile(client, {...merged, customContext: client.chatClientSettings.userContext});
  }
  return changeUser(client, {user});
}

export async function updateCustomUser(client: MessengerClient, customUser?: LooseRecord): Promise<void> {
  if (hasNoItems(customUser)) return changeUser(client, {});

  const chatUser = getCurrentChatUser(client);
  client.chatClientSettings = {...client.chatClientSettings, customUser};
  if (isAuthenticatedUserId(chatUser?.userId)) return updateProfile(client, {...chatUser, customUser});
  // Somebody may be about to sign in.
  return changeUser(client, {customUser, user: client.chatClientSettings.user});
}

/** Ends in a new anonymous session. */
export const logoutUser = (client: MessengerClient): Promise<void> =>
  changeSession(client, {transition: 'LOGOUT', identity: {}, hasUserLeft: true});

type Identity = Pick<ChatSettings, 'user' | 'customUser'>;

function changeUser(client: MessengerClient, identity: Identity): Promise<void> {
  const hasUserLeft = makesRoom(client, identity);
  if (!identity.user && !identity.customUser) {
    return changeSession(client, {transition: 'AUTHENTICATED_TO_ANONYMOUS', identity, hasUserLeft});
  }
  const transition = hasUserLeft ? 'AUTHENTICATED_TO_DIFFERENT_AUTHENTICATED' : 'ANONYMOUS_TO_AUTHENTICATED';
  return changeSession(client, {transition, identity, hasUserLeft});
}

/** Whom the host has named so far is somebody else. A host may name the same user again while their session still begins. */
function makesRoom(client: MessengerClient, {user, customUser}: Identity): boolean {
  const {chatClientSettings: before} = client;
  const {userId} = getCurrentChatUser(client) ?? {userId: before.user && `C_${before.user.id}`};
  if (isAuthenticatedUserId(userId)) return !isSameAuthenticatedChatUser(user, {userId});
  return !hasNoItems(before.customUser) && !customUser;
}

interface Change {
  transition: UserTransition;
  identity: Identity;
  hasUserLeft: boolean;
}

/**
 * Writes down who is wanted. The session before is over at once: its screens, and whatever it has under way, are void
 * when this returns.
 */
function changeSession(client: MessengerClient, {transition, identity, hasUserLeft}: Change): Promise<void> {
  if (hasUserLeft) {
    // A call is left in the name of its own session.
    appServices.hideVideoCall();
    // What the host has said of somebody, and no session has taken yet, is about nobody else.
    client.pendingStoreActions = [];
  }
  const {user: _user, customUser: _customUser, userContext, ...settings} = client.chatClientSettings;
  const takeOffType = transition === 'LOGOUT' ? 'ANONYMOUS_SESSION_CREATION' : 'UPDATE_USER';
  client.chatClientSettings = {
    ...settings,
    ...identity,
    takeOffType,
    ...(!hasUserLeft && userContext && {userContext}),
  };
  client.said.add(transition);
  chatSession.end({hasUserLeft});

  // It begins with what the store still knows of the old session.
  const done = followHost(client);
  InternalEventEmitter.getInstance().emit('SESSION_ENDED', {hasUserLeft});
  dropSession(client);
  void attempt('empty the store', () => resetStore(client, transition));
  hideBanner();
  hideExternalNotificationBanner();
  return done;
}

function resetStore({store}: MessengerClient, cleanupType: UserTransition): void {
  store?.dispatch({
    type: NATIVE_ACTION_TYPES.CLEAR_STORE_NATIVE,
    payload: {cleanupType, oldState: store.getState()},
  });
}

/** Nobody from a logout or a change of user on, until the next session has begun. */
const getCurrentChatUser = ({isBootCompleted, store}: MessengerClient): ChatUser | undefined =>
  isBootCompleted && store ? getChatUser(store.getState().usersMap) : undefined;

async function updateProfile(client: MessengerClient, profile: ChatUser): Promise<void> {
  const session = chatSession.get();
  emitAndLogMessengerEvents('UPDATE_USER_STARTING');
  const [updatedUser, error] = await to(chatUserService.updatedUserContextService(profile));
  if (session.isOver) return;

  const {user, customUser} = client.chatClientSettings;
  // The session has expired, and the user's signature begins another one.
  if (isUnauthorizedRequestError(error) && user)
    return changeUser(client, {user: adaptUser(user), customUser});
  if (error) {
    emitAndLogMessengerEvents('UPDATE_USER_FAILED', {error: error.message});
    return;
  }
  emitAndLogMessengerEvents('UPDATE_USER_SUCCESS');
  client.store?.dispatch({type: USER_ACTION_TYPES.USER_RESOLVED, payload: {users: [updatedUser]}});
}
