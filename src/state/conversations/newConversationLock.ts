/*
 * Decides whether the user may begin another conversation, and which text explains a refusal. The
 * selector at the end gathers the known conversations and the server's lock from the root state
 * and hands them, with the brand's configuration and a text reader, to the calculation. The
 * calculation asks the server's lock first and the brand's limit second, so the server's reason
 * wins when both apply.
 */
import {CustomizationConfig} from '../../core/customisation/customizationConfig';
import type {OtherConfigs} from '../../core/customisation/schema';
import type {LooseRecord} from '../../core/records';
import {areConversationsLocked, getConversationLockReason} from '../chat/chatReducer';
import {getChatConversationsState, getChatState, type RootState} from '../rootState';
import {getNumberOfOpenConversation} from './chatConversationSelectors';
import type {ConversationsState} from './conversationsReducer';
import {getConversations} from './selectors';

/** Reads a text of a record in the user's language. */
export type GetFormattedDynamicMessage = (record: LooseRecord, field: string) => string | undefined;

interface LockParams {
  conversations: ConversationsState;
  isNewConversationLocked: boolean;
  newConversationLockReason?: string;
  customizationConfig: OtherConfigs | undefined;
  getFormattedDynamicMessage: GetFormattedDynamicMessage;
}

export interface NewConversationLock {
  isLocked: boolean;
  lockReason?: string;
}

/** Nobody can begin a conversation while the server has locked them, or once there are as many as the brand allows. */
export function calculateConversationLockedValueWithReason(params: LockParams): NewConversationLock {
  if (params.isNewConversationLocked) return {isLocked: true, lockReason: params.newConversationLockReason};
  const config = CustomizationConfig.getMaximumOpenConversations(params.customizationConfig);
  // A missing limit and a limit of 0 both mean that there is none. With a limit of 2, one open
  // conversation gives 1 < 2 and leaves the lock off; a second gives 2 < 2, which is false, and
  // locks.
  if (!config?.limit || getNumberOfOpenConversation(params.conversations.byId) < config.limit) {
    return {isLocked: false};
  }
  // A locked result can lack a reason, so callers have to test `isLocked` and not `lockReason`.
  const lockReason = config.replaceNewConversationButton
    ? undefined
    : params.getFormattedDynamicMessage(config, 'label');
  return {isLocked: true, lockReason};
}

export const getIsNewConversationLocked = (
  state: RootState,
  customizationConfig: OtherConfigs | undefined,
  getFormattedDynamicMessage: GetFormattedDynamicMessage,
): NewConversationLock =>
  calculateConversationLockedValueWithReason({
    conversations: getConversations(getChatConversationsState(state)),
    isNewConversationLocked: areConversationsLocked(getChatState(state)),
    newConversationLockReason: getConversationLockReason(getChatState(state)),
    customizationConfig,
    getFormattedDynamicMessage,
  });
