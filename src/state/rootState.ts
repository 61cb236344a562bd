/*
 * Describes the shape of the store's state and gives a plain selector for each slice, so that
 * readers needn't know the member names. Those names must match the keys under which
 * rootReducer.ts registers the reducers, because combineReducers stores each result under its key.
 * The selectors compute nothing and return the slice itself, so a result changes identity only
 * when the slice does.
 */
import type {CallState} from './call/callReducer';
import type {ChatState} from './chat/chatReducer';
import type {CobrowseState} from './cobrowse/cobrowseReducer';
import type {ChatConversationsState} from './conversations/chatConversationsReducer';
import type {KnowledgeBaseState} from './knowledgeBase/knowledgeBaseReducer';
import type {MessageFeedbackState} from './messageFeedback/messageFeedbackReducer';
import type {NativeState} from './native/nativeReducer';
import type {ChatProactivePromptsState} from './proactivePrompts/proactivePromptsReducer';
import type {AnswersState} from './templates/answersReducer';
import type {FailedPressState} from './templates/failedPressReducer';
import type {SecureFormsState} from './templates/secureFormsReducer';
import type {UsersState} from './users/usersReducer';
import type {WidgetsState} from './widgets/widgetsReducer';

/** The whole state tree. Each member's record stands beside the reducer that owns it. */
export interface RootState {
  chat: ChatState;
  chatProactivePrompts: ChatProactivePromptsState;
  chatConversations: ChatConversationsState;
  usersMap: UsersState;
  call: CallState;
  cobrowse: CobrowseState;
  widgets: WidgetsState;
  knowledgeBase: KnowledgeBaseState;
  messageFeedback: MessageFeedbackState;
  /**
   * Holds at most one entry for an answerId once an answer begins, as the reducer drops the
   * earlier entry first and appends the new one.
   */
  answers: AnswersState;
  /**
   * One id or null: a second failure before the user is told replaces the first.
   */
  failedPress: FailedPressState;
  secureForms: SecureFormsState;
  /**
   * Added to the chat's slices by createReducer. Its videoCall is the one value that can outlive a
   * clearing action.
   */
  native: NativeState;
}

export const getChatState = (state: RootState) => state.chat;
export const getChatProactivePromptsState = (state: RootState) => state.chatProactivePrompts;
export const getChatConversationsState = (state: RootState) => state.chatConversations;
export const getUsersState = (state: RootState) => state.usersMap;
export const getCallState = (state: RootState) => state.call;
export const getCobrowseState = (state: RootState) => state.cobrowse;
export const getWidgetsState = (state: RootState) => state.widgets;
export const getKnowledgeBaseState = (state: RootState) => state.knowledgeBase;
export const getMessageFeedbackState = (state: RootState) => state.messageFeedback;
export const getAnswersState = (state: RootState) => state.answers;
export const getFailedPressState = (state: RootState) => state.failedPress;
export const getSecureFormsState = (state: RootState) => state.secureForms;
/**
 * Accepts a missing state, unlike the selectors above, and then returns undefined, which callers
 * have to handle.
 */
export const getNativeState = (state: RootState | undefined) => state?.native;
