/*
 * Registers handlers for the host's close and delete commands and routes both through one
 * function. That function reads the latest actions from a ref, checks that this conversation is
 * the one meant, and then runs the matching header action or logs why it could not.
 */
import {useCallback} from 'react';
import {LOG_GROUPS, Logger} from '../../../core/logger/logger';
import type {ConversationId} from '../../../core/records';
import {MessengerActionRegistry} from '../../../shell/MessengerActionRegistry';
import {navigationService} from '../../../shell/navigation/navigationService';
import {useRegisterAction} from '../../../shell/useRegisterAction';
import {useLatest} from '../../../ui-foundation/contexts/hooks';
import type {ConversationActionType} from './conversationActionTable';
import type {ConversationHeaderAction} from './visibleActions';

interface AvailableActions {
  conversationId: ConversationId | undefined;
  actions: readonly ConversationHeaderAction[];
  handleAction: (action: ConversationHeaderAction) => void;
  enableConversationActions: boolean;
}

/** Lets the host close or delete the open conversation, in the way that the header does it. */
export function useConversationActionHandlers(available: AvailableActions): void {
  // The ref lets `run` keep its identity while the actions change from render to render, so the
  // registered handlers stay the same and still see current values.
  const latest = useLatest(available);
  const run = useCallback(
    (type: ConversationActionType) => {
      const {conversationId, actions, handleAction, enableConversationActions} = latest.current;
      // Those below hear the command too.
      if (conversationId && conversationId !== navigationService.getOpenConversationId()) return;
      const {CONVERSATION_ACTION} = LOG_GROUPS;
      if (!enableConversationActions) {
        Logger.warn(CONVERSATION_ACTION, 'Conversation actions are not enabled');
        return;
      }
      // The list holds just what is visible now. A close command for a conversation that is
      // already closed finds no 'CLOSE' and ends in the warning.
      const action = actions.find(offered => offered.type === type);
      if (action) handleAction(action);
      else Logger.warn(CONVERSATION_ACTION, type, 'Action not available');
    },
    [latest],
  );
  const {CLOSE_CONVERSATION, DELETE_CONVERSATION} = MessengerActionRegistry.ACTION_TYPES;
  useRegisterAction({type: CLOSE_CONVERSATION, handler: useCallback(() => run('CLOSE'), [run])});
  useRegisterAction({type: DELETE_CONVERSATION, handler: useCallback(() => run('DELETE'), [run])});
}
