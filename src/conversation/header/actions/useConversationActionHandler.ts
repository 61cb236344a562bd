import {LOG_GROUPS} from '../../../core/logger/logger';
import type {ConversationId} from '../../../core/records';
import {useHeaderActionHandler} from '../../../shell/header/runAction';
import {conversationActionTable} from './conversationActionTable';
import {useConversationActions} from './useConversationActions';
import type {ConversationHeaderAction} from './visibleActions';

/** The actions that tell the user in words that they have succeeded. */
const WITH_SUCCESS_MESSAGE: readonly string[] = ['CLOSE', 'DELETE'];

/** The conversation's actions, and how one is run. */
export function useConversationActionHandler(conversationId: ConversationId | undefined) {
  const {onConversationAction, ...available} = useConversationActions(conversationId);
  const handleAction = useHeaderActionHandler<ConversationHeaderAction>({
    onAction: onConversationAction,
    shouldShowSuccessMessage: ({type}) => WITH_SUCCESS_MESSAGE.includes(type),
    reports: conversationActionTable,
    logGroup: LOG_GROUPS.CONVERSATION_ACTION,
    about: {conversationId},
  });
  return {...available, handleAction};
}
