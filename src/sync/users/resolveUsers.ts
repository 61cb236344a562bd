import {buffers, channel, type Task} from 'redux-saga';
import {call, delay, fork, put, race, select} from 'redux-saga/effects';
import {logError} from '../../core/crash/crashReporting';
import type {ChatMessage, ChatUser, ConversationId, UserId} from '../../core/records';
import {isPresent} from '../../core/utils/objects';
import type {ActionOf} from '../../state/actions/payloads';
import {USER_ACTION_TYPES} from '../../state/actions/types';
import {getPeopleOf} from '../../state/messages/people';
import type {RootState} from '../../state/rootState';
import {isBrandUser} from '../../state/users/chatUser';
import {chatUserService} from '../../state/users/chatUserService';
import {getUser} from '../../state/users/usersSelectors';
import {mayStillCome, tryTogether} from '../tryAgain';
import {answering, answerTo, onEvery} from '../workers';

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

/** So many milliseconds what somebody has sent waits for their name. It can come later. */
const WAIT_FOR_NAMES = 500;

function* lookUp(senders: Sender[], areKnown: boolean, patience = WAIT_FOR_NAMES) {
  const isTried = answerTo(promise => ({
    type: USER_ACTION_TYPES.LOOK_UP,
    payload: {senders, areKnown},
    promise,
  }));
  yield race([call(isTried), delay(patience)]);
}

/** Has the state know the senders of what is about to be shown, where the server is quick. Never fails. */
export function* resolveNewUsers(senders: Sender | Sender[], patience?: number): Generator {
  const {usersMap}: RootState = yield select();
  const unknown = new Map<UserId | undefined, Sender>();
  for (const one of [senders].flat()) {
    if (!unknown.has(one.sender) && !getUser(usersMap, one.sender)) unknown.set(one.sender, one);
  }
  if (unknown.size > 0) yield* lookUp([...unknown.values()], false, patience);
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
export function* resolveExistingUsers(senders: Sender | Sender[]): Generator {
  yield* lookUp([senders].flat(), true);
}

/** Asks the server for people, once for all who want to know the same. */
export function* userLookUpWorker() {
  /** Whom it has yet to name, each with the end of the first try. */
  const asked = new Map<UserId | undefined, Promise<unknown>>();
  const missed = channel<Sender>(buffers.expanding());

  function* ask(senders: Sender[], failed = missed) {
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
      for (const one of senders) {
        if (mayStillCome(error, one)) yield put(failed, one);
        else asked.delete(one.sender);
      }
      return;
    }
    for (const {sender} of senders) asked.delete(sender);
  }

  yield fork(tryTogether<Sender>, missed, ask);
  yield onEvery(
    USER_ACTION_TYPES.LOOK_UP,
    answering(function* ({payload: {senders, areKnown}}: ActionOf<'@user/LOOK_UP'>) {
      const wanted = senders.filter(({sender}) => areKnown || !asked.has(sender));
      if (wanted.length > 0) {
        const firstTry: Task = yield fork(ask, wanted);
        for (const {sender} of wanted) asked.set(sender, firstTry.toPromise());
      }
      yield Promise.all(senders.map(({sender}) => asked.get(sender)));
    }),
  );
}
