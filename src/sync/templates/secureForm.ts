import type {Task} from 'redux-saga';
import {call, join, put, select, spawn} from 'redux-saga/effects';
import {chatSession} from '../../core/chatSession';
import type {Attachment, LooseRecord} from '../../core/records';
import {isRefusal} from '../../core/rest/requestError';
import {isSameContent} from '../../core/utils/objects';
import {type Outcome, to} from '../../core/utils/to';
import {ChatMessageFactory} from '../../state/messages/makers';
import {ownValue} from '../../state/ownValue';
import {getSecureFormsState, type RootState} from '../../state/rootState';
import {
  changeSecureFormStatus,
  SECURE_FORM_STATUS,
  type SecureFormStatus,
} from '../../state/templates/secureFormsReducer';
import {isHTML} from '../../ui-foundation/kit/htmlText';
import {conversationService} from '../conversations/conversationService';
import {carryMessages} from '../sending/carriedMessages';
import {drafts} from '../sending/drafts';
import {toAnswer} from '../sending/templateUpdates';
import {type TemplateAction, toPostback} from './templateAction';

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

function* isOnItsWay({actionParams: {messageId}}: TemplateAction) {
  const state: RootState = yield select();
  return ownValue(getSecureFormsState(state), messageId) === SECURE_FORM_STATUS.SENDING;
}

/**
 * The secret part goes to the form's own server, and only once: it may be a payment. The chat gets the masked text and
 * what stands for the rest.
 */
export function* submitSecureForm(action: TemplateAction) {
  if (yield* isOnItsWay(action)) return null;
  // A visitor can sign in meanwhile, which ends whatever belongs to the session.
  const delivery: Task = yield spawn(deliver, action);
  const [reply, error]: Outcome<LooseRecord | null> = yield join(delivery);
  if (error) throw error;
  return reply;
}

/** What was refused has certainly not arrived: the next attempt is a new one. */
function forgetRequest({conversationId, actionParams: {messageId, values}}: TemplateAction): void {
  const place = drafts.ofMessage('secureRequests', {conversationId, messageId});
  const sent = place?.get();
  if (sent) place?.keep(sent.filter(request => !isSameContent(request.values, values)));
}

function* deliver(action: TemplateAction) {
  const {attachment, values, messageId = ''} = action.actionParams;
  const {secureData, maskedData} = (values ?? {}) as {secureData: LooseRecord; maskedData?: string};
  const setStatus = (status?: SecureFormStatus) => put(changeSecureFormStatus({messageId, status}));

  const session = chatSession.get();
  yield setStatus(SECURE_FORM_STATUS.SENDING);
  const [secureFormId, error]: Outcome<unknown> = yield call(to, sendSecureData(attachment, secureData));
  // Whoever leaves takes the form along.
  if (!(yield* isOnItsWay(action))) return [null];
  if (isRefusal(error)) forgetRequest(action);
  yield setStatus(error && SECURE_FORM_STATUS.FAILED);
  const reply = {maskedData, secureFormId};
  if (session.isOver && !error) yield* handOver(action, reply);
  return [reply, error];
}

/** The session that the visitor has signed in to gets the reply to send. */
function* handOver(action: TemplateAction, values: LooseRecord) {
  const {conversationId = '', sender} = action;
  const postback = toPostback(action, values);
  const outgoing = ChatMessageFactory.makeOutgoing();
  const chatMessage = outgoing.makeTemplatePostbackAttachmentMessage({postback, conversationId, sender});
  if (!chatMessage) return;
  const acceptedAnswers = [toAnswer(chatMessage, undefined)];
  yield put(carryMessages({unsent: [[conversationId, [{chatMessage}]]], acceptedAnswers}));
}
