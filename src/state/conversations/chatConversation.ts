/*
 * Reads single fields of a conversation, and builds a conversation locally when there is none from
 * the server. The getters accept undefined and pass it on, so a caller can hand over the result of
 * a lookup unchecked. What the builder returns has no unread messages and an empty read status
 * list, and the conversations reducer stores it under its id.
 */
import type {ChatConversation, ConversationId, LooseRecord, UserId} from '../../core/records';

type Conversation = ChatConversation | undefined;

export const getDisclaimerCard = (conversation: Conversation) => conversation?.disclaimerCard;
/**
 * Undefined rather than false for an unknown conversation, so a negated check takes that one for
 * open.
 */
export const isClosed = (conversation: Conversation) => conversation?.closed;
export const isDeleted = (conversation: Conversation) => conversation?.deleted;
export const getLastInteractionTime = (conversation: Conversation) => conversation?.lastInteractionTime;
export const getLastMessageId = (conversation: Conversation) => conversation?.lastMessageId;
export const getLastMessage = (conversation: Conversation) => conversation?.lastMessage;
export const getParticipants = (conversation: Conversation) => conversation?.participants;
export const isVideoCallEnabled = (conversation: Conversation) => conversation?.videoCallEnabled;
export const isAudioCallEnabled = (conversation: Conversation) => conversation?.audioCallEnabled;
/**
 * The conversation's own count, undefined if unknown. The count of one user comes from the read
 * status list, through `getConversationUnreadCount`.
 */
export const getUnreadCount = (conversation: Conversation) => conversation?.unreadCount;
export const getStartedByContext = (conversation: Conversation) => conversation?.startedByContext;
export const getReadStatusList = (conversation: Conversation) => conversation?.readStatusList;
export const getWorkQueueAssigned = (conversation: Conversation) => conversation?.workQueueAssigned;
export const getCaseNumber = (conversation: Conversation) => conversation?.caseNumber;

/** A conversation that the server does not know yet, or has not told us about. */
export const createLocalConversationEntity = (
  id: ConversationId,
  participants: UserId[],
  startedByContext: LooseRecord = {},
  createCase?: boolean,
  additional?: LooseRecord,
): ChatConversation => ({
  id,
  appId: '',
  conversationType: '',
  participants,
  readStatusList: [],
  unreadCount: 0,
  startedByContext,
  createCase,
  additional,
});
