import {call, put} from 'redux-saga/effects';
import type {ChatUser} from '../../core/records';
import {USER_ACTION_TYPES} from '../../state/actions/types';
import {chatUserService} from '../../state/users/chatUserService';

/** Asks the server who is signed in, and makes this user the one of the chat. */
export function* resolveAuthenticatedUser() {
  const user: ChatUser = yield call(chatUserService.getCurrentChatUser);
  yield put({type: USER_ACTION_TYPES.USER_RESOLVED, payload: {users: [user]}});
  yield put({type: USER_ACTION_TYPES.CHAT_USER_ID_UPDATED, payload: {userId: user.userId}});
}
