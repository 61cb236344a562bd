import {put, select} from 'redux-saga/effects';
import {logError} from '../../core/crash/crashReporting';
import type {ChatMessage, ConversationId, LooseRecord, MessageId} from '../../core/records';
import {hasNoItems, isSameContent} from '../../core/utils/objects';
import type {ActionOf} from '../../state/actions/payloads';
import {CONVERSATION_ACTION_TYPES as TYPES} from '../../state/actions/types';
import {getChatConversationPartsById} from '../../state/conversations/chatConversationSelectors';
import {getAttachmentKind} from '../../state/messages/attachmentKinds';
import {ChatMessageFactory} from '../../state/messages/makers';
import {hasVisibleContent, isSentMessage} from '../../state/messages/predicates';
import type {RootState} from '../../state/rootState';
import {isAcceptedAnswer} from '../../state/templates/answersReducer';
import {EXTERNAL_ACTION_TYPES, getActionDetails, POSTBACK_TYPES} from '../../state/templates/buttonActions';
import {reportFailedPress} from '../../state/templates/failedPressReducer';
import type {TemplatePostback} from '../../state/templates/postbackOptions';
import {getTemplateAnswer} from '../../state/templates/templateAnswers';
import {conversationActions} from '../conversations/actionCreators';
import {chatConnectionActions} from '../events/chatConnectionActions';
import {messageFeedbackSubmitFailure} from '../feedback/messageFeedbackActions';
import {onEvery, settle} from '../workers';
import {drafts} from './drafts';
import {findMessage} from './findMessage';
import {pushOutgoingMessage, sendUserMessage} from './pipeline';
import {sendAnswer, toAnswer} from './templateUpdates';

/** Answers templates: the template shows at once that it is answered, and again as it was when the answer fails. */
export function* templatePostbackSendWorker() {
  yield onEvery(TYPES.TEMPLATE_POSTBACK_SEND, sendTemplatePostback);
  yield onEvery(TYPES.MESSAGE_RECEIVED, noteAnswerFromElsewhere);
}

/** The user has answered on another device what could not be answered on this one. */
function* noteAnswerFromElsewhere({payload}: ActionOf<'@chat/MESSAGE_RECEIVED'>) {
  const {conversationId, chatMessage} = payload;
  const questionId = chatMessage.messagePayload?.attachment?.messageId as MessageId | undefined;
  const question: ChatMessage | undefined = yield select(findMessage, conversationId, questionId);
  if (takesOneAnswer(question)) yield* removeFailedAnswers(conversationId, questionId);
}

function takesOneAnswer(question: ChatMessage | undefined): boolean {
  const {quickReplies, attachment = {}} = question?.messagePayload ?? {};
  return Boolean(quickReplies || getTemplateAnswer(attachment.type)?.change?.(attachment, {}));
}

/** A button can call something outside before it answers; only the answer changes the template. */
const isFollowedByAnswer = ({postbackType, postbackId, attachment}: TemplatePostback): boolean =>
  postbackType === EXTERNAL_ACTION_TYPES.EXTERNAL_CALLBACK_ACTION &&
  Boolean(getActionDetails(postbackId, attachment)?.postBackHandlerType);

/** A new answer takes the place of one that could not be sent: sent again later, that would be a second one. */
function* removeFailedAnswers(conversationId: ConversationId = '', questionId?: MessageId) {
  const state: RootState = yield select();
  const messages = getChatConversationPartsById(state, conversationId)?.messages;
  // A file that could not be uploaded marks its message, which then was not sent at all.
  const hasFailed = (message: ChatMessage) =>
    messages?.failedItemIds.includes(message.id ?? '') ||
    (!isSentMessage(message) && !hasNoItems(message.messagePayload?.mediaErrorMap));
  const isFailedAnswer = (message: ChatMessage) =>
    hasFailed(message) &&
    message.messagePayload?.attachment?.messageId === questionId &&
    !isAcceptedAnswer(message);
  const failed = messages?.items.filter(isFailedAnswer) ?? [];
  for (const {id = ''} of failed) yield put(conversationActions.removeMessage(conversationId, id));
  return failed;
}

/** The same answer once more is no second one: the server may have the first, and only its word for that got lost. */
function takeUp(reply: ChatMessage, failed: readonly ChatMessage[]): ChatMessage {
  const same = failed.find(message => isSameContent(message.messagePayload, reply.messagePayload));
  return same ? {...reply, clientMessageId: same.clientMessageId} : reply;
}

export function* takeUpFailedAnswer(reply: ChatMessage) {
  const {conversationId, messagePayload} = reply;
  const questionId = messagePayload?.attachment?.messageId as MessageId | undefined;
  return takeUp(reply, yield* removeFailedAnswers(conversationId, questionId));
}

/** Ratings and presses on products leave no failed message behind. */
function takeUpFailedPress(reply: ChatMessage, messageId = reply.conversationId): ChatMessage {
  const place = drafts.ofMessage('press', {conversationId: reply.conversationId, messageId});
  if (!place || hasVisibleContent(reply)) return reply;
  const last = place.get();
  const press = takeUp(reply, last ? [last] : []);
  place.keep(press);
  return press;
}

function* sendTemplatePostback({payload, promise}: ActionOf<'@conversation/TEMPLATE_POSTBACK_SEND'>) {
  const {postback, conversationId, sender} = payload;
  if (postback.postbackType === POSTBACK_TYPES.ATTACH_MEDIA_POST_BACK) {
    const question: ChatMessage | undefined = yield select(findMessage, conversationId, postback.messageId);
    if (takesOneAnswer(question)) yield* removeFailedAnswers(conversationId, question?.id);
    const {attachments, maximumContentLength} = (postback.values ?? {}) as {
      attachments?: LooseRecord[];
      maximumContentLength?: number;
    };
    yield put(
      chatConnectionActions.sendMedia({attachments, maximumContentLength, postback, conversationId, sender}),
    );
    settle(promise).resolve();
    return;
  }

  let reply: ChatMessage | undefined;
  try {
    reply = ChatMessageFactory.makeOutgoing().makeTemplatePostbackAttachmentMessage(payload);
    if (reply) yield* sendReply(reply, postback);
    settle(promise).resolve();
  } catch (error) {
    // No message stands for a rating or a press on a product, and could say that it has failed.
    const questionId = postback.messageId ?? conversationId;
    if (reply && !hasVisibleContent(reply) && questionId) {
      const isFeedback = getAttachmentKind(postback.attachment?.type)?.asksForFeedback;
      yield put((isFeedback ? messageFeedbackSubmitFailure : reportFailedPress)(questionId));
    }
    settle(promise).reject();
    logError(error);
  }
}

function* sendReply(made: ChatMessage, postback: TemplatePostback) {
  const template: ChatMessage | undefined = yield select(
    findMessage,
    made.conversationId,
    postback.messageId,
  );
  const isAnswer = !isFollowedByAnswer(postback);
  const answer = isAnswer && takesOneAnswer(template) ? yield* takeUpFailedAnswer(made) : made;
  const reply = isAnswer ? takeUpFailedPress(answer, postback.messageId) : made;
  const send = function* () {
    yield* pushOutgoingMessage(reply);
    yield* sendUserMessage(reply);
  };
  if (isAnswer) yield* sendAnswer(toAnswer(reply, template), send);
  else yield* send();
}
