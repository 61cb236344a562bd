/*
 * Converts messages and conversations from the server into the form the state keeps, one by one or
 * as a list, dropping messages that yield nothing.
 */
import type {ChatConversation, ChatMessage, ConversationId} from '../../core/records';
import {ChatMessageFactory} from '../../state/messages/makers';

/** The server's message as the state keeps it. One without content, or that was withdrawn, gives nothing. */
export function toReceivedMessage(
  {id, messagePayload, sender, creationTime, clientMessageId, deleted}: ChatMessage,
  conversationId: ConversationId | undefined,
): ChatMessage | undefined {
  // Checked first, because a withdrawn message may still carry content and would otherwise be
  // built like any other.
  if (deleted) return undefined;
  return ChatMessageFactory.makeSent().makeMessage({
    messageId: id,
    messagePayload,
    conversationId,
    sender,
    creationTime,
    clientMessageId,
  });
}

/**
 * The result can be shorter than the input, so positions in the two lists need not match.
 */
export const toReceivedMessages = (
  messages: readonly ChatMessage[],
  conversationId: ConversationId = '',
): ChatMessage[] =>
  messages
    .map(message => toReceivedMessage(message, conversationId))
    .filter(message => message !== undefined);

/**
 * Missing participants become an empty list, whereas missing defaultMessages add no key at all.
 */
export const toReceivedConversation = (conversation: ChatConversation): ChatConversation => ({
  ...conversation,
  participants: conversation.participants ?? [],
  ...(conversation.defaultMessages && {
    defaultMessages: toReceivedMessages(conversation.defaultMessages, conversation.id),
  }),
});
