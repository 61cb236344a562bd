import {put, select} from 'redux-saga/effects';
import {logError} from '../../core/crash/crashReporting';
import type {ChatMessage, ConversationId, LooseRecord, MessageId} from '../../core/records';
import type {ActionOf} from '../../state/actions/payloads';
import {CONVERSATION_ACTION_TYPES as TYPES} from '../../state/actions/types';
import {getChatConversationPartsById} from '../../state/conversations/chatConversationSelectors';
import {ChatMessageFactory} from '../../state/messages/makers';
import type {RootState} from '../../state/rootState';
import {
  EXTERNAL_ACTION_TYPES,
  getActionDetails,
  POSTBACK_TEMPLATES_TO_SKIP_AS_MESSAGE,
  POSTBACK_TYPES,
} from '../../state/templates/buttonActions';
import type {TemplatePostback} from '../../state/templates/postbackOptions';
import {conversationActions} from '../conversations/actionCreators';
import {chatConnectionActions} from '../events/chatConnectionActions';
import {messageFeedbackSubmitFailure} from '../feedback/messageFeedbackActions';
import {onEvery, settle} from '../workers';
import {findMessage} from './findMessage';
import {pushOutgoingMessage, sendUserMessage} from './pipeline';
import {
  getUpdateChatMessageParams,
  optimisticallyUpdateChatMessage,
  restoreTemplate,
} from './templateUpdates';

/** Answers templates: the template shows at once that it is answered, and again as it was when the answer fails. */
export function* templatePostbackSendWorker() {
  yield onEvery(TYPES.TEMPLATE_POSTBACK_SEND, sendTemplatePostback);
}

/** A button can call something outside before it answers; only the answer changes the template. */
const isFollowedByAnswer = ({postbackType, postbackId, attachment}: TemplatePostback): boolean =>
  postbackType === EXTERNAL_ACTION_TYPES.EXTERNAL_CALLBACK_ACTION &&
  Boolean(getActionDetails(postbackId, attachment)?.postBackHandlerType);

/** A new answer takes the place of one that could not be sent: sent again later, that would be a second one. */
function* removeFailedAnswers(conversationId: ConversationId = '', templateId?: MessageId) {
  const state: RootState = yield select();
  const messages = getChatConversationPartsById(state, conversationId)?.messages;
  const isFailedAnswer = ({id = '', messagePayload}: ChatMessage) =>
    messages?.failedItemIds.includes(id) && messagePayload?.attachment?.messageId === templateId;
  for (const {id = ''} of messages?.items.filter(isFailedAnswer) ?? [])
    yield put(conversationActions.removeMessage(conversationId, id));
}

function* sendTemplatePostback({payload, promise}: ActionOf<'@conversation/TEMPLATE_POSTBACK_SEND'>) {
  const {postback, conversationId, sender} = payload;
  if (postback.postbackType === POSTBACK_TYPES.ATTACH_MEDIA_POST_BACK) {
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

  const template: ChatMessage | undefined = yield select(findMessage, conversationId, postback.messageId);
  let updated: ChatMessage | null = null;
  try {
    const reply = ChatMessageFactory.makeOutgoing().makeTemplatePostbackAttachmentMessage(payload);
    const params = getUpdateChatMessageParams(template, reply);
    if (!isFollowedByAnswer(postback)) {
      updated = yield* optimisticallyUpdateChatMessage({chatMessage: template, conversationId, params});
    }
    if (reply) {
      if (updated) yield* removeFailedAnswers(conversationId, updated.id);
      yield* pushOutgoingMessage(reply);
      yield* sendUserMessage(reply);
    }
    settle(promise).resolve();
  } catch (error) {
    // The data of a secure form has arrived. Only the reply is to be sent again, and the user must not pay twice.
    if (postback.postbackType !== POSTBACK_TYPES.SECURE_FORM_POST_BACK)
      yield* restoreTemplate({template, updated, conversationId});
    // No message stands for a rating or a survey, and could say that it has failed.
    if (POSTBACK_TEMPLATES_TO_SKIP_AS_MESSAGE.has(postback.postbackType) && postback.messageId)
      yield put(messageFeedbackSubmitFailure(postback.messageId));
    settle(promise).reject();
    logError(error);
  }
}
