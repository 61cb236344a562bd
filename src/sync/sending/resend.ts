import {put, select, take} from 'redux-saga/effects';
import type {ChatMessage, LooseRecord, MessageId} from '../../core/records';
import type {ActionOf} from '../../state/actions/payloads';
import {STORE_ACTION_TYPES, CONVERSATION_ACTION_TYPES as TYPES} from '../../state/actions/types';
import {isSentMessage} from '../../state/messages/predicates';
import type {TemplatePostback} from '../../state/templates/postbackOptions';
import {chatConnectionActions} from '../events/chatConnectionActions';
import {beginCobrowsing} from '../templates/beginCobrowsing';
import {onEvery} from '../workers';
import {findMessage} from './findMessage';
import {sendUserMessage} from './pipeline';
import {sendAnswer, toAnswer} from './templateUpdates';
import {getFailedFiles, getPickedFile} from './uploadResult';

/** A failed media message keeps the picked files, which are uploaded again; any other is posted again as it is. */
export function* messageResendWorker() {
  const {payload: start}: ActionOf<'@@init'> = yield take(STORE_ACTION_TYPES.INIT_STORE);
  const maximumContentLength = start.applicationConfig?.maximumContentLength;

  yield onEvery(TYPES.MESSAGE_RESEND, function* ({payload}) {
    const {conversationId, id: transientId} = payload.chatMessage;
    // The screen's own record of the message knows more than the server may.
    const kept: ChatMessage | undefined = yield select(findMessage, conversationId, transientId);
    const chatMessage = kept ?? payload.chatMessage;
    const answer = chatMessage.messagePayload?.attachment;
    if (answer?.type === 'ACCEPT_CO_BROWSE')
      yield* beginCobrowsing({messageId: answer.messageId as MessageId, conversationId});
    yield put({type: TYPES.REMOVE_FAILED_MESSAGE_ID, payload: {transientId, conversationId}});
    if (isSentMessage(chatMessage) && chatMessage.messagePayload?.mediaErrorMap)
      yield* sendFailedFiles(chatMessage);
    else if (chatMessage.attachments) yield* resendMediaMessage({chatMessage, maximumContentLength});
    else yield* resendAnswer(chatMessage);
  });
}

/** Files without which their message went out leave it, and follow in one of their own. */
function* sendFailedFiles(chatMessage: ChatMessage) {
  const {conversationId, sender, messagePayload} = chatMessage;
  const failed = getFailedFiles(chatMessage);
  const message = {
    ...chatMessage,
    messagePayload: {
      ...messagePayload,
      mediaErrorMap: {},
      mediaAttachments: messagePayload?.mediaAttachments?.filter(file => !failed.includes(file)),
    },
  };
  yield put({type: TYPES.MESSAGE_UPDATED, payload: {chatMessage: message, conversationId}});
  yield put(
    chatConnectionActions.sendMedia({attachments: failed.map(getPickedFile), conversationId, sender}),
  );
}

/** A template shows again that it is answered, as when the answer was first sent. */
function* resendAnswer(reply: ChatMessage) {
  const {conversationId, messagePayload} = reply;
  const templateId = messagePayload?.attachment?.messageId as MessageId | undefined;
  const template: ChatMessage | undefined = yield select(findMessage, conversationId, templateId);
  yield* sendAnswer(toAnswer(reply, template), () => sendUserMessage(reply));
}

interface MediaResend {
  chatMessage: ChatMessage;
  maximumContentLength?: number;
}

export function* resendMediaMessage({chatMessage, maximumContentLength}: MediaResend) {
  const {id, conversationId, sender, clientMessageId, messagePayload} = chatMessage;
  // Without a map of its own a copy gets back what is known to have failed.
  const message = {...chatMessage, messagePayload: {...messagePayload, mediaErrorMap: {}}};
  yield put({type: TYPES.MESSAGE_UPDATED, payload: {chatMessage: message, conversationId}});
  yield put(
    chatConnectionActions.sendMedia({
      attachments: chatMessage.attachments as LooseRecord[],
      postback: chatMessage.postback as TemplatePostback | undefined,
      text: messagePayload?.text,
      maximumContentLength,
      conversationId,
      sender,
      transientId: id,
      clientMessageId,
    }),
  );
}
