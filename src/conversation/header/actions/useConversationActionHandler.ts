import {EVENT_GROUPS, reportToHost} from '../../../core/events/externalEvents';
import {LOG_GROUPS, Logger} from '../../../core/logger/logger';
import type {ConversationId} from '../../../core/records';
import {useAnalyticsEventContext} from '../../../shell/contexts/analytics';
import {
  type HeaderActionContext,
  useExecuteAction,
  useHomeActionConfirmation,
} from '../../../shell/header/runAction';
import {conversationActionTable} from './conversationActionTable';
import {useConversationActions} from './useConversationActions';
import type {ConversationHeaderAction} from './visibleActions';

/** The actions that tell the user in words that they have succeeded. */
const WITH_SUCCESS_MESSAGE: readonly string[] = ['CLOSE', 'DELETE'];

/** The conversation's actions, and how one is run: after a confirmation where there is one, and with a report. */
export function useConversationActionHandler(conversationId: ConversationId | undefined) {
  const {onConversationAction, ...available} = useConversationActions(conversationId);
  const {trackEvent} = useAnalyticsEventContext();

  const execute = useExecuteAction<ConversationHeaderAction>({
    onAction: onConversationAction,
    shouldShowSuccessMessage: ({type}) => WITH_SUCCESS_MESSAGE.includes(type),
    onSuccess({type}) {
      const {tracked, successEvent} = conversationActionTable[type];
      if (tracked) trackEvent?.({action: tracked, conversationId});
      if (!successEvent) return;
      reportToHost(EVENT_GROUPS.CONVERSATION, successEvent, {conversationId});
      Logger.info(LOG_GROUPS.CONVERSATION_ACTION, successEvent, {conversationId});
    },
    onError({type}, error) {
      const {failureEvent} = conversationActionTable[type];
      if (!failureEvent) return;
      reportToHost(EVENT_GROUPS.CONVERSATION, failureEvent, {error, conversationId});
      Logger.error(LOG_GROUPS.CONVERSATION_ACTION, failureEvent, {error, conversationId});
    },
  });
  const confirm = useHomeActionConfirmation<ConversationHeaderAction>({onConfirm: execute});

  return {
    ...available,
    handleAction(action: ConversationHeaderAction, context?: HeaderActionContext) {
      const mustConfirm = action.enableConfirmation && action.submit !== false;
      if (mustConfirm) confirm(action, context);
      else execute(action, context);
    },
  };
}
