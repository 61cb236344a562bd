/*
 * Answers the feedback actions by calling the server and putting the outcome into the store. One
 * worker fetches the form for dislikes, the other submits a rating, and either turns an error into
 * its failure action.
 */
import {call, put} from 'redux-saga/effects';
import type {LooseRecord} from '../../core/records';
import {isPlainRecord} from '../../core/utils/objects';
import {MESSAGE_FEEDBACK_ACTION_TYPES as TYPES} from '../../state/messageFeedback/messageFeedbackReducer';
import {conversationService} from '../conversations/conversationService';
import {drafts} from '../sending/drafts';
import {onEvery} from '../workers';
import {
  type MessageFeedback,
  messageFeedbackConfigLoaded,
  messageFeedbackConfigLoadFailed,
  messageFeedbackSubmitFailure,
  messageFeedbackSubmitSuccess,
} from './messageFeedbackActions';

function* messageFeedbackConfigWorker() {
  try {
    // `call` runs the function without a `this`, so the service's methods must not depend on one.
    const config: LooseRecord = yield call(conversationService.fetchMessageFeedbackConfig);
    // An answer without a usable form counts as a failed load, even when the request succeeded.
    // The error goes no further than the catch below.
    if (!isPlainRecord(config?.form)) throw new Error('The questions after a dislike have no form');
    yield put(messageFeedbackConfigLoaded(config));
  } catch {
    yield put(messageFeedbackConfigLoadFailed());
  }
}

function* messageFeedbackSubmitWorker({payload}: {payload: MessageFeedback}) {
  try {
    yield call(conversationService.submitMessageFeedback, payload);
    // Reached only once the server has accepted the rating.
    drafts.note('DISLIKED', {messageId: payload.messageId});
    yield put(messageFeedbackSubmitSuccess(payload.messageId));
  } catch {
    yield put(messageFeedbackSubmitFailure(payload.messageId));
  }
}

/** Loads the questions that the server asks after a dislike, and submits ratings. Failures show in the state alone. */
export function* messageFeedbackWorkers() {
  yield onEvery(TYPES.MESSAGE_FEEDBACK_CONFIG_LOAD_START, messageFeedbackConfigWorker);
  yield onEvery(TYPES.MESSAGE_FEEDBACK_SUBMIT, messageFeedbackSubmitWorker);
}
