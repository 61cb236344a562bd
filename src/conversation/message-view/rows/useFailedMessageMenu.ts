/*
 * Builds the handler that opens an actions sheet for a message that could not be sent. Each press
 * creates the actions and their handler anew around the pressed message, while the conversation
 * and the two operations are looked up only when the user chooses. Closing the sheet hands
 * accessibility focus back to the view that was pressed.
 */
import {useCallback} from 'react';
import type {View} from 'react-native';
import {screenReader} from '../../../platform/accessibility/screenReader';
import {showActionsSheet} from '../../../shell/actions-sheet/showActionsSheet';
import type {SheetAction} from '../../../shell/sheets/actions';
import {isAcceptedAnswer} from '../../../state/templates/answersReducer';
import type {ListEntry} from '../../../templates/types';
import {A11Y_MESSAGES} from '../../../ui-foundation/a11y/messages';
import {testConstants} from '../../../ui-foundation/a11y/testIds';
import {useLatest} from '../../../ui-foundation/contexts/hooks';
import {useIntl} from '../../../ui-foundation/intl/IntlProvider';
import {useSetAccessibilityFocus} from '../../../ui-foundation/kit/accessible/accessibilityFocus';
import type {PressRecord} from '../../../ui-foundation/kit/accessible/types';
import {composerMessages} from '../../composer/composerMessages';
import type {ChatMessagesViewProps} from '../ChatMessagesView';

const FAILED_MESSAGE_ACTIONS = {RETRY: 'RETRY', DELETE: 'DELETE'} as const;

interface FailedMessageAction extends SheetAction {
  id: string;
}

type Props = Pick<ChatMessagesViewProps, 'conversationId' | 'reSendMessage' | 'removeMessage'>;

/** Offers to send a failed message again, or to delete it. */
export function useFailedMessageMenu(props: Props) {
  const {formatMessage} = useIntl();
  const setAccessibilityFocus = useSetAccessibilityFocus();
  // Read when an action is chosen, not when the sheet opens, so the choice goes to the props of
  // that moment. It also keeps the props out of the dependencies below, so new ones do not make a
  // new callback.
  const latest = useLatest(props);

  return useCallback(
    ({data: message}: PressRecord<ListEntry>, messageView: View | null) => {
      const handleAction = ({id}: FailedMessageAction) => {
        const {conversationId, reSendMessage, removeMessage} = latest.current;
        if (id === FAILED_MESSAGE_ACTIONS.RETRY) reSendMessage(conversationId, message);
        // RETRY also gets here after sending and leaves, so only DELETE goes on. A message without
        // an id cannot be removed, and then no deletion is announced either.
        if (id !== FAILED_MESSAGE_ACTIONS.DELETE || !message.id) return;
        removeMessage(conversationId, message.id);
        screenReader.announce(formatMessage(A11Y_MESSAGES.a11y_messageDeleted));
      };
      const actions: FailedMessageAction[] = [
        {
          id: FAILED_MESSAGE_ACTIONS.RETRY,
          label: formatMessage(composerMessages.retrySendMessage),
          iconConfig: {name: 'refresh'},
          testId: testConstants.retryFailedMessage,
        },
        {
          id: FAILED_MESSAGE_ACTIONS.DELETE,
          label: formatMessage(composerMessages.deleteMessage),
          iconConfig: {name: 'delete'},
          testId: testConstants.deleteFailedMessage,
        },
      ];
      // An accepted answer can only be sent again: DELETE is filtered out for it, and RETRY stays
      // for every message.
      showActionsSheet({
        actions: actions.filter(({id}) => id !== FAILED_MESSAGE_ACTIONS.DELETE || !isAcceptedAnswer(message)),
        handleAction,
        onDismiss: () => setAccessibilityFocus(messageView),
        closeMenuAccessibilityLabel: formatMessage(A11Y_MESSAGES.a11y_closeMessageActionsMenu),
      });
    },
    [formatMessage, setAccessibilityFocus, latest],
  );
}
