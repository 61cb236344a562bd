import {put, select} from 'redux-saga/effects';
import type {ChatMessage, ConversationId, LooseRecord} from '../../core/records';
import {CONVERSATION_ACTION_TYPES} from '../../state/actions/types';
import {getTemplateAnswer} from '../../state/templates/templateAnswers';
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

/** Shows a template as answered before the server knows. Gives the changed message, or null when nothing changes. */
export function* optimisticallyUpdateChatMessage({chatMessage, conversationId, params}: TemplateUpdate) {
  const payload = chatMessage?.messagePayload;
  const attachment = payload?.attachment;
  const change = attachment && getTemplateAnswer(attachment.type)?.change?.(attachment, params);
  if (!change) return null;
  const updated: ChatMessage = {
    ...chatMessage,
    messagePayload: {...payload, attachment: {...attachment, ...change}},
  };
  yield put({
    type: CONVERSATION_ACTION_TYPES.MESSAGE_UPDATED,
    payload: {chatMessage: updated, conversationId},
  });
  return updated;
}

interface AnsweredTemplate {
  /** As it was before the update. */
  template: ChatMessage | undefined;
  /** What the update gave. */
  updated: ChatMessage | null;
  conversationId: ConversationId | undefined;
}

/** Takes an update back, unless the server has sent a newer state of the template since. */
export function* restoreTemplate({template, updated, conversationId}: AnsweredTemplate) {
  if (!updated) return;
  const current: ChatMessage | undefined = yield select(findMessage, conversationId, updated.id);
  if (current?.messagePayload !== updated.messagePayload) return;
  yield put({
    type: CONVERSATION_ACTION_TYPES.MESSAGE_UPDATED,
    payload: {chatMessage: template, conversationId},
  });
}
