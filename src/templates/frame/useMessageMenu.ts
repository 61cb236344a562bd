/*
 * Builds the menu of a message and carries out what is chosen in it. The hook puts the feedback
 * actions, if enabled, before its own and hands the list to showFeedbackActions. A choice comes
 * back through handleAction, which passes feedback on to its own handler and deals with the rest
 * itself. Both ways read their values from latest, so the opener need not change when the props
 * do.
 */
import {useCallback, useMemo} from 'react';
import {clipboard} from '../../platform/device/clipboard';
import type {ViewTarget} from '../../platform/services';
import type {ActionListNavigation, HandleAction, SheetAction} from '../../shell/sheets/actions';
import type {ActionListRequest} from '../../shell/sheets/useOpenActionList';
import {useToastContext} from '../../shell/toasts/ToastContext';
import {A11Y_MESSAGES} from '../../ui-foundation/a11y/messages';
import {useLatest} from '../../ui-foundation/contexts/hooks';
import {defineMessages} from '../../ui-foundation/intl/formatMessage';
import {useIntl} from '../../ui-foundation/intl/IntlProvider';
import type {IntlFormatter} from '../../ui-foundation/intl/types';
import {useSetAccessibilityFocus} from '../../ui-foundation/kit/accessible/accessibilityFocus';
import {MESSAGE_ACTIONS} from './constants';

export interface MessageAction extends SheetAction {
  id: string;
  /**
   * The text travels with the action, so copying uses the text the menu was opened with, even if
   * the message has changed since.
   */
  messageText?: string;
}

const messages = defineMessages({
  copyText: 'Copy Text',
  cancelCta: 'Cancel',
  textCopied: 'Text copied successfully.',
});

export function getMessageActions(
  messageText: string | undefined,
  {formatMessage}: Pick<IntlFormatter, 'formatMessage'>,
): MessageAction[] {
  const copy = {
    id: MESSAGE_ACTIONS.COPY,
    label: formatMessage(messages.copyText),
    iconConfig: {name: 'copy'},
  } as const;
  const cancel = {
    id: MESSAGE_ACTIONS.CANCEL,
    label: formatMessage(messages.cancelCta),
    iconConfig: {name: 'close'},
  } as const;
  // A text of 'Hi' gives copy and cancel, both carrying 'Hi'. An empty or missing text gives
  // cancel alone.
  return (messageText ? [copy, cancel] : [cancel]).map(action => ({...action, messageText}));
}

export interface MessageMenuProps {
  feedbackEnabledOnMessage?: boolean;
  feedbackActions?: readonly MessageAction[];
  handleFeedbackAction?: HandleAction<MessageAction>;
  /** Opens the menu. */
  showFeedbackActions?: (request: ActionListRequest<MessageAction>) => void;
  /** Where a screen reader returns to. */
  messageRef?: ViewTarget;
}

/**
 * Gives the function that opens the menu of a message: copying its text, and liking it or not where the brand asks for
 * that. The function stays the same.
 */
export function useMessageMenu(text: string | undefined, props: MessageMenuProps): () => void {
  const intl = useIntl();
  const toast = useToastContext();
  const setAccessibilityFocus = useSetAccessibilityFocus();
  const ownActions = useMemo(() => getMessageActions(text, intl), [text, intl]);

  const handleAction = (action: MessageAction, context: ActionListNavigation = {}) => {
    const {messageRef, feedbackActions, handleFeedbackAction} = props;
    // Comes before the branches, so focus is sent to the message whichever action was chosen.
    setAccessibilityFocus(messageRef);
    // Feedback is recognised by its id and ends here. Its handler receives the context, because
    // the popToRoot below is not reached.
    if (feedbackActions?.some(({id}) => id === action.id)) return handleFeedbackAction?.(action, context);
    if (action.id === MESSAGE_ACTIONS.COPY) {
      // The menu does not wait for the clipboard: popToRoot runs at once, and the toast follows
      // only if copying succeeded.
      void clipboard.copyText(action.messageText ?? '').then(isCopied => {
        if (isCopied) toast?.showToast({message: intl.formatMessage(messages.textCopied)});
      });
    }
    // Cancel has no branch of its own, since leaving the menu is all it does.
    context.navigation?.popToRoot();
  };
  const latest = useLatest({...props, intl, ownActions, handleAction});

  return useCallback(() => {
    // Read at the moment of opening, so the list matches the current props although the callback
    // itself is not rebuilt.
    const {feedbackEnabledOnMessage, feedbackActions = [], showFeedbackActions, ...own} = latest.current;
    showFeedbackActions?.({
      actions: feedbackEnabledOnMessage ? [...feedbackActions, ...own.ownActions] : own.ownActions,
      // Reads latest once more when an action is chosen, so a handler that changed while the menu
      // was open is the one that runs.
      handleAction: (action, context) => latest.current.handleAction(action, context),
      options: {
        bottomSheetProps: {
          backdropAccessibilityConfig: {
            accessibilityLabel: own.intl.formatMessage(A11Y_MESSAGES.a11y_closeMessageActionsMenu),
          },
        },
        defaultActions: own.ownActions,
      },
    });
  }, [latest]);
}
