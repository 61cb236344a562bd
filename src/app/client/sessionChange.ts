import {chatSession} from '../../core/chatSession';
import type {ChatUser, LooseRecord} from '../../core/records';
import {isUnauthorizedRequestError} from '../../core/rest/requestError';
import type {ChatSettings, HostUser} from '../../core/types';
import {hasNoItems} from '../../core/utils/objects';
import {to} from '../../core/utils/to';
import {USER_ACTION_TYPES} from '../../state/actions/types';
import {isAuthenticatedUserId, isSameAuthenticatedChatUser} from '../../state/users/chatUser';
import {chatUserService} from '../../state/users/chatUserService';
import {getChatUser} from '../../state/users/usersSelectors';
import {appServices} from '../../sync/appServices';
import {clearSession, type HostWord, judgeChange} from './holder';
import {emitAndLogMessengerEvents} from './hostReports';
import type {MessengerClient} from './MessengerClient';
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
export const logoutUser = (client: MessengerClient): Promise<void> => changeSession(client, 'LOGOUT');

type Identity = Pick<ChatSettings, 'user' | 'customUser'>;

const changeUser = (client: MessengerClient, identity: Identity): Promise<void> =>
  changeSession(client, identity.user || identity.customUser ? 'NAMED' : 'UNNAMED', identity);

const LEAVING = {
  LOGOUT: 'LOGOUT',
  UNNAMED: 'AUTHENTICATED_TO_ANONYMOUS',
  NAMED: 'AUTHENTICATED_TO_DIFFERENT_AUTHENTICATED',
} as const;

/**
 * Writes down who is wanted. The session before is over at once: its screens, and whatever it has under way, are void
 * when this returns.
 */
function changeSession(client: MessengerClient, word: HostWord, identity: Identity = {}): Promise<void> {
  const {user: _user, customUser: _customUser, userContext, ...settings} = client.chatClientSettings;
  const takeOffType = word === 'LOGOUT' ? 'ANONYMOUS_SESSION_CREATION' : 'UPDATE_USER';
  const wanted = {...settings, ...identity, takeOffType};
  const {hasUserLeft, isAboutOther} = judgeChange(client, wanted, word);
  if (hasUserLeft) {
    // A call is left in the name of its own session.
    appServices.hideVideoCall();
    client.holder = {};
  }
  if (isAboutOther) client.pendingStoreActions = [];
  client.chatClientSettings = {...wanted, ...(!isAboutOther && userContext && {userContext})};
  client.said.add(word);
  chatSession.end({hasUserLeft});

  // It begins with what the store still knows of the old session.
  const done = followHost(client);
  clearSession(client, hasUserLeft ? LEAVING[word] : 'ANONYMOUS_TO_AUTHENTICATED');
  return done;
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
