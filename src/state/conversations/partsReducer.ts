/*
 * Keeps a message list for each conversation in step with the store's actions. For each action,
 * one function names the lists it concerns; the reducer then runs the message reducer on those
 * alone and merges the ones that changed. When none did, the same parts object comes back, so
 * selectors memoized on it need not recompute.
 */
import type {ChatConversation, ConversationId, StoreAction} from '../../core/records';
import type {ChatAction} from '../actions/payloads';
import {
  CHAT_ACTION_TYPES,
  CONNECTION_TYPES,
  NATIVE_ACTION_TYPES,
  STORE_ACTION_TYPES,
  CONVERSATION_ACTION_TYPES as TYPES,
} from '../actions/types';
import {NEW_CONVERSATION_ID} from '../messages/reservedIds';
import {ownValue} from '../ownValue';
import type {ConversationMessagesState} from './messageList';
import {conversationMessagesReducer} from './messagesReducer';

export interface ConversationPart {
  messages: ConversationMessagesState;
}

export type ConversationParts = Readonly<Record<ConversationId, ConversationPart>>;

/** Which message lists an action reaches. Any action that names a conversation begins its list. */
function concernedIds(parts: ConversationParts, action: StoreAction): (ConversationId | undefined)[] {
  const {type, payload} = action as ChatAction;
  // Gives only the ids that have no list yet, so that a conversation loaded again does not put its
  // held messages through the reducer.
  const withoutList = (conversations: readonly ChatConversation[]) =>
    conversations.map(({id}) => id).filter(id => !ownValue(parts, id));
  switch (type) {
    case STORE_ACTION_TYPES.INIT_STORE:
      return [NEW_CONVERSATION_ID];
    case TYPES.NEW_CONVERSATION_INITIATED:
      return [payload.conversationResponse.id];
    // One that is known keeps its list.
    case TYPES.EXISTING_CASE_ADDED:
      return withoutList([payload.conversationResponse]);
    case TYPES.COLLECTION_LOADED:
      return withoutList(payload.conversationResponse.results ?? []);
    case CHAT_ACTION_TYPES.CONNECTION_STATUS:
      return payload.status === CONNECTION_TYPES.DISCONNECTED ? Object.keys(parts) : [];
    case TYPES.CONVERSATIONS_UPDATED:
      return Object.keys(parts);
    case TYPES.MESSAGE_UPDATED:
      // An update for a conversation without a list is dropped here; the default case would begin
      // a list for it.
      return ownValue(parts, payload.conversationId) ? [payload.conversationId] : [];
    case NATIVE_ACTION_TYPES.START_AUTH_TRANSITION:
    case NATIVE_ACTION_TYPES.RESET_AUTH_TRANSITION:
      return [];
    default:
      return [(payload as {conversationId?: ConversationId} | undefined)?.conversationId];
  }
}

export function conversationPartsReducer(
  parts: ConversationParts = {},
  action: StoreAction,
): ConversationParts {
  const changed = concernedIds(parts, action).flatMap(id => {
    if (!id) return [];
    const messages = ownValue(parts, id)?.messages;
    const reduced = conversationMessagesReducer(messages, action);
    // Change is told by reference, so the message reducer has to return the very list it was given
    // when nothing happened. An unknown id passes in undefined, and whatever list comes back
    // begins its part. The part is rebuilt from `messages` alone: a field added to
    // `ConversationPart` would be lost here unless it is carried over.
    return reduced === messages ? [] : [[id, {messages: reduced}]];
  });
  return changed.length > 0 ? {...parts, ...Object.fromEntries(changed)} : parts;
}
