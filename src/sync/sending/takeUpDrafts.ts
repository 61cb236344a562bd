import type {ChatMessage, ConversationId} from '../../core/records';
import {isSameContent} from '../../core/utils/objects';
import {NATIVE_ACTION_TYPES} from '../../state/actions/types';
import {getConversationMessagesById} from '../../state/conversations/selectors';
import type {RootState} from '../../state/rootState';
import {getChatUserId} from '../../state/users/usersSelectors';
import {onEvery} from '../workers';
import {drafts} from './drafts';

interface UnusedConversation {
  id: ConversationId;
  /** All that it holds, as far as that was ever known. */
  messages?: readonly ChatMessage[];
}

/** The conversation that was begun last, unless the user has said something in it. */
let unused: UnusedConversation | undefined;

function lookAgain({chatConversations, usersMap}: RootState): UnusedConversation | undefined {
  const {items = [], loaded, hasMore} = getConversationMessagesById(chatConversations, unused?.id) ?? {};
  const userId = getChatUserId(usersMap);
  if (!unused || hasMore || items.some(({sender}) => sender === userId)) return undefined;
  return loaded ? {...unused, messages: items} : unused;
}

/** A visitor who signs in finds an empty state: what it told of the conversation is noted before. */
export function* unusedConversationWorker() {
  yield onEvery(NATIVE_ACTION_TYPES.CLEAR_STORE_NATIVE, ({payload}) => {
    const {cleanupType, oldState} = payload ?? {};
    unused = oldState && cleanupType === 'ANONYMOUS_TO_AUTHENTICATED' ? lookAgain(oldState) : undefined;
  });
}

/**
 * The list leaves out a conversation in which the user has said nothing yet: what they were writing there goes on in the
 * next one.
 */
export function takeUpDrafts(newId: ConversationId, state: RootState): void {
  const earlier = lookAgain(state);
  unused = {id: newId};
  if (!earlier?.messages) return;
  const {id: earlierId, messages} = earlier;
  const {items = []} = getConversationMessagesById(state.chatConversations, newId) ?? {};
  drafts.move(earlierId, newId, messageId => {
    const asked = messages.find(({id}) => id === messageId)?.messagePayload;
    return items.find(({messagePayload}) => isSameContent(messagePayload, asked))?.id;
  });
}
