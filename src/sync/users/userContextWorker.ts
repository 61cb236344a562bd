/*
 * On each context update, joins the new context to the chat user held in the state and hands the
 * result to the user service.
 */
import {select} from 'redux-saga/effects';
import type {LooseRecord} from '../../core/records';
import {USER_ACTION_TYPES} from '../../state/actions/types';
import type {RootState} from '../../state/rootState';
import {chatUserService} from '../../state/users/chatUserService';
import {getChatUser} from '../../state/users/usersSelectors';
import {onEvery} from '../workers';

/** Saves the host's context of the user with their record on the server. */
export function* userContextWorker() {
  yield onEvery<LooseRecord>(USER_ACTION_TYPES.USER_CONTEXT_UPDATE, function* ({payload: customContext}) {
    const {usersMap}: RootState = yield select();
    // `customContext` stands last, so it replaces whatever context the user's record already had.
    yield chatUserService.updatedUserContextService({...getChatUser(usersMap), customContext});
  });
}
