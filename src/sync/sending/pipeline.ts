import {call, put, select} from 'redux-saga/effects';
import {chatSession} from '../../core/chatSession';
import {readMessage} from '../../core/recordReaders';
import type {ChatMessage, LooseRecord, MessageId} from '../../core/records';
import {serverClock} from '../../core/rest/serverClock';
import {compactObject} from '../../core/utils/objects';
import {type Outcome, to} from '../../core/utils/to';
import {CONVERSATION_ACTION_TYPES as TYPES} from '../../state/actions/types';
import {getChatConversationPartsById} from '../../state/conversations/chatConversationSelectors';
import {MessageBuilder} from '../../state/messages/messageBuilder';
import {MessagePayload} from '../../state/messages/messagePayload';
import {hasVisibleContent, isSentMessage, isValidChatMessage} from '../../state/messages/predicates';
import type {RootState} from '../../state/rootState';
import type {TemplatePostback} from '../../state/templates/postbackOptions';
import {conversationActions} from '../conversations/actionCreators';
import {conversationService} from '../conversations/conversationService';
import {seedCaches} from './cacheSeeding';
import {drafts} from './drafts';
import {type Turn, takeTurn} from './inTurn';
import {constructChatMessage, type UploadResult} from './uploadResult';

export interface SendOptions {
  uploadedMessages?: readonly UploadResult[];
  /** The entry that stands for the message in the conversation. */
  transientId?: MessageId;
  /** What a media message is sent from; kept so that it can be sent again. */
  attachments?: LooseRecord[];
  postback?: TemplatePostback;
  /** Taken before there was anything to post. */
  turn?: Turn;
}

export const addPrivateFieldInChatMessage = ({
  chatMessage,
  chatMessagePrivate,
}: {
  chatMessage: ChatMessage;
  chatMessagePrivate?: unknown;
}): ChatMessage => ({...chatMessage, __private: chatMessagePrivate});

/** Shows a message as being sent, if there is anything to see in it. */
export function* pushOutgoingMessage(chatMessage: ChatMessage) {
  if (isValidChatMessage(chatMessage) && hasVisibleContent(chatMessage))
    yield put(conversationActions.pushOutgoingMessage(chatMessage));
}

/** A message's own fields, and nothing that only this device knows of it. */
function toPostedMessage(chatMessage: ChatMessage): ChatMessage {
  const {id, ...message} = new MessageBuilder(chatMessage).build();
  const {mediaErrorMap, ...messagePayload} = message.messagePayload ?? {};
  return {...message, messagePayload, ...(isSentMessage(chatMessage) && {id})};
}

/** The server's copy. What it lacks stays as it was sent. */
function toConfirmedMessage(sent: ChatMessage, reply: ChatMessage): ChatMessage {
  const {messagePayload, ...fields} = compactObject(reply);
  return {
    ...toPostedMessage(sent),
    creationTime: serverClock.now(),
    ...fields,
    messagePayload: MessagePayload.isEmpty(messagePayload)
      ? toPostedMessage(sent).messagePayload
      : messagePayload,
  };
}

/** An answer without a message, such as the page of a network that wants a login first, confirms nothing. */
async function postMessage(chatMessage: ChatMessage): Promise<ChatMessage | undefined> {
  const reply = readMessage(await conversationService.sendConversationMessage(toPostedMessage(chatMessage)));
  if (isValidChatMessage(chatMessage) && !reply?.id)
    throw new Error('The server has not confirmed a message');
  return reply;
}

/** On a bad line the inbox brings a message while the answer to it gets lost. */
export const hasArrived = (
  state: RootState,
  {conversationId, clientMessageId}: Pick<ChatMessage, 'conversationId' | 'clientMessageId'>,
): boolean =>
  getChatConversationPartsById(state, conversationId)?.messages.items.some(
    item => clientMessageId && item.clientMessageId === clientMessageId && isSentMessage(item),
  ) ?? false;

function makeFailedCopy(chatMessage: ChatMessage, options: SendOptions): ChatMessage {
  const {uploadedMessages, transientId: id, attachments, postback} = options;
  return uploadedMessages
    ? constructChatMessage({...chatMessage, id, attachments, postback}, uploadedMessages, true)
    : addPrivateFieldInChatMessage({
        chatMessage: new MessageBuilder(chatMessage).build(),
        chatMessagePrivate: chatMessage.__private,
      });
}

/** Marks a message as failed, with all that is needed to send it again. */
export function* markMessageFailed(chatMessage: ChatMessage, error: unknown, options: SendOptions) {
  const {conversationId, messagePayload} = chatMessage;
  const failedCopy = makeFailedCopy(chatMessage, options);
  yield put({type: TYPES.MESSAGE_UPDATED, payload: {chatMessage: failedCopy, conversationId}});
  yield put({
    type: TYPES.MESSAGE_SEND_FAILURE,
    payload: {
      conversationId,
      transientId: options.transientId,
      postbackParentMessageId: messagePayload?.attachment?.messageId,
      error,
    },
  });
}

/**
 * Posts a message, and swaps its entry for the server's copy or marks it failed. A failure is thrown on to the caller.
 * An answer to a session that has ended counts for nothing.
 */
export function* sendUserMessage(chatMessage: ChatMessage, sendOptions: SendOptions = {}) {
  const options = {...sendOptions, transientId: sendOptions.transientId ?? chatMessage.id};
  const {uploadedMessages = [], transientId, turn = takeTurn(chatMessage.conversationId)} = options;
  const session = chatSession.get();

  const post = async () => (session.isOver ? chatMessage : postMessage(chatMessage));
  const [reply, error]: Outcome<ChatMessage | undefined> = yield call(to, turn(post));
  if (session.isOver) return;
  const isThere: boolean = yield select(hasArrived, chatMessage);
  if (error && !isThere) {
    yield* markMessageFailed(chatMessage, error, options);
    throw error;
  }

  const {attachment} = chatMessage.messagePayload ?? {};
  const questionId = attachment?.messageId as MessageId | undefined;
  drafts.note('ANSWERED', {messageId: attachment && (questionId ?? chatMessage.conversationId)});
  if (!reply || !isValidChatMessage(reply)) return;
  yield call(seedCaches, reply, uploadedMessages);
  if (session.isOver) return;
  yield put({
    type: TYPES.MESSAGE_SEND_SUCCESS,
    payload: {
      chatMessage: constructChatMessage(toConfirmedMessage(chatMessage, reply), uploadedMessages),
      conversationId: chatMessage.conversationId,
      transientId,
    },
  });
}
