import {getNativeState, type RootState} from '../rootState';
import type {ActiveConversationsState, NativeState} from './nativeReducer';

/** The open screens; the root state's selector of this name gives the conversations themselves. */
export const getChatConversationsState = (state: NativeState | undefined) => state?.chatConversations;
export const getVideoCallState = (state: NativeState | undefined) => state?.videoCall;
export const getAuthTransitionState = (state: NativeState | undefined) => state?.authTransition;
export const getActiveConversationIds = (state: ActiveConversationsState | undefined) =>
  state?.activeConversationIds;

/** Whether the user is in a call, or about to be. */
export const getIsCallInProgress = (state: RootState | undefined): boolean =>
  Boolean(getVideoCallState(getNativeState(state))?.currentConversation);
