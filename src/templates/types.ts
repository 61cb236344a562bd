import type {ChatMessage, ChatUser, MessageId, UserId} from '../core/records';
import type {GetUserType} from '../sync/users/userType';
import type {AccessibilitySettings} from '../ui-foundation/a11y/settings';
import type {LanguageDirection} from '../ui-foundation/intl/types';
import type {ChatUiUser} from './frame/transformUser';

/** A message as the list shows it, or the line above the unread messages, which has a `type` and nothing else. */
export interface ListEntry extends ChatMessage {
  _id?: string;
  /** Absent while the server has not confirmed the message. */
  createdAt?: number;
  user?: ChatUiUser;
  type?: string;
}

/** "right" for what the user has written. */
export type MessagePosition = 'left' | 'right';

export type Participants = Readonly<Record<UserId, ChatUser>>;

/** What the whole list knows and every row gets. */
export interface SharedRowProps {
  participants?: Participants;
  loaded?: boolean;
  failedItemIds?: readonly MessageId[];
  /** What went wrong with a message that could not be sent: the request's error, or the kind of the failure. */
  failedItemErrors?: Readonly<Record<MessageId, unknown>>;
  chatUser?: ChatUser;
  disableInput?: boolean;
  isConversationClosed?: boolean;
  locale?: string;
  direction?: LanguageDirection;
}

/** A row with its older and its newer neighbour; an empty record stands for a missing one. */
export interface RowProps extends SharedRowProps {
  currentMessage: ListEntry;
  previousMessage: ListEntry;
  nextMessage: ListEntry;
}

/** What a message's bubble, and everything in it, is drawn from. */
export interface MessageRenderProps extends RowProps {
  position: MessagePosition;
  /** The sender. */
  user: ChatUiUser;
  getUserType: GetUserType;
  renderAvatarOnTop: boolean;
  showUserAvatar: boolean;
  /** The avatar stands beside a neighbour of the same sender, and only its place is kept here. */
  shouldMergeUserAvatar: boolean;
  showTimeStamp: boolean;
  showSenderName: boolean;
  timeStampAlign: string;
  senderNameAlign: string;
  feedbackEnabledOnMessage: boolean;
  lastBotMessageId?: MessageId;
  messageAccessibilityConfig: AccessibilitySettings;
  animateMsgAdditional: boolean;
}
