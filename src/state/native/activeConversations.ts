import type {ConversationId} from '../../core/records';
import {NATIVE_ACTION_TYPES as TYPES} from '../actions/types';

// The conversation screens that are open, the one on top first.

export const pushActiveConversation = (conversationId: ConversationId) => ({
  type: TYPES.PUSH_ACTIVE_CONVERSATION_ID,
  payload: {conversationId},
});

export const popActiveConversation = () => ({type: TYPES.POP_ACTIVE_CONVERSATION_ID});
