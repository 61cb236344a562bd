/*
 * Joins the reducers of conversations and of their parts into one state, each seeing only its own
 * slice.
 */
import {combineReducers} from 'redux';
import {conversationsReducer} from './conversationsReducer';
import {conversationPartsReducer} from './partsReducer';

export const chatConversationsReducer = combineReducers({
  conversations: conversationsReducer,
  conversationParts: conversationPartsReducer,
});

export type ChatConversationsState = ReturnType<typeof chatConversationsReducer>;
