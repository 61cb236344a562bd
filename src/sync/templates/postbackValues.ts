import {call, put, take} from 'redux-saga/effects';
import type {LooseRecord, StoreAction} from '../../core/records';
import {CONVERSATION_ACTION_TYPES as TYPES} from '../../state/actions/types';
import {getActionDetails} from '../../state/templates/buttonActions';
import {conversationActions} from '../conversations/actionCreators';
import {conversationService} from '../conversations/conversationService';
import {beginCobrowsing} from './beginCobrowsing';
import type {TemplateAction} from './templateAction';

/** What a postback carries; null when there is nothing to answer. Absent values are still an answer. */
type PreparedValues = unknown;
type PrepareValues = (action: TemplateAction) => Generator<unknown, PreparedValues, never>;

/** The secret part goes to the form's own server. The chat gets the masked text and what stands for the rest. */
function* submitSecureForm({actionParams: {attachment, values}}: TemplateAction) {
  const {secureData, maskedData} = (values ?? {}) as {secureData: LooseRecord; maskedData?: string};
  const secureFormId: string = yield call(
    conversationService.sendSecureData,
    attachment?.submitResponseUrl as string,
    attachment?.httpHeaders as Record<string, string> | undefined,
    secureData,
  );
  return {maskedData, secureFormId};
}

function* startCobrowsing({actionParams: {messageId, values}, conversationId}: TemplateAction) {
  yield* beginCobrowsing({messageId, conversationId});
  return values;
}

/** Only a survey that was submitted is answered. */
function* waitForSurvey({actionParams, conversationId}: TemplateAction) {
  const {attachment, actionId, messageId, values} = actionParams;
  const surveyUrl = getActionDetails(actionId, attachment)?.surveyUrl ?? '';
  yield put(conversationActions.openSurvey({surveyUrl, conversationId}));
  yield put({type: TYPES.SURVEY_OPENED, payload: {messageId, conversationId, attachment}});
  const {type}: StoreAction = yield take([
    TYPES.SURVEY_SUBMITTED,
    TYPES.SURVEY_CANCELED,
    TYPES.SURVEY_SUBMIT_FAILED,
  ]);
  return type === TYPES.SURVEY_SUBMITTED ? values : null;
}

const preparations = new Map<string, PrepareValues>([
  ['SECURE_FORM_POST_BACK', submitSecureForm],
  ['ACCEPT_CO_BROWSE', startCobrowsing],
  ['SURVEY_POST_BACK', waitForSurvey],
]);

/** Does what must come before the postback, and gives what it will carry. */
export function* preparePostbackValues(action: TemplateAction): Generator<unknown, PreparedValues, never> {
  const prepare = preparations.get(action.actionParams.actionType);
  return prepare ? yield* prepare(action) : action.actionParams.values;
}
