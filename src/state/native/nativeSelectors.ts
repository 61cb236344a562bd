import type {ActiveConversationsState, NativeState} from './nativeReducer';

/** The open screens; the root state's selector of this name gives the conversations themselves. */
export const getChatConversationsState = (state: NativeState | undefined) => state?.chatConversations;
export const getVideoCallState = (state: NativeState | undefined) => state?.videoCall;
export const getAuthTransitionState = (state: NativeState | undefined) => state?.authTransition;
export const getActiveConversationIds = (state: ActiveConversationsState | undefined) =>
  state?.activeConversationIds;
