/*
 * Turns the co-browsing state into alerts, and the user's answers into actions on that state. One
 * hook asks before a running session is ended; the other reports a session that has ended or
 * failed and clears it when the alert is dismissed. Both read the store again inside their alert
 * callbacks, since the values from the render may be old by then.
 */
import {useEffect} from 'react';
import {useSelector, useStore} from 'react-redux';
import {ApplicationConfig} from '../../core/config/applicationConfig';
import {cobrowseActions} from '../../state/cobrowse/cobrowseActions';
import {COBROWSE_TYPE, isCobrowseRunning, SESSION_STATE} from '../../state/cobrowse/cobrowseReducer';
import {getCobrowseState, getUsersState, type RootState} from '../../state/rootState';
import {useActions} from '../../state/useActions';
import {getUserName} from '../../state/users/chatUser';
import {getUser} from '../../state/users/usersSelectors';
import {useApplicationConfig} from '../../ui-foundation/contexts/ApplicationConfigContext';
import {defineMessages} from '../../ui-foundation/intl/formatMessage';
import {useIntl} from '../../ui-foundation/intl/IntlProvider';
import {ALERT_ACTION_TYPES, showAlert} from '../../ui-foundation/kit/overlays/AlertBox';

const messages = defineMessages({
  endSessionConfirmationTitle: 'Are you sure you want to leave the session?',
  endSessionConfirmationDescription: 'This will end the session for all participants.',
  cancel: 'Cancel',
  endSession: 'End Session',
  agentEndedSessionTitle: 'Session Ended',
  agentPresentFailed: 'Failed to resume',
  agentEndedSessionDescription: '{agentName} stopped sharing their screen',
  dismiss: 'Dismiss',
});

/** Asks before the session ends for both sides. */
export function useAgentScreenClose() {
  const {formatMessage} = useIntl();
  const store = useStore<RootState>();
  const {endCobrowseSession, resetCobrowseSessionState} = useActions(cobrowseActions);

  // Reads the store at the moment of the press, so the hook needs no subscription to the session.
  const onClose = () => {
    const asked = getCobrowseState(store.getState());
    const {messageId} = asked;
    // With no running session there is nothing to confirm, so the leftover state is just cleared.
    if (!isCobrowseRunning(asked)) {
      resetCobrowseSessionState();
      return;
    }
    // Much can happen while the question stands there.
    const end = () => {
      const session = getCobrowseState(store.getState());
      // The messageId from the time of the question must still match. If session A was asked about
      // and B runs now, or A is already over, the answer does nothing.
      if (session.messageId !== messageId || !isCobrowseRunning(session)) return;
      // A session that is confirmed away before it reached STARTED is ended without being marked
      // as completed.
      endCobrowseSession({messageId, markCompletedSession: session.sessionState === SESSION_STATE.STARTED});
    };
    showAlert(
      formatMessage(messages.endSessionConfirmationTitle),
      formatMessage(messages.endSessionConfirmationDescription),
      [
        {title: formatMessage(messages.cancel), type: ALERT_ACTION_TYPES.CANCEL},
        {title: formatMessage(messages.endSession), onPress: end},
      ],
    );
  };
  return {onClose};
}

/**
 * Only these two states have a title; any other gives undefined, and then no alert is shown.
 */
const titles = new Map([
  [SESSION_STATE.ENDED as string, messages.agentEndedSessionTitle],
  [SESSION_STATE.FAILED, messages.agentPresentFailed],
]);

/** Tells the user once that the agent has stopped. */
export function useAgentPresentAlerts(): void {
  const {formatMessage} = useIntl();
  const store = useStore<RootState>();
  const {resetCobrowseSessionState} = useActions(cobrowseActions);
  const accountName = ApplicationConfig.getAccountDisplayName(useApplicationConfig()) ?? '';
  const {sessionState = '', type, agentId} = useSelector(getCobrowseState);
  const agent = useSelector((state: RootState) => getUser(getUsersState(state), agentId));

  // The co-browsing state is shared between types of session, so other types are left out here.
  const message = type === COBROWSE_TYPE.AGENT_PRESENT ? titles.get(sessionState) : undefined;
  const title = message && formatMessage(message);
  // The account's display name steps in when the agent has no name to show.
  const agentName = getUserName(agent) || accountName;
  const description = formatMessage(messages.agentEndedSessionDescription, {agentName});
  const dismiss = formatMessage(messages.dismiss);

  // The agent's screen goes in the same moment and clears the session, so what was drawn decides.
  useEffect(() => {
    // The texts in the dependencies are strings and compare by value, so a new render with the
    // same words does not show the alert again.
    if (!title) return;
    showAlert(title, description, [{title: dismiss, type: ALERT_ACTION_TYPES.CANCEL}], {
      onDismiss() {
        // Another session may have started while the alert was open, and a reset would wipe it
        // out.
        if (!isCobrowseRunning(getCobrowseState(store.getState()))) resetCobrowseSessionState();
      },
    });
  }, [title, description, dismiss, store, resetCobrowseSessionState]);
}
