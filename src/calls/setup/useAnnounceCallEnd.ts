/*
 * Returns a callback that has the screen reader announce the end of the running call, worded by
 * whether it has video. Rendering alone announces nothing, and each render returns a new callback.
 */
import {screenReader} from '../../platform/accessibility/screenReader';
import {defineMessages} from '../../ui-foundation/intl/formatMessage';
import {useIntl} from '../../ui-foundation/intl/IntlProvider';
import {useRunningCall} from '../host/runningCall';

const messages = defineMessages({callEnded: 'Call Ended', videoCallEnded: 'Video Call Ended'});

/** For whoever does not see that the other side has hung up. */
export function useAnnounceCallEnd(): () => void {
  const {formatMessage} = useIntl();
  const {isVideoCall} = useRunningCall();
  const text = isVideoCall ? messages.videoCallEnded : messages.callEnded;
  return () => screenReader.announce(formatMessage(text), {queue: true});
}
