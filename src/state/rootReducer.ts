/*
 * Builds the reducer for the whole state tree from the chat's slices and the native one, and wraps
 * it so that one action can empty everything. Ordinary actions go straight to the combined
 * reducer, where each slice reducer sees its own part of the state. The clearing action makes the
 * slices start again from undefined instead, and part of the old native slice may then be put
 * back.
 */
import {combineReducers, type Reducer} from 'redux';
import type {StoreAction} from '../core/records';
import type {StoreReset} from './actions/payloads';
import {NATIVE_ACTION_TYPES} from './actions/types';
import {callReducer} from './call/callReducer';
import {chatReducer} from './chat/chatReducer';
import {cobrowseReducer} from './cobrowse/cobrowseReducer';
import {chatConversationsReducer} from './conversations/chatConversationsReducer';
import {knowledgeBaseReducer} from './knowledgeBase/knowledgeBaseReducer';
import {messageFeedbackReducer} from './messageFeedback/messageFeedbackReducer';
import {nativeReducer} from './native/nativeReducer';
import {proactivePromptsReducer} from './proactivePrompts/proactivePromptsReducer';
import type {RootState} from './rootState';
import {answersReducer} from './templates/answersReducer';
import {failedPressReducer} from './templates/failedPressReducer';
import {secureFormsReducer} from './templates/secureFormsReducer';
import {usersReducer} from './users/usersReducer';
import {widgetsReducer} from './widgets/widgetsReducer';

const chatReducers = {
  chat: chatReducer,
  chatProactivePrompts: proactivePromptsReducer,
  chatConversations: chatConversationsReducer,
  usersMap: usersReducer,
  call: callReducer,
  cobrowse: cobrowseReducer,
  widgets: widgetsReducer,
  knowledgeBase: knowledgeBaseReducer,
  messageFeedback: messageFeedbackReducer,
  answers: answersReducer,
  failedPress: failedPressReducer,
  secureForms: secureFormsReducer,
};

export const chatRootReducer = combineReducers(chatReducers);

type ReducersOf<State> = {[Member in keyof State]: Reducer<State[Member], StoreAction>};

/** The chat's own slices and the given ones, which win over a slice of the same name. */
export function createReducer<Extra>(extraReducers: ReducersOf<Extra>) {
  const reducer = combineReducers({...chatReducers, ...extraReducers});
  // The inferred type doesn't say that an extra slice replaces a chat slice of the same name, so
  // the cast does: the chat's members without those in Extra, plus Extra. The compiler no longer
  // checks this claim.
  return reducer as unknown as Reducer<
    Omit<ReturnType<typeof chatRootReducer>, keyof Extra> & Extra,
    StoreAction
  >;
}

const combinedReducer = createReducer({native: nativeReducer});

/** Logout and a change of user empty the whole tree; the store itself lives on. A visitor who signs in stays in their call. */
export function rootReducer(state: RootState | undefined, action: StoreAction): RootState {
  if (action.type !== NATIVE_ACTION_TYPES.CLEAR_STORE_NATIVE) return combinedReducer(state, action);
  // A clearing action without a payload has no cleanupType and so keeps nothing.
  const {cleanupType} = (action.payload ?? {}) as StoreReset;
  // With an undefined tree, combineReducers passes undefined to each slice, which then falls back
  // to its initial state.
  const empty = combinedReducer(undefined, action);
  if (!state || cleanupType !== 'ANONYMOUS_TO_AUTHENTICATED') return empty;
  // Nothing but videoCall comes from the old tree. The rest of native and the chat's own call
  // slice are the fresh ones.
  return {...empty, native: {...empty.native, videoCall: state.native.videoCall}};
}
