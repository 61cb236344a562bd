import {put, select} from 'redux-saga/effects';
import type {Attachment, ChatMessage, ConversationId, LooseRecord} from '../../core/records';
import {CONVERSATION_ACTION_TYPES} from '../../state/actions/types';
import {findMessage} from './findMessage';

/** What a template's answer changes in the template itself; nothing when it stays as it is. */
type MakeChange = (attachment: Attachment, params: LooseRecord) => LooseRecord | undefined;

/** Twice the same update takes the first one back. */
const answerCard: MakeChange = ({reSubmittable, submitted, showSubmittedContent}, {buttonId}) =>
  reSubmittable
    ? undefined
    : {submitted: !submitted, ...(showSubmittedContent && {clickedButtonId: buttonId})};

const answerForm: MakeChange = ({showSubmittedContent}, {filledForm}) => ({
  submitted: true,
  ...(showSubmittedContent && {filledForm}),
});

const changes = new Map<string | undefined, MakeChange>([
  ['CARD', answerCard],
  ['CAROUSEL', answerCard],
  ['CO_BROWSE_INVITE', answerCard],
  ['RICH_TEXT_CAROUSEL', answerCard],
  ['FORM', answerForm],
  ['CONTACT_DETAILS_FORM', answerForm],
  ['SECURE_FORM', answerForm],
  ['APPOINTMENT', (_, {selectedDate, selectedSlot}) => ({selectedDate, selectedSlot, submitted: true})],
  // The thanks come with the server's own update.
  ['FEEDBACK_FORM', (_, rating) => rating],
  ['SURVEY', (_, {opened, submitted}) => ({opened: Boolean(opened), submitted: Boolean(submitted)})],
]);

type GetParams = (reply: Attachment) => LooseRecord;

const buttonParams: GetParams = ({buttonId}) => ({buttonId});
const formParams: GetParams = ({filledForm}) => ({filledForm});

const paramsByTemplate = new Map<string | undefined, GetParams>([
  ['CARD', buttonParams],
  ['CAROUSEL', buttonParams],
  ['CO_BROWSE_INVITE', buttonParams],
  ['RICH_TEXT_CAROUSEL', buttonParams],
  ['FORM', formParams],
  ['CONTACT_DETAILS_FORM', formParams],
  ['SECURE_FORM', formParams],
  ['APPOINTMENT', ({selectedDate, selectedSlot}) => ({selectedDate, selectedSlot})],
  ['FEEDBACK_FORM', ({feedbackRating, feedbackComment}) => ({feedbackRating, feedbackComment})],
  ['SURVEY', ({reSubmittable}) => ({submitted: !reSubmittable, opened: true})],
]);

/** What an answer tells the update of the template that it answers. */
export function getUpdateChatMessageParams(
  template: ChatMessage | undefined,
  reply: ChatMessage | undefined,
): LooseRecord {
  const getParams = paramsByTemplate.get(template?.messagePayload?.attachment?.type);
  return getParams?.(reply?.messagePayload?.attachment ?? {}) ?? {};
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
  const change = attachment && changes.get(attachment.type)?.(attachment, params);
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
