/*
 * Keeps the part of the state that concerns the app's open screens, its video calls and the change
 * from one session to the next. Each of the three reducers sees every action and returns its old
 * state for those it does not know, so an unrelated action causes no change here.
 */
import {combineReducers} from 'redux';
import type {ConversationId, StoreAction} from '../../core/records';
import type {ChatAction} from '../actions/payloads';
import {STORE_ACTION_TYPES, NATIVE_ACTION_TYPES as TYPES} from '../actions/types';
import {videoCallReducer} from './videoCall';

export interface ActiveConversationsState {
  /** The conversation screens that are open, the one on top first. */
  activeConversationIds: readonly ConversationId[];
}

/** Where the open conversation screens stand in the state tree. */
export const chatConversationsStateKey = ['native', 'chatConversations'] as const;

/** The conversation to reopen after the store was emptied for a new session. */
export interface AuthTransitionState {
  isTransitionInProgress: boolean;
  conversationId: ConversationId;
}

/**
 * Works as a stack with its top at index 0: pushing "a" and then "b" gives ["b", "a"], and a pop
 * leaves ["a"]. The same id can stand in it twice, and a pop on an empty stack leaves it empty.
 */
export function activeConversationIdsReducer(
  state: ActiveConversationsState = {activeConversationIds: []},
  action: StoreAction,
): ActiveConversationsState {
  const {type, payload} = action as ChatAction;
  switch (type) {
    case TYPES.PUSH_ACTIVE_CONVERSATION_ID:
      return {activeConversationIds: [payload.conversationId, ...state.activeConversationIds]};
    case TYPES.POP_ACTIVE_CONVERSATION_ID:
      return {activeConversationIds: state.activeConversationIds.slice(1)};
    default:
      return state;
  }
}

const NO_TRANSITION: AuthTransitionState = {isTransitionInProgress: false, conversationId: ''};

export function authTransitionReducer(
  state: AuthTransitionState = NO_TRANSITION,
  action: StoreAction,
): AuthTransitionState {
  const {type, payload} = action as ChatAction;
  switch (type) {
    // Ends the transition but keeps the id, which can still be read until a reset or the next
    // start.
    case STORE_ACTION_TYPES.INIT_STORE:
      return {...state, isTransitionInProgress: false};
    case TYPES.START_AUTH_TRANSITION:
      // A start without a conversation is stored as "", the same value as in the initial state.
      return {isTransitionInProgress: true, conversationId: payload?.conversationId ?? ''};
    case TYPES.RESET_AUTH_TRANSITION:
      return NO_TRANSITION;
    default:
      return state;
  }
}

export const nativeReducer = combineReducers({
  chatConversations: activeConversationIdsReducer,
  videoCall: videoCallReducer,
  authTransition: authTransitionReducer,
});

export type NativeState = ReturnType<typeof nativeReducer>;
