import {put, take} from 'redux-saga/effects';
import type {MessageId, StoreAction} from '../../core/records';
import {CONVERSATION_ACTION_TYPES as TYPES} from '../../state/actions/types';
import {generateUUID} from '../../state/messages/makers';
import {getActionDetails} from '../../state/templates/buttonActions';
import {reportFailedPress} from '../../state/templates/failedPressReducer';
import {appServices} from '../appServices';
import {conversationActions} from '../conversations/actionCreators';
import {messageFeedbackSubmitFailure} from '../feedback/messageFeedbackActions';
import {drafts} from '../sending/drafts';
import {beginCobrowsing} from './beginCobrowsing';
import {submitSecureForm} from './secureForm';
import type {TemplateAction} from './templateAction';

/** What a postback carries; null when there is nothing to answer. Absent values are still an answer. */
type PreparedValues = unknown;
type PrepareValues = (action: TemplateAction) => Generator<unknown, PreparedValues, never>;

function* startCobrowsing({actionParams: {messageId, values}, conversationId}: TemplateAction) {
  yield* beginCobrowsing({messageId, conversationId});
  return values;
}

const SURVEY_OUTCOMES: readonly string[] = [
  TYPES.SURVEY_SUBMITTED,
  TYPES.SURVEY_CANCELED,
  TYPES.SURVEY_SUBMIT_FAILED,
];

/** Only a survey that was submitted is answered. When only the answer gets lost, nobody has to fill it in again. */
function* askInSurvey({actionParams, conversationId}: TemplateAction) {
  const {attachment, actionId = '', messageId, values} = actionParams;
  const draft = drafts.ofMessage('survey', {conversationId, messageId: messageId ?? conversationId});
  if (draft?.get() === actionId) return values;
  // Another page is coming up already, by a press or by itself.
  if (!conversationId || !appServices.isOnTop(conversationId)) return null;
  const surveyUrl = getActionDetails(actionId, attachment)?.surveyUrl ?? '';
  // The menu of the chat can open another one while the first is half filled in below.
  const openedBy = messageId ?? generateUUID();
  yield put(conversationActions.openSurvey({surveyUrl, conversationId}));
  yield put({type: TYPES.SURVEY_OPENED, payload: {messageId, conversationId, attachment}});
  appServices.navigate('SurveyPage', {source: surveyUrl, messageId: openedBy});
  const {type}: StoreAction = yield take(
    ({type, payload}: StoreAction<{messageId?: MessageId}>) =>
      SURVEY_OUTCOMES.includes(type) && payload?.messageId === openedBy,
  );
  if (type === TYPES.SURVEY_SUBMIT_FAILED)
    yield put(messageId ? messageFeedbackSubmitFailure(messageId) : reportFailedPress(conversationId));
  if (type !== TYPES.SURVEY_SUBMITTED) return null;
  draft?.keep(actionId);
  return values;
}

const preparations = new Map<string, PrepareValues>([
  ['SECURE_FORM_POST_BACK', submitSecureForm],
  ['ACCEPT_CO_BROWSE', startCobrowsing],
  ['SURVEY_POST_BACK', askInSurvey],
]);

/** Does what must come before the postback, and gives what it will carry. */
export function* preparePostbackValues(action: TemplateAction): Generator<unknown, PreparedValues, never> {
  const prepare = preparations.get(action.actionParams.actionType);
  return prepare ? yield* prepare(action) : action.actionParams.values;
}
