/*
 * Maps each action to a change of one conversation's messages, and offers selectors that read the
 * result. The reducer itself holds little logic: it unpacks the payload and passes it to the list
 * functions, which keep the order of items, the paging cursors and what is set aside in step. Some
 * actions start a new list and so drop failures, cursors and errors; the others build on the state
 * they are given.
 */
import type {MessageId, StoreAction, UserId} from '../../core/records';
import type {ChatAction} from '../actions/payloads';
import {
  CHAT_ACTION_TYPES,
  CONNECTION_TYPES,
  STORE_ACTION_TYPES,
  CONVERSATION_ACTION_TYPES as TYPES,
} from '../actions/types';
import {
  addFailedMessageId,
  addNewMessagesToConversation,
  type ConversationMessagesState,
  confirmMessage,
  getConversationInitialState,
  getIncomingMessageForUser,
  mergeConversationMessages,
  receiveMessage,
  removeAllIncomingMessages,
  removeFailedMessageId,
  removeIncomingMessage,
  removeSentMessage,
  startTyping,
  updateMessagesInConversation,
} from './messageList';

type State = ConversationMessagesState;

/** A list that an action has named before anything was loaded into it. */
export const INITIAL_STATE: State = {
  ...getConversationInitialState({loading: true}),
  error: {},
  cursorInfo: {beforeCursor: '', afterCursor: ''},
};

/** The messages of one conversation. */
export function conversationMessagesReducer(state: State = INITIAL_STATE, action: StoreAction): State {
  // The cast lets the switch narrow `payload` by `type`; nothing is checked at run time.
  const {type, payload} = action as ChatAction;
  switch (type) {
    case STORE_ACTION_TYPES.INIT_STORE:
      return getConversationInitialState({loading: true});
    // Only `hasInitialItems` decides whether the list counts as loaded. Messages passed without it
    // are shown while loading goes on.
    case TYPES.NEW_CONVERSATION_ADD: {
      const hasInitialItems = Boolean(payload.hasInitialItems);
      return getConversationInitialState({
        items: payload.messages,
        hasInitialItems,
        loaded: hasInitialItems,
        loading: !hasInitialItems,
      });
    }
    // Whatever was listed is dropped, and the new list is neither loaded nor loading.
    case TYPES.EXISTING_CONVERSATION_ADD:
    case TYPES.EXISTING_CASE_ADD:
    case TYPES.EXISTING_CASE_ADDED:
    case TYPES.COLLECTION_LOADED:
      return getConversationInitialState();
    case TYPES.NEW_CONVERSATION_INITIATED: {
      const items = payload.conversationResponse.defaultMessages ?? [];
      // The bot's greeting can be here before the answer that announces the conversation.
      return addNewMessagesToConversation(getConversationInitialState({items, loaded: true}), state.items);
    }

    // It goes after the messages already being sent but before the typing placeholders.
    case TYPES.MESSAGE_SEND_TRANSIENT:
      return addNewMessagesToConversation(state, [payload.chatMessage]);
    case TYPES.MESSAGE_SEND_SUCCESS:
      return confirmMessage(state, payload.transientId, payload.chatMessage);
    // The message stays in the list. Its recorded id is what `getUnfailedItems` filters by and
    // what lets a late server copy replace it.
    case TYPES.MESSAGE_SEND_FAILURE:
      return addFailedMessageId(state, payload.transientId, payload.error);
    // Only the failure mark goes, not the message.
    case TYPES.REMOVE_FAILED_MESSAGE_ID:
      return removeFailedMessageId(state, payload.transientId);
    case TYPES.MESSAGE_RECEIVED:
      return receiveMessage(state, payload.chatMessage, payload.alternateUserIds ?? []);
    // A sent message that is not in the list yet is set aside, so that its change is not lost when
    // an older copy arrives.
    case TYPES.MESSAGE_UPDATED:
      return updateMessagesInConversation(state, [payload.chatMessage]);
    // The cursors follow: when the first of a (10) and b (20) goes, older pages are asked for from
    // `B_20_b`.
    case TYPES.MESSAGE_REMOVED:
      return removeSentMessage(state, payload.chatMessageId);

    case TYPES.CONVERSATION_LOAD:
      return {...state, loading: true};
    // The items and `loaded` stay, so a failed page does not hide what is already there.
    case TYPES.CONVERSATION_LOAD_FAILED:
      return {...state, loading: false, error: payload.error};
    // The mark lasts until a page without a cursor is merged; pages loaded with a cursor keep it.
    case TYPES.NEWEST_MESSAGES_MISSED:
      return {...state, lacksNewest: true};
    case TYPES.CONVERSATION_LOADED:
      return mergeConversationMessages(state, payload.conversationMessagesResponse, payload.cursor);

    case TYPES.AGENT_START_TYPING:
      return startTyping(state, payload);
    case TYPES.AGENT_STOP_TYPING:
      return removeIncomingMessage(state, payload.userId);
    // Placeholders otherwise go only with a stop event or a message, and would stand on if neither
    // came.
    case CHAT_ACTION_TYPES.CONNECTION_STATUS:
      return payload.status === CONNECTION_TYPES.DISCONNECTED ? removeAllIncomingMessages(state) : state;
    case TYPES.CONVERSATIONS_UPDATED:
      return payload.closed ? removeAllIncomingMessages(state) : state;
    // Returning the same object tells callers that nothing changed.
    default:
      return state;
  }
}

/**
 * The selectors that accept an undefined state return undefined for a conversation without a list.
 */
export const getConversationMessageItems = (state: State | undefined) => state?.items;
export const getConversationMessageCursor = (state: State | undefined) => state?.cursorInfo;
export const getConversationMessagesError = (state: State | undefined) => state?.error;
export const hasConversationInitialMessageItems = (state: State | undefined) => state?.hasInitialItems;
export const areConversationMessageItemsLoaded = (state: State | undefined) => state?.loaded;
export const getConversationMessageItem = (state: State | undefined, messageId: MessageId | undefined) =>
  state?.items.find(({id}) => id === messageId);
export const getIncomingConversationMessageItem = (state: State, userId: UserId) =>
  getIncomingMessageForUser(state, userId);
