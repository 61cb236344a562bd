/*
 * Finds an account's conversations and messages, changes them in place, counts what is unread and
 * cuts the messages into pages. The lookups give the stored objects themselves or throw a
 * not-found error, so whatever is changed on a result is changed in the account. Storing and
 * announcing are separate steps: addMessage and the two update functions change the state first
 * and then announce it, while storeMessage and markRead tell nobody. Unread counts and pages both
 * rest on the messages standing in the order in which storeMessage appends them.
 */
import type {ChatConversation, ChatMessage, LooseRecord, MessagePayload} from '../../../src/core/records';
import {badRequest, notFound} from '../http/exchange';
import type {Account} from './accounts';
import {nextId} from './ids';
import {announce} from './inbox';
import type {World} from './world';

export interface StoredMessage extends ChatMessage {
  id: string;
  conversationId: string;
  sender: string;
  creationTime: number;
  messagePayload: MessagePayload;
}

export interface Conversation {
  id: string;
  participants: string[];
  /** Oldest first. */
  messages: StoredMessage[];
  /** How many messages at the end the user has not seen. */
  unread: number;
  closed: boolean;
  deleted: boolean;
  caseId?: string;
  caseNumber?: number;
  /** The agent who has taken it over from the bot. */
  agentId?: string;
  /** Since when it has been waiting for an agent. */
  queuedAt?: number;
  disclaimerCard?: ChatConversation['disclaimerCard'];
  context?: LooseRecord;
}

const CASE_ID_PREFIX = 'CASE_';

export function makeConversation(fields: Partial<Conversation> & {participants: string[]}): Conversation {
  // The given fields come last, so they win over every default, the fresh id included.
  return {id: nextId(), messages: [], unread: 0, closed: false, deleted: false, ...fields};
}

/** By its id, or by "CASE_" and the id of its case. */
export function requireConversation(account: Account, id: unknown): Conversation {
  // "CASE_17" looks for the conversation whose caseId is "17"; anything else is taken as a
  // conversation id. A missing id becomes the text "undefined" and normally ends in the not-found
  // error below.
  const found =
    typeof id === 'string' && id.startsWith(CASE_ID_PREFIX)
      ? findByCase(account, id.slice(CASE_ID_PREFIX.length))
      : account.conversations.get(String(id));
  // findByCase does not look at the deleted flag, so this check has to cover both ways of
  // searching.
  if (!found || found.deleted) throw notFound('This user has no such conversation');
  return found;
}

export function findByCase(account: Account, caseId: string): Conversation | undefined {
  return [...account.conversations.values()].find(conversation => conversation.caseId === caseId);
}

/** The one in which something was said last. */
export function latestConversation(
  account: Account,
  isMeant: (conversation: Conversation) => boolean = () => true,
) {
  // A conversation without messages counts as time 0 and so comes after all that have some. Among
  // equals the sort is stable and the one added to the account first wins.
  const lastTime = ({messages}: Conversation) => messages.at(-1)?.creationTime ?? 0;
  const [latest] = [...account.conversations.values()]
    .filter(conversation => !conversation.deleted && isMeant(conversation))
    .toSorted((one, other) => lastTime(other) - lastTime(one));
  if (!latest) throw notFound('This user has no such conversation');
  return latest;
}

export function requireMessage(account: Account, messageId: unknown) {
  // Messages are not indexed by id, so this walks through the conversations until one holds it.
  // The conversation is returned too, since callers such as markRead need both.
  for (const conversation of account.conversations.values()) {
    const message = conversation.messages.find(({id}) => id === messageId);
    if (message) return {conversation, message};
  }
  throw notFound('This user has no such message');
}

export function countOpen(account: Account): number {
  return [...account.conversations.values()].filter(({closed, deleted}) => !closed && !deleted).length;
}

/** The conversation as the client gets it. */
export function conversationRecord(account: Account, conversation: Conversation): ChatConversation {
  const lastMessage = conversation.messages.at(-1);
  return {
    id: conversation.id,
    conversationType: 'LIVE_CHAT',
    participants: conversation.participants,
    lastMessage,
    lastMessageId: lastMessage?.id,
    lastInteractionTime: lastMessage?.creationTime,
    unreadCount: conversation.unread,
    readStatusList: [{userId: account.user.userId, unreadCount: conversation.unread}],
    closed: conversation.closed,
    deleted: conversation.deleted,
    caseId: conversation.caseId,
    caseNumber: conversation.caseNumber,
    agentAssigned: Boolean(conversation.agentId),
    workQueueAssigned: Boolean(conversation.queuedAt),
    disclaimerCard: conversation.disclaimerCard,
    startedByContext: conversation.context,
  };
}

export interface NewMessage {
  sender: string;
  messagePayload: MessagePayload;
  clientMessageId?: string;
  inReplyToChatMessageId?: string;
}

