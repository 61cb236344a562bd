import type {ChatConversation, ChatMessage, ConversationId, MessagePayload} from '../../core/records';
import {asText, compactObject, isPlainRecord, isPresent, recordsIn} from '../../core/utils/objects';
import {ChatMessageFactory} from '../../state/messages/makers';

const asRecord = (value: unknown) => (isPlainRecord(value) ? value : undefined);
const asRecords = (value: unknown) => {
  const records = recordsIn(value);
  return records.length > 0 ? records : undefined;
};
const asQuickReplies = (value: unknown) =>
  isPlainRecord(value) ? compactObject({...value, quickReplies: asRecords(value.quickReplies)}) : undefined;

/** What every screen reads of a message. A field that holds something else is left out. */
const READERS: readonly [field: keyof MessagePayload, read: (value: unknown) => unknown][] = [
  ['text', asText],
  ['textEntities', asRecords],
  ['attachment', asRecord],
  ['mediaAttachments', asRecords],
  ['events', asRecords],
  ['quickReplies', asQuickReplies],
];

function readPayload(payload: unknown): MessagePayload | undefined {
  if (!isPlainRecord(payload)) return undefined;
  const read = READERS.flatMap(([field, as]) => (field in payload ? [[field, as(payload[field])]] : []));
  return compactObject({...payload, ...Object.fromEntries(read)});
}

/** The server's message as the state keeps it. One without content gives nothing. */
export function toReceivedMessage(
  {id, messagePayload, sender, creationTime, clientMessageId}: ChatMessage,
  conversationId: ConversationId | undefined,
): ChatMessage | undefined {
  return ChatMessageFactory.makeSent().makeMessage({
    messageId: asText(id),
    messagePayload: readPayload(messagePayload),
    conversationId,
    sender: asText(sender),
    creationTime,
    clientMessageId,
  });
}

export const toReceivedMessages = (
  messages: readonly ChatMessage[],
  conversationId: ConversationId,
): ChatMessage[] =>
  messages
    .map(message => toReceivedMessage(message, conversationId))
    .filter(message => message !== undefined);

/** The server's conversation without what cannot be read. */
export function toReceivedConversation(conversation: ChatConversation): ChatConversation {
  const {id = '', participants, readStatusList, defaultMessages} = conversation;
  return compactObject({
    ...conversation,
    participants: Array.isArray(participants) ? participants.map(asText).filter(isPresent) : [],
    readStatusList: asRecords(readStatusList),
    defaultMessages: asRecords(defaultMessages) && toReceivedMessages(asRecords(defaultMessages) ?? [], id),
  });
}

export const toReceivedConversations = (conversations: unknown): ChatConversation[] =>
  (asRecords(conversations) ?? []).map(toReceivedConversation);
