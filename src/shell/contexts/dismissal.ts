/*
 * Holds the ways to leave the messenger, from the bare closing to the one that asks first. The
 * hooks build on each other: useActiveCallDismissRootPresenter hands the reporting dismissal to
 * leaveWithCall, which runs it at once or after the user's consent, and the dismissal ends in
 * dismissRootPresenter. Client, store and scene are looked up when the function is called, not
 * when the component renders.
 */
import {useCallback} from 'react';
import {ACTION} from '../../core/analytics/actions';
import type {Tracker} from '../../core/analytics/events';
import {getIsCallInProgress} from '../../state/native/nativeSelectors';
import type {RootState} from '../../state/rootState';
import {appServices} from '../../sync/appServices';
import {currentClient} from '../../sync/currentClient';
import {injectValue} from '../../ui-foundation/contexts/injectValue';
import {defineMessages} from '../../ui-foundation/intl/formatMessage';
import {useIntl} from '../../ui-foundation/intl/IntlProvider';
import type {IntlFormatter} from '../../ui-foundation/intl/types';
import {ALERT_ACTION_TYPES, showAlert} from '../../ui-foundation/kit/overlays/AlertBox';
import {navigationService} from '../navigation/navigationService';
import {useGlobalAnalytics} from './globalAnalytics';

const messages = defineMessages({
  ongoingCallAlertTitle: 'Call In Progress',
  ongoingCallAlertDescription:
    'Closing the chat window will end the call. Are you sure you want to continue?',
  ongoingCallAlertCancelActionLabel: 'No',
  ongoingCallAlertDestructiveActionLabel: 'Yes',
});

/** Closes the messenger at once and reports nothing. */
export const dismissRootPresenter = (): void => currentClient.get()?.closeMessenger();

/** Closes the messenger and reports it. It also works where there is no store yet, as on the boot error screen. */
export function useDismissRootPresenter(): () => void {
  const {trackEvent} = useGlobalAnalytics();
  return useCallback(() => {
    // Read at the press, so the event names the scene that is open then, even if the callback was
    // made on an earlier one.
    const event = {
      action: ACTION.CONVERSATION_WINDOW_CLOSED,
      currentScene: navigationService.getCurrentScene(),
    };
    // Outside the analytics provider the context is an empty object, so trackEvent is undefined
    // and the client's external tracker takes the event, if there is one.
    if (trackEvent) trackEvent(event);
    else (currentClient.getExternalEventsTracker() as Tracker | undefined)?.trackEvent?.(event);
    // Comes after the report, so that the event goes out while the messenger is still open.
    dismissRootPresenter();
  }, [trackEvent]);
}

/** Leaves at once; during a call only when the user agrees to end it. */
export function leaveWithCall(formatMessage: IntlFormatter['formatMessage'], leave: () => void): void {
  // Stays undefined where no store exists yet.
  const state: RootState | undefined = currentClient.getStore()?.getState();
  if (!getIsCallInProgress(state)) {
    leave();
    return;
  }
  // Runs only from the destructive button: the call's view goes first, then the caller's own way
  // out is taken.
  const endCall = () => {
    appServices.hideVideoCall();
    leave();
  };
  // Returns without waiting for an answer, so a caller must put whatever depends on leaving into
  // `leave`. The cancel button has no onPress: neither the call nor the screen is touched by it.
  showAlert(
    formatMessage(messages.ongoingCallAlertTitle),
    formatMessage(messages.ongoingCallAlertDescription),
    [
      {title: formatMessage(messages.ongoingCallAlertCancelActionLabel), type: ALERT_ACTION_TYPES.CANCEL},
      {
        title: formatMessage(messages.ongoingCallAlertDestructiveActionLabel),
        type: ALERT_ACTION_TYPES.DESTRUCTIVE,
        onPress: endCall,
      },
    ],
    {goesWithScreen: true},
  );
}

/** Closes the messenger and reports it, after a question when a call runs. */
export function useActiveCallDismissRootPresenter(): () => void {
  const dismiss = useDismissRootPresenter();
  const {formatMessage} = useIntl();
  return useCallback(() => leaveWithCall(formatMessage, dismiss), [dismiss, formatMessage]);
}

export const withActiveCallDismissRootPresenter = injectValue(
  'dismissRootPresenter',
  useActiveCallDismissRootPresenter,
);
