import {useCallback} from 'react';
import type {AnalyticsAction} from '../../core/analytics/actions';
import type {HeaderActionConfig} from '../../core/customisation/schema';
import type {EventTypeOf} from '../../core/events/eventPayloads';
import {EVENT_GROUPS, reportToHost} from '../../core/events/externalEvents';
import {type LogGroup, Logger} from '../../core/logger/logger';
import type {ConversationId} from '../../core/records';
import {useLatest} from '../../ui-foundation/contexts/hooks';
import type {SceneNavigation} from '../../ui-foundation/contexts/NavigationContext';
import {defineMessages} from '../../ui-foundation/intl/formatMessage';
import {useFormattedDynamicMessage, useIntl} from '../../ui-foundation/intl/IntlProvider';
import type {MessageDescriptor} from '../../ui-foundation/intl/types';
import {ALERT_ACTION_TYPES, showAlert} from '../../ui-foundation/kit/overlays/AlertBox';
import {useAnalyticsEventContext} from '../contexts/analytics';
import type {SheetAction} from '../sheets/actions';
import {useToastContext} from '../toasts/ToastContext';

const messages = defineMessages({info: 'Info', cancel: 'Cancel', yes: 'Yes'});

/** An action of a header or of its menu, as the brand has configured it and with what the header adds. */
export interface HeaderAction extends HeaderActionConfig, SheetAction {
  type: string;
  id: string;
  iconConfig: NonNullable<SheetAction['iconConfig']>;
  /** Stands in the header itself. */
  isUpfront?: boolean;
  /** Asks before it runs. */
  enableConfirmation?: boolean;
  /** Closes the sheet that it was chosen in before it runs; it does unless told otherwise. */
  submit?: boolean;
  confirmationTitle?: string;
  confirmationDescription?: string;
  confirmationButtonLabel?: string;
  confirmationCancelButtonLabel?: string;
  successNotificationMessage?: string;
  errorNotificationMessage?: string;
}

export interface HeaderActionContext {
  /** Of the sheet in which the action was chosen. */
  navigation?: SceneNavigation;
  /** Wins over the action's own `submit`. */
  shouldHideModal?: boolean;
}

export type HandleHeaderAction<Action extends HeaderAction = HeaderAction> = (
  action: Action,
  context?: HeaderActionContext,
) => void;

interface Execution<Action> {
  /** Gives a promise where there is an outcome to report. */
  onAction: (action: Action, context: HeaderActionContext) => Promise<unknown> | undefined;
  onSuccess?: (action: Action, result: unknown) => void;
  onError?: (action: Action, error: unknown) => void;
  /** Asked before the action runs. */
  shouldShowSuccessMessage?: (action: Action) => boolean;
}

/** Runs an action, once the sheet that it was chosen in has closed, and tells the user how it went. */
export function useExecuteHomeAction<Action extends HeaderAction>(
  execution: Execution<Action>,
): HandleHeaderAction<Action> {
  const toasts = useToastContext();
  const getText = useFormattedDynamicMessage();
  const {formatMessage} = useIntl();
  const latest = useLatest({...execution, toasts, getText, formatMessage});

  return useCallback(
    (action, context = {}) => {
      const run = async () => {
        const {onAction, shouldShowSuccessMessage = () => true} = latest.current;
        const hasSuccessMessage = action.successNotificationMessage && shouldShowSuccessMessage(action);
        let result: unknown;
        try {
          const outcome = onAction(action, context);
          if (!outcome) return;
          result = await outcome;
        } catch (error) {
          const {onError, getText, formatMessage} = latest.current;
          if (action.errorNotificationMessage) {
            showAlert(formatMessage(messages.info), getText(action, 'errorNotificationMessage'));
          }
          onError?.(action, error);
          return;
        }
        const {onSuccess, toasts, getText} = latest.current;
        if (hasSuccessMessage) toasts?.showToast({message: getText(action, 'successNotificationMessage')});
        onSuccess?.(action, result);
      };
      const mustCloseSheet = context.shouldHideModal ?? action.submit ?? true;
      if (mustCloseSheet && context.navigation) context.navigation.popToRoot(run);
      else void run();
    },
    [latest],
  );
}

/** Closes the sheet, and asks the user before the action runs. */
export function useHomeActionConfirmation<Action extends HeaderAction>({
  onConfirm,
}: {
  onConfirm: HandleHeaderAction<Action>;
}): HandleHeaderAction<Action> {
  const getText = useFormattedDynamicMessage();
  const {formatMessage} = useIntl();
  return useCallback(
    (action, context = {}) => {
      context.navigation?.popToRoot();
      const textOf = (field: string, message: MessageDescriptor) =>
        getText(action, field) || formatMessage(message);
      const title = getText(action, 'confirmationTitle') || action.label;
      const answers = [
        {title: textOf('confirmationCancelButtonLabel', messages.cancel), type: ALERT_ACTION_TYPES.CANCEL},
        {
          title: textOf('confirmationButtonLabel', messages.yes),
          onPress: () => onConfirm(action, {...context, shouldHideModal: false}),
        },
      ];
      showAlert(title, getText(action, 'confirmationDescription'), answers, {goesWithScreen: true});
    },
    [getText, formatMessage, onConfirm],
  );
}

/** Who hears of an action's outcome, beside the user. */
export interface ActionReports {
  tracked?: AnalyticsAction;
  /** What the host hears. */
  successEvent?: EventTypeOf<'CONVERSATION'>;
  failureEvent?: EventTypeOf<'CONVERSATION'>;
}

interface Handling<Action extends HeaderAction>
  extends Pick<Execution<Action>, 'onAction' | 'shouldShowSuccessMessage'> {
  reports: Readonly<Record<Action['type'], ActionReports>>;
  logGroup: LogGroup;
  /** Goes with each report. */
  about?: {conversationId: ConversationId | undefined};
}

/** Runs an action of a header: after a question where there is one, and with a report. */
export function useHeaderActionHandler<Action extends HeaderAction>({
  reports,
  logGroup,
  about,
  ...execution
}: Handling<Action>): HandleHeaderAction<Action> {
  const {trackEvent} = useAnalyticsEventContext();
  const execute = useExecuteHomeAction<Action>({
    ...execution,
    onSuccess({type}) {
      const {tracked, successEvent} = reports[type as Action['type']];
      if (tracked) trackEvent?.({action: tracked, ...about});
      if (!successEvent) return;
      reportToHost(EVENT_GROUPS.CONVERSATION, successEvent, about);
      Logger.info(logGroup, successEvent, about);
    },
    onError({type}, error) {
      const {failureEvent} = reports[type as Action['type']];
      if (!failureEvent) return;
      reportToHost(EVENT_GROUPS.CONVERSATION, failureEvent, {error, ...about});
      Logger.error(logGroup, failureEvent, {error, ...about});
    },
  });
  const confirm = useHomeActionConfirmation<Action>({onConfirm: execute});

  return useCallback(
    (action, context) => {
      const mustConfirm = action.enableConfirmation && action.submit !== false;
      (mustConfirm ? confirm : execute)(action, context);
    },
    [confirm, execute],
  );
}
