import type {Task} from 'redux-saga';
import {delay, join, put, race, select, spawn} from 'redux-saga/effects';
import {currentClient} from '../../core/client/currentClient';
import {USER_ACTION_TYPES} from '../../state/actions/types';
import type {ChatUser, ConversationId, UserId} from '../../state/records';
import type {RootState} from '../../state/rootState';
import {isBrandUser} from '../../state/users/chatUser';
import {chatUserService} from '../../state/users/chatUserService';
import {getUser} from '../../state/users/usersSelectors';
import {LONGEST_WAIT_FOR_USERS} from '../durations';
import {logWorkerFailure} from '../workers';

/** Someone who appeared in a conversation, and where. */
export interface Sender {
  sender?: UserId;
  conversationId?: ConversationId;
}

/** Stands in for an agent or bot whom the server does not know. */
const placeholderFor = (userId: UserId): ChatUser => ({
  userId,
  email: '',
  firstName: '',
  phoneNo: '',
  profileImageUrl: '',
  userType: 'PARTNER',
});

function* lookUp(senders: Sender[]) {
  const session = currentClient.getSessionNumber();
  try {
    const found: ChatUser[] = yield chatUserService.getChatUsers(senders);
    if (currentClient.getSessionNumber() !== session) return;
    const known = new Set(found.map(user => user.userId));
    const unknown = senders
      .map(({sender}) => sender)
      .filter(sender => !known.has(sender) && isBrandUser(sender));
    yield put({
      type: USER_ACTION_TYPES.USER_RESOLVED,
      payload: {users: [...found, ...unknown.map(sender => placeholderFor(sender as UserId))]},
    });
  } catch (error) {
    logWorkerFailure(error);
  }
}

/** Those under way, by session and user. Several events bring the same new agent at once; the server is asked once. */
const searches = new Map<string, Task>();

function* search(senders: Sender[], keyOf: (sender: Sender) => string) {
  yield* lookUp(senders);
  for (const sender of senders) searches.delete(keyOf(sender));
}

/**
 * Makes sure that the state knows the senders before what they sent is shown; a server that takes too long over them holds
 * nothing back, and they follow. Never fails.
 */
export function* resolveNewUsers(senders: Sender | Sender[]) {
  const state: RootState = yield select();
  const session = currentClient.getSessionNumber();
  const keyOf = ({sender}: Sender) => `${session} ${sender}`;
  const unknown = new Map(
    [senders]
      .flat()
      .filter(({sender}) => !getUser(state.usersMap, sender))
      .map(sender => [keyOf(sender), sender]),
  );
  const unasked = [...unknown].filter(([key]) => !searches.has(key));
  if (unasked.length > 0) {
    const asked = unasked.map(([, sender]) => sender);
    const task: Task = yield spawn(search, asked, keyOf);
    for (const [key] of unasked) searches.set(key, task);
  }

  const tasks = new Set([...unknown.keys()].map(key => searches.get(key)).filter(task => task !== undefined));
  if (tasks.size > 0) yield race([join([...tasks]), delay(LONGEST_WAIT_FOR_USERS)]);
}

/** Asks again for users who may have changed. */
export function* resolveExistingUsers(senders: Sender | Sender[]) {
  yield* lookUp([senders].flat());
}
