/*
 * Shows an alert for each CONNECTION_FAILURE event that the internal emitter sends while the
 * component using the hook is mounted.
 */
import {useEffect} from 'react';
import {InternalEventEmitter} from '../../core/events/internalEvents';
import {defineMessages} from '../../ui-foundation/intl/formatMessage';
import {useIntl} from '../../ui-foundation/intl/IntlProvider';
import {showAlert} from '../../ui-foundation/kit/overlays/AlertBox';

const messages = defineMessages({
  connectionFailureAlertTitle: 'Connection Failure',
  connectionFailureAlertDescription:
    "We couldn't establish a secure connection with the server at the moment, please try again later.",
});

/** Tells the user when no certificate of the chat server could be trusted. */
export function useConnectionFailureAlert(): void {
  const {formatMessage} = useIntl();
  useEffect(() => {
    const events = InternalEventEmitter.getInstance();
    const alert = () =>
      showAlert(
        formatMessage(messages.connectionFailureAlertTitle),
        formatMessage(messages.connectionFailureAlertDescription),
      );
    events.on('CONNECTION_FAILURE', alert);
    // `off` gets the very function that `on` got, so one listener goes for each that came. A new
    // `formatMessage` runs this first and then subscribes again, which keeps the alert's texts
    // current.
    return () => events.off('CONNECTION_FAILURE', alert);
  }, [formatMessage]);
}
