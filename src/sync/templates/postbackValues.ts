import {call, put, select, take} from 'redux-saga/effects';
import {chatSession} from '../../core/chatSession';
import type {Attachment, LooseRecord, StoreAction} from '../../core/records';
import {type Outcome, to} from '../../core/utils/to';
import {CONVERSATION_ACTION_TYPES as TYPES} from '../../state/actions/types';
import {ownValue} from '../../state/ownValue';
import {getSecureFormsState, type RootState} from '../../state/rootState';
import {getActionDetails} from '../../state/templates/buttonActions';
import {
  changeSecureFormStatus,
  SECURE_FORM_STATUS,
  type SecureFormStatus,
} from '../../state/templates/secureFormsReducer';
import {isHTML} from '../../ui-foundation/kit/htmlText';
import {conversationActions} from '../conversations/actionCreators';
import {conversationService} from '../conversations/conversationService';
import {messageFeedbackSubmitFailure} from '../feedback/messageFeedbackActions';
import {formDrafts} from '../sending/formDrafts';
import {beginCobrowsing} from './beginCobrowsing';
import type {TemplateAction} from './templateAction';

/** What a postback carries; null when there is nothing to answer. Absent values are still an answer. */
type PreparedValues = unknown;
type PrepareValues = (action: TemplateAction) => Generator<unknown, PreparedValues, never>;

/** The page of a network that wants a login first, or of a broken server, is no receipt. */
async function sendSecureData(attachment: Attachment | undefined, data: LooseRecord): Promise<unknown> {
  const {submitResponseUrl: url, httpHeaders} = attachment ?? {};
  const receipt: unknown = await conversationService.sendSecureData(
    url as string,
    httpHeaders as Record<string, string> | undefined,
    data,
  );
  if (typeof receipt === 'string' && isHTML(receipt)) throw new Error('A secure form was not accepted');
  return receipt;
}

/**
 * The secret part goes to the form's own server, and only once: it may be a payment. The chat gets the masked text and
 * what stands for the rest.
 */
function* submitSecureForm({actionParams: {attachment, values, messageId = ''}}: TemplateAction) {
  const {secureData, maskedData} = (values ?? {}) as {secureData: LooseRecord; maskedData?: string};
  const state: RootState = yield select();
  const status = ownValue(getSecureFormsState(state), messageId);
  if (status === SECURE_FORM_STATUS.SENDING) return null;

  const session = chatSession.get();
  const setStatus = (next?: SecureFormStatus) => put(changeSecureFormStatus({messageId, status: next}));
  yield setStatus(SECURE_FORM_STATUS.SENDING);
  const [secureFormId, error]: Outcome<unknown> = yield call(to, sendSecureData(attachment, secureData));
  // The next user's session must not get this one's reply.
  if (session.isOver) return null;
  yield setStatus(error && SECURE_FORM_STATUS.FAILED);
  if (error) throw error;
  return {maskedData, secureFormId};
}

function* startCobrowsing({actionParams: {messageId, values}, conversationId}: TemplateAction) {
  yield* beginCobrowsing({messageId, conversationId});
  return values;
}

const SUBMITTED_SURVEY = true;

/** Only a survey that was submitted is answered. When only the answer gets lost, nobody has to fill it in again. */
function* waitForSurvey({actionParams, conversationId}: TemplateAction) {
  const {attachment, actionId, messageId, values} = actionParams;
  if (formDrafts.get(messageId)) return values;
  const surveyUrl = getActionDetails(actionId, attachment)?.surveyUrl ?? '';
  yield put(conversationActions.openSurvey({surveyUrl, conversationId}));
  yield put({type: TYPES.SURVEY_OPENED, payload: {messageId, conversationId, attachment}});
  const {type}: StoreAction = yield take([
    TYPES.SURVEY_SUBMITTED,
    TYPES.SURVEY_CANCELED,
    TYPES.SURVEY_SUBMIT_FAILED,
  ]);
  if (type === TYPES.SURVEY_SUBMIT_FAILED && messageId) yield put(messageFeedbackSubmitFailure(messageId));
  if (type !== TYPES.SURVEY_SUBMITTED) return null;
  formDrafts.keep(messageId, SUBMITTED_SURVEY);
  return values;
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
