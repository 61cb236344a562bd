import type {ChatConversation, ChatMessage, ConversationId, MessageId} from '../../core/records';

interface Progress {
  /** The time of the last message that the server's own count includes. */
  countedUntil: number;
  /** The time of the last message that the user has read here. */
  readUntil: number;
  /** The others. */
  later: readonly ChatMessage[];
}

const progress = new Map<ConversationId, Progress>();

const progressOf = (id: ConversationId): Progress =>
  progress.get(id) ?? {countedUntil: 0, readUntil: 0, later: []};

const timeOf = ({creationTime = Infinity}: ChatMessage): number => creationTime;

/**
 * The list of conversations brings the server's unread counts, and is older than what happens while it loads: messages
 * come, and the user reads. After a time away it is the other way round, and events bring what was counted before.
 */
export const unreadMessages = {
  /** Answers whether the message is still to be counted. */
  add(id: ConversationId, message: ChatMessage): boolean {
    const known = progressOf(id);
    if (timeOf(message) <= Math.max(known.countedUntil, known.readUntil)) return false;
    progress.set(id, {...known, later: [...known.later, message]});
    return true;
  },

  /** For a message that was withdrawn. */
  forget(id: ConversationId, messageId: MessageId): void {
    const known = progressOf(id);
    progress.set(id, {...known, later: known.later.filter(message => message.id !== messageId)});
  },

  isRead: (id: ConversationId, message: ChatMessage): boolean => timeOf(message) <= progressOf(id).readUntil,

  /** Whether nothing that was written later is counted by now. */
  isNewest(id: ConversationId, message: ChatMessage): boolean {
    const {countedUntil, later} = progressOf(id);
    return [countedUntil, ...later.map(timeOf)].every(time => time <= timeOf(message));
  },

  /** Whether the user has read what stands before the message, and not the message itself. */
  followsRead: (id: ConversationId, message: ChatMessage): boolean =>
    progressOf(id).readUntil > 0 && !unreadMessages.isRead(id, message),

  markRead(id: ConversationId, last: ChatMessage | undefined): void {
    const known = progressOf(id);
    const readUntil = last?.creationTime ?? known.readUntil;
    // What the server has counted beyond that is still to come.
    const later = known.later.filter(message => timeOf(message) > readUntil);
    progress.set(id, {countedUntil: Math.min(known.countedUntil, readUntil), readUntil, later});
  },

  /** What is unread, with the count that the server has just given. */
  count(id: ConversationId, {lastMessage}: ChatConversation, serverCount: number): number {
    const known = progressOf(id);
    const countedUntil = lastMessage?.creationTime ?? 0;
    const uncounted = known.later.filter(message => timeOf(message) > countedUntil);
    const isRead = serverCount === 0 || (known.readUntil > 0 && countedUntil <= known.readUntil);
    // The user can have read it on another device.
    const readUntil = isRead ? Math.max(known.readUntil, countedUntil) : known.readUntil;
    progress.set(id, {countedUntil, readUntil, later: uncounted});
    return (isRead ? 0 : serverCount) + uncounted.length;
  },

  clear: (): void => progress.clear(),
};
