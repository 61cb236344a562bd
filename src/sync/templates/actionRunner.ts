/*
 * Carries out what a pressed template button asks for, from posting an answer to opening a link,
 * dialling or starting a call. `attachmentActionWorker` hands each trigger to `runActions`, which
 * finds a handler for each action type and runs them in order. The handlers don't get the view's
 * promise but a shared pair that collects their outcomes in records. The view's promise is settled
 * once, after the last step or on the first error that a handler lets through.
 */
import {call, put} from 'redux-saga/effects';
import {logError} from '../../core/crash/crashReporting';
import type {LooseRecord, SettlePair} from '../../core/records';
import {mergeDeep} from '../../core/utils/objects';
import type {ActionOf} from '../../state/actions/payloads';
import {CONVERSATION_ACTION_TYPES} from '../../state/actions/types';
import {cobrowseActions} from '../../state/cobrowse/cobrowseActions';
import {EXTERNAL_ACTION_TYPES, getActionDetails, POSTBACK_TYPES} from '../../state/templates/buttonActions';
import {appServices} from '../appServices';
import {conversationActions} from '../conversations/actionCreators';
import {chatConnectionActions} from '../events/chatConnectionActions';
import {externalActionWorker} from '../sending/sendWorkers';
import {isAnswered} from '../sending/templateUpdates';
import {onEvery, settle} from '../workers';
import {fetchAppointmentSlots, reserveAppointmentSlot} from './appointments';
import {preparePostbackValues} from './postbackValues';
import {type TemplateAction, toPostback} from './templateAction';

/**
 * May be a generator or a plain function such as `startCall`, as `call` runs either.
 */
type ActionHandler = (action: TemplateAction) => unknown;

function* sendPostback(action: TemplateAction) {
  const {conversationId, sender, promise} = action;
  try {
    // Asked before the values are prepared, because preparing can itself open a survey or submit a
    // form.
    const isTooLate = yield* isAnswered(action);
    const values: unknown = isTooLate ? null : yield call(preparePostbackValues, action);
    // The comparison has to stay strict: a plain button has undefined `values`, and `== null`
    // would leave it unanswered.
    if (values === null) {
      promise.resolve();
      return;
    }
    const postback = toPostback(action, values);
    // The promise travels with the action and is left for its worker to settle.
    yield put(conversationActions.sendTemplatePostback({postback, conversationId, sender})(promise));
  } catch (error) {
    logError(error);
    promise.reject();
  }
}

function* runExternalAction(action: TemplateAction) {
  // Waits for the worker to finish. If it throws, the promise is not resolved and `runActions`
  // catches the error.
  yield call(externalActionWorker, action);
  action.promise.resolve();
}

function* openUrl({actionParams, promise}: TemplateAction) {
  yield put(conversationActions.openUrl(actionParams)(promise));
}

function* openAgentPresentUrl({actionParams, conversationId, promise}: TemplateAction) {
  const {attachment, actionId: buttonId, messageId} = actionParams;
  yield put(cobrowseActions.openAgentPresentUrl({conversationId, messageId, buttonId, attachment})(promise));
}

function* dial({actionParams, promise}: TemplateAction) {
  try {
    yield put(conversationActions.makePhoneCall(actionParams)(promise));
  } catch (error) {
    // Caught here, the failure is noted for this step and the steps after it still run.
    logError(error);
    promise.reject();
  }
}

/** The host may sign the user in; the brand is told of the press either way. */
function* linkAccount(action: TemplateAction) {
  const {actionParams, conversationId, promise} = action;
  const {values: ssoId, messageId} = actionParams;
  yield put(chatConnectionActions.authenticateUser({ssoId, conversationId, messageId})(promise));
  // `put` does not wait for the sign-in to finish. Both steps report to the same promise, which
  // works because the pair merges outcomes.
  yield call(sendPostback, action);
}

/** Nobody waits for the call itself. */
function startCall({actionParams, conversationId, promise}: TemplateAction) {
  // Both call types come here, told apart by `actionType`. Without an `actionId` there is no
  // button to name, so the call gets empty `params`.
  const {actionId, attachment, messageId, actionType} = actionParams;
  const messageText = getActionDetails(actionId, attachment)?.title ?? '';
  appServices.startOutboundCall({
    caseId: conversationId,
    audioOnly: actionType === POSTBACK_TYPES.START_AUDIO_CALL,
    params: actionId ? {sourceButtonId: actionId, messageId, messageText} : {},
  });
  promise.resolve();
}

/** Every other type is answered with a postback. */
const handlers = new Map<string, ActionHandler>([
  [EXTERNAL_ACTION_TYPES.EXTERNAL_ACTION_START, runExternalAction],
  [EXTERNAL_ACTION_TYPES.EXTERNAL_ACTION_STOP, runExternalAction],
  [POSTBACK_TYPES.OPEN_URL, openUrl],
  [POSTBACK_TYPES.OPEN_AGENT_PRESENT_URL, openAgentPresentUrl],
  [POSTBACK_TYPES.DIAL, dial],
  [POSTBACK_TYPES.ACCOUNT_LINK, linkAccount],
  [POSTBACK_TYPES.START_VIDEO_CALL, startCall],
  [POSTBACK_TYPES.START_AUDIO_CALL, startCall],
  [POSTBACK_TYPES.FETCH_APPOINTMENT_TIME_SLOTS, fetchAppointmentSlots],
  [POSTBACK_TYPES.RESERVE_APPOINTMENT_TIME_SLOT, reserveAppointmentSlot],
]);

/** Lays outcomes over one another in a record that its reader may hold already. */
const mergeInto = (record: LooseRecord) => (outcome?: unknown) => {
  // `Object.assign` writes into the same object, so a holder of the record sees later outcomes
  // too. A bare `resolve()` passes undefined and changes nothing.
  if (typeof outcome === 'object') Object.assign(record, mergeDeep(record, outcome));
};

/**
 * Carries out, one after another, what a pressed button stands for. The view gets the results that are there after the
 * last step; a step that another worker finishes later adds its own to the same record.
 */
function* runActions({payload, promise}: ActionOf<'@conversation/ATTACHMENT_ACTION_TRIGGERED'>) {
  // The list is taken out so that each handler sees just its own `actionType`. A missing list
  // counts as empty, and the view then gets an empty record.
  const {actionTypes = [], ...actionParams} = payload.actionParams;
  const results: LooseRecord = {};
  const failures: LooseRecord = {};
  const outcome: SettlePair = {resolve: mergeInto(results), reject: mergeInto(failures)};
  try {
    for (const actionType of actionTypes) {
      const handle = handlers.get(actionType) ?? sendPostback;
      // `call` blocks until the handler returns: of two types, the second starts only when the
      // first is through.
      yield call(handle, {...payload, actionParams: {...actionParams, actionType}, promise: outcome});
    }
    // Passes the record itself, not a copy, since a postback may still add to it after this.
    settle(promise).resolve(results);
  } catch (error) {
    settle(promise).reject(failures);
    logError(error);
  }
}

export function* attachmentActionWorker() {
  yield onEvery(CONVERSATION_ACTION_TYPES.ATTACHMENT_ACTION_TRIGGERED, runActions);
}
