import {weakMapMemoize} from 'reselect';
import type {ChatMessage, ChatUser} from '../../core/records';
import {canBeUnread, hasVisibleContent, isIncomingMessage} from '../../state/messages/predicates';
import {ownValue} from '../../state/ownValue';
import {isEventSupported} from '../../sync/events/supportRules';
import {transformUser} from '../../templates/frame/transformUser';
import type {ListEntry, Participants} from '../../templates/types';

export const UNREAD_MESSAGE_DIVIDER = 'UNREAD_MESSAGE_DIVIDER';

export const isUnreadDivider = (entry: ListEntry | undefined): boolean =>
  entry?.type === UNREAD_MESSAGE_DIVIDER;

const DIVIDER: ListEntry = {type: UNREAD_MESSAGE_DIVIDER};

/** Which kinds of events the brand shows in a conversation, and how. */
export type EventMessagesConfig = Readonly<Record<string, unknown>>;

const entries = new WeakMap<ChatMessage, {sender: ChatUser | undefined; entry: ListEntry}>();

/** The same message from the same sender gives the same entry, so that its row needn't be drawn again. */
export function transformMessage(message: ChatMessage = {}, participants?: Participants): ListEntry {
  const sender = ownValue(participants, message.sender);
  const known = entries.get(message);
  if (known && known.sender === sender) return known.entry;
  const entry: ListEntry = {
    ...message,
    _id: message.clientMessageId || message.id,
    createdAt: message.creationTime,
    user: transformUser(sender),
  };
  entries.set(message, {sender, entry});
  return entry;
}

/** The newest one that somebody has finished; typing placeholders always stand below it. */
export const getNewestMessage = (messages: readonly ChatMessage[]): ChatMessage | undefined =>
  messages.findLast(message => !isIncomingMessage(message));

export function isShown(message: ChatMessage, eventMessagesConfig: EventMessagesConfig | undefined): boolean {
  const {messagePayload: payload} = message;
  if (!payload) return true;
  if (payload.events && !payload.events.some(({type}) => ownValue(eventMessagesConfig, type))) return false;
  return hasVisibleContent(message) || Boolean(payload.events?.some(isEventSupported));
}

/** Where the divider stands: above as many of the newest messages that can be unread. */
function dividerIndex(newestFirst: readonly ListEntry[], unreadCount: number): number {
  let counted = 0;
  const index = newestFirst.findIndex(entry => {
    if (counted === unreadCount) return true;
    if (canBeUnread(entry)) counted += 1;
    return false;
  });
  return index < 0 ? newestFirst.length : index;
}

/**
 * What the message list shows, the newest first. The same arguments give the same list. `unreadCount` is the number
 * of messages below the unread divider; without one there is no divider.
 */
export const transformMessages = weakMapMemoize(
  (
    messages: readonly ChatMessage[],
    participants: Participants | undefined,
    unreadCount?: number,
    eventMessagesConfig?: EventMessagesConfig,
  ): readonly ListEntry[] => {
    const list = messages
      .filter(message => isShown(message, eventMessagesConfig))
      .map(message => transformMessage(message, participants))
      .reverse();
    if (unreadCount && unreadCount > 0) list.splice(dividerIndex(list, unreadCount), 0, DIVIDER);
    return list;
  },
);
