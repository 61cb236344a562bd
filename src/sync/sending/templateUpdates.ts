import {call, put, select} from 'redux-saga/effects';
import type {ChatMessage, ConversationId, LooseRecord, MessageId} from '../../core/records';
import type {ActionPayloads} from '../../state/actions/payloads';
import {CONVERSATION_ACTION_TYPES} from '../../state/actions/types';
import {getAnswersState, type RootState} from '../../state/rootState';
import {
  type Answer,
  answerTemplate,
  beginAnswer,
  endAnswer,
  isAcceptedAnswer,
  withAnswers,
} from '../../state/templates/answersReducer';
import {getTemplateAnswer} from '../../state/templates/templateAnswers';
import {beginRequest, messagesOf, noteSource} from '../conversations/newest';
import {findMessage} from './findMessage';

/** What an answer tells the update of the template that it answers. */
export function getUpdateChatMessageParams(
  template: ChatMessage | undefined,
  reply: ChatMessage | undefined,
): LooseRecord {
  const answer = getTemplateAnswer(template?.messagePayload?.attachment?.type);
  return answer?.readParams?.(reply?.messagePayload?.attachment ?? {}) ?? {};
}

interface TemplateUpdate {
  chatMessage: ChatMessage | null | undefined;
  conversationId: ConversationId | undefined;
  params: LooseRecord;
}

/** Takes a template for answered before the server says so. Gives the changed message, or null when nothing changes. */
export function* optimisticallyUpdateChatMessage({chatMessage, conversationId, params}: TemplateUpdate) {
  const updated = chatMessage && answerTemplate(chatMessage, params);
  if (!updated || updated === chatMessage) return null;
  yield put({
    type: CONVERSATION_ACTION_TYPES.MESSAGE_UPDATED,
    payload: {chatMessage: updated, conversationId},
  });
  return updated;
}

type AttachmentAction = ActionPayloads['@conversation/ATTACHMENT_ACTION_TRIGGERED'];

/** An answer from another device can have come after the press, or while the user was choosing a file. */
export function* isAnswered({conversationId, actionParams: {messageId, attachment}}: AttachmentAction) {
  const state: RootState = yield select();
  const pressed = {id: messageId, messagePayload: {attachment}};
  const template = findMessage(state, conversationId, messageId) ?? pressed;
  const [shown] = withAnswers([template], getAnswersState(state));
  const {submitted, reSubmittable} = shown.messagePayload?.attachment ?? {};
  return Boolean(submitted && !reSubmittable);
}

/** The answer that a message is. */
export function toAnswer(reply: ChatMessage, template: ChatMessage | undefined): Answer {
  const {messageId} = reply.messagePayload?.attachment ?? {};
  return {
    answerId: reply.clientMessageId,
    messageId: messageId as MessageId | undefined,
    conversationId: reply.conversationId,
    params: getUpdateChatMessageParams(template, reply),
    isAccepted: isAcceptedAnswer(reply),
  };
}

/**
 * The template shows at once that it is answered, and asks again when `send` fails or gives false. Any other message is
 * just sent.
 */
export function* sendAnswer(answer: Answer, send: () => unknown) {
  const {messageId, conversationId, params, isAccepted} = answer;
  if (!messageId) {
    yield call(send);
    return;
  }
  const request = yield* beginRequest(messagesOf(conversationId));
  yield put(beginAnswer(answer));
  let hasArrived = false;
  try {
    const outcome: unknown = yield call(send);
    hasArrived = outcome !== false;
    if (!hasArrived) return;
    const chatMessage: ChatMessage | undefined = yield select(findMessage, conversationId, messageId);
    const updated = yield* optimisticallyUpdateChatMessage({chatMessage, conversationId, params});
    // What the server is asked for from now on knows of the answer, and of more.
    if (updated) noteSource(updated, request);
  } finally {
    if (hasArrived || !isAccepted) yield put(endAnswer(answer));
  }
}