/** Keeps the message without a word to anyone. */
export function storeMessage(
  account: Account,
  conversation: Conversation,
  {sender, messagePayload, clientMessageId, inReplyToChatMessageId}: NewMessage,
): StoredMessage {
  // The creation time is at least one millisecond after the previous message's, even if the clock
  // stands still or goes back: after a message at 5000, one stored at 5000 gets 5001. Times
  // therefore rise strictly within a conversation.
  const message: StoredMessage = {
    id: nextId(),
    conversationId: conversation.id,
    clientMessageId,
    sender,
    creationTime: Math.max(Date.now(), (conversation.messages.at(-1)?.creationTime ?? 0) + 1),
    messagePayload,
    inReplyToChatMessageId,
  };
  conversation.messages.push(message);
  // Whoever writes for the first time joins the participants, so an agent or bot need not be added
  // beforehand.
  if (!conversation.participants.includes(sender)) conversation.participants.push(sender);
  // Writing counts as having read everything before it. Messages of others raise the count, except
  // those that carry events.
  if (sender === account.user.userId) conversation.unread = 0;
  else if (isSaid(message)) conversation.unread += 1;
  return message;
}

/** Notes about the conversation itself are nothing that one has to read. */
const isSaid = ({messagePayload}: StoredMessage) => !messagePayload.events;

export function markRead(conversation: Conversation, message: StoredMessage): void {
  // Only what comes after the message can still be unread, and the smaller number wins, so reading
  // never raises the count. With five plain messages and three unread, marking the fourth leaves
  // one, and marking the first leaves three. The message must be the stored object itself, because
  // indexOf compares by identity.
  const later = conversation.messages.slice(conversation.messages.indexOf(message) + 1);
  conversation.unread = Math.min(conversation.unread, later.filter(isSaid).length);
}

/** Keeps the message and tells all of the user's devices. */
export function addMessage(
  world: World,
  account: Account,
  conversation: Conversation,
  newMessage: NewMessage,
): StoredMessage {
  // It has to be stored first, as the announcement needs the id and time given there.
  const message = storeMessage(account, conversation, newMessage);
  announce(world, account, conversation.id, message.sender, {
    type: 'NEW_MESSAGE',
    messageId: message.id,
    chatMessage: fitsIntoEvent(message) ? message : undefined,
  });
  return message;
}

/** A long message is announced by its id alone; the client then asks for it. */
const fitsIntoEvent = (message: StoredMessage) => JSON.stringify(message).length < 1500;

/** Changes the message's attachment or payload and tells the devices to fetch it anew. */
export function updateMessage(
  world: World,
  account: Account,
  message: StoredMessage,
  changes: {payload?: Partial<MessagePayload>; attachment?: LooseRecord},
): void {
  // The old payload is kept at hand because the attachment is merged with the old one, not with
  // one from changes.payload. Both merges are shallow and make new objects, so the old payload
  // stays as it was.
  const {messagePayload} = message;
  message.messagePayload = {...messagePayload, ...changes.payload};
  if (changes.attachment) {
    message.messagePayload.attachment = {...messagePayload.attachment, ...changes.attachment};
  }
  announce(world, account, message.conversationId, message.sender, {
    type: 'MESSAGE_UPDATED',
    messageId: message.id,
  });
}

export function updateConversation(
  world: World,
  account: Account,
  conversation: Conversation,
  sender: string,
  changes: Partial<Pick<Conversation, 'closed' | 'deleted' | 'caseId' | 'caseNumber'>>,
): void {
  // Only the named fields change, and the same ones go out with the event, so devices can apply
  // them without asking again.
  Object.assign(conversation, changes);
  announce(world, account, conversation.id, sender, {type: 'CONVERSATION_UPDATED', ...changes});
}

/** One page of messages beside the cursor's message, or the newest page. */
export function pageOfMessages(conversation: Conversation, size: number, cursor: string) {
  const {messages} = conversation;
  // Of 25 messages with a size of 10, this gives those at 15 to 24, and hasMore is true since
  // older ones remain.
  if (!cursor) return page(Math.max(0, messages.length - size), messages.length);

  // A cursor reads direction, time and message id, joined by underscores; ids from nextId are
  // hexadecimal and contain none.
  const [direction, time, messageId] = cursor.split('_');
  const boundary = messages.findIndex(
    ({id, creationTime}) => id === messageId && creationTime === Number(time),
  );
  if (boundary < 0) throw badRequest('The cursor names no message of this conversation');
  // "A" pages towards newer messages, any other direction towards older ones, and the cursor's own
  // message is left out. With 25 messages, size 10 and the cursor at index 10, "A" gives 11 to 20
  // with more to come, the other way 0 to 9 with nothing left. hasMore is overridden for "A"
  // because page looks only at the older side.
  return direction === 'A'
    ? {...page(boundary + 1, boundary + 1 + size), hasMore: boundary + 1 + size < messages.length}
    : page(Math.max(0, boundary - size), boundary);

  function page(start: number, end: number) {
    return {results: messages.slice(start, end), hasMore: start > 0};
  }
}
