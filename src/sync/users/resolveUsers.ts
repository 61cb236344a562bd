import {call, put, race, select, spawn, take} from 'redux-saga/effects';
import {logError} from '../../core/crash/crashReporting';
import type {ChatMessage, ChatUser, ConversationId, UserId} from '../../core/records';
import {isPassingFailure} from '../../core/rest/requestError';
import {isPresent} from '../../core/utils/objects';
import {NATIVE_ACTION_TYPES, STORE_ACTION_TYPES, USER_ACTION_TYPES} from '../../state/actions/types';
import {getPeopleOf} from '../../state/messages/people';
import type {RootState} from '../../state/rootState';
import {isBrandUser} from '../../state/users/chatUser';
import {chatUserService} from '../../state/users/chatUserService';
import {getUser} from '../../state/users/usersSelectors';
import {pauseBeforeTry} from '../tryAgain';
import {guarded} from '../workers';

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

type Resolve = (senders: Sender[], tries: number) => Generator;

/** Until then they stand on the screens as they are known. Another session has nothing to do with them. */
function* resolveLater(resolve: Resolve, senders: Sender[], tries: number) {
  const [, isOver]: unknown[] = yield race([
    call(pauseBeforeTry, tries),
    take([STORE_ACTION_TYPES.CLEAR_STORE, NATIVE_ACTION_TYPES.CLEAR_STORE_NATIVE]),
  ]);
  if (!isOver) yield* resolve(senders, tries + 1);
}

function* lookUp(resolve: Resolve, senders: Sender[], tries: number) {
  try {
    const found: ChatUser[] = yield chatUserService.getChatUsers(senders);
    const known = new Set(found.map(user => user.userId));
    const unknown = senders
      .map(({sender}) => sender)
      .filter(sender => !known.has(sender) && isBrandUser(sender));
    yield put({
      type: USER_ACTION_TYPES.USER_RESOLVED,
      payload: {users: [...found, ...unknown.map(sender => placeholderFor(sender as UserId))]},
    });
  } catch (error) {
    logError(error);
    if (isPassingFailure(error)) yield spawn(guarded(resolveLater), resolve, senders, tries);
  }
}

/** Makes sure that the state knows the senders before what they sent is shown. Never fails. */
export function* resolveNewUsers(senders: Sender | Sender[], tries = 0): Generator {
  const state = (yield select()) as RootState;
  const asked = new Set<UserId | undefined>();
  const unknown = [senders].flat().filter(({sender}) => {
    if (asked.has(sender) || getUser(state.usersMap, sender)) return false;
    asked.add(sender);
    return true;
  });
  if (unknown.length > 0) yield* lookUp(resolveNewUsers, unknown, tries);
}

export const chatMessageResolver = {
  /** Everyone in the messages, which are all of one conversation. */
  *resolveChatMessages(messages: ChatMessage | readonly ChatMessage[]): Generator {
    const list = [messages].flat();
    const people = new Set(list.flatMap(getPeopleOf).filter(isPresent));
    const conversationId = list[0]?.conversationId;
    yield* resolveNewUsers([...people].map(sender => ({sender, conversationId})));
  },
};

/** Asks again for users who may have changed. */
export function* resolveExistingUsers(senders: Sender | Sender[], tries = 0): Generator {
  yield* lookUp(resolveExistingUsers, [senders].flat(), tries);
}
