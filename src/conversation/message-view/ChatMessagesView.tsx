import type {ChatMessage, ChatUser, ConversationId, LooseRecord, MessageId} from '../../state/records';
import type {GetUserType} from '../../sync/users/userType';
import type {Participants} from './types';

/** What the conversation's container hands to the view. */
export interface ChatMessagesViewProps {
  conversationId: ConversationId;
  /** The oldest first. */
  items?: readonly ChatMessage[];
  hasMore?: boolean;
  loaded?: boolean;
  failedItemIds?: readonly MessageId[];
  failedItemErrors?: Readonly<Record<MessageId, unknown>>;
  participants?: Participants;
  chatUser?: ChatUser;
  isConversationClosed?: boolean;
  isWorkQueueAssigned?: boolean;
  /** The user may not write. */
  disableInput?: boolean;
  disableQuickReplies?: boolean;
  conversationUnreadCount?: number;
  /** How many messages stand below the unread divider. */
  unreadMessagesDividerOffset?: number;
  getUserType: GetUserType;

  loadPreviousMessages: () => void;
  setUnreadMessagesDividerOffset: (count: number | undefined) => void;
  /** Both take a delay in milliseconds; without one they act at once. */
  removeUnreadMessagesDivider: (delay?: number) => void;
  markNotificationRead: (delay?: number) => void;

  sendText: (message: {
    conversationId: ConversationId;
    text?: string;
    sender?: string;
    maskingDetails?: LooseRecord;
  }) => unknown;
  sendUserTypingEvent: (isTyping: boolean, conversationId: ConversationId) => unknown;
  reSendMessage: (conversationId: ConversationId, message: ChatMessage) => unknown;
  removeMessage: (conversationId: ConversationId, messageId: MessageId) => unknown;
}

export function ChatMessagesView(_props: ChatMessagesViewProps) {
  return null;
}
