import type {ChatConversation, ChatMessage, ConversationId} from '../../core/records';

interface Progress {
  /** The time of the last message that the server's own count includes. */
  countedUntil: number;
  /** The time of the last message that the user has read here. */
  readUntil: number;
  /** When the others came. */
  later: readonly number[];
}

const progress = new Map<ConversationId, Progress>();

const progressOf = (id: ConversationId): Progress =>
  progress.get(id) ?? {countedUntil: 0, readUntil: 0, later: []};

/**
 * The list of conversations brings the server's unread counts, and is older than what happens while it loads: messages
 * come, and the user reads. After a time away it is the other way round, and events bring what was counted before.
 */
export const unreadMessages = {
  /** Answers whether the message is still to be counted. */
  add(id: ConversationId, {creationTime = Infinity}: ChatMessage): boolean {
    const known = progressOf(id);
    if (creationTime <= Math.max(known.countedUntil, known.readUntil)) return false;
    progress.set(id, {...known, later: [...known.later, creationTime]});
    return true;
  },

  isRead: (id: ConversationId, {creationTime = Infinity}: ChatMessage): boolean =>
    creationTime <= progressOf(id).readUntil,

  /** Whether the user has read what stands before the message, and not the message itself. */
  followsRead: (id: ConversationId, message: ChatMessage): boolean =>
    progressOf(id).readUntil > 0 && !unreadMessages.isRead(id, message),

  markRead(id: ConversationId, last: ChatMessage | undefined): void {
    const known = progressOf(id);
    const readUntil = last?.creationTime ?? known.readUntil;
    // What the server has counted beyond that is still to come.
    progress.set(id, {countedUntil: Math.min(known.countedUntil, readUntil), readUntil, later: []});
  },

  /** What is unread, with the count that the server has just given. */
  count(id: ConversationId, {lastMessage}: ChatConversation, serverCount: number): number {
    const known = progressOf(id);
    const countedUntil = lastMessage?.creationTime ?? 0;
    const uncounted = known.later.filter(time => time > countedUntil);
    const isRead = serverCount === 0 || (known.readUntil > 0 && countedUntil <= known.readUntil);
    // The user can have read it on another device.
    const readUntil = isRead ? Math.max(known.readUntil, countedUntil) : known.readUntil;
    progress.set(id, {countedUntil, readUntil, later: uncounted});
    return (isRead ? 0 : serverCount) + uncounted.length;
  },

  clear: (): void => progress.clear(),
};
