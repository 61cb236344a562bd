import {useEffect, useRef} from 'react';
import {asText} from '../../core/utils/objects';
import {to} from '../../core/utils/to';
import {toJson} from '../../core/utils/toJson';
import {defineMessages} from '../../ui-foundation/intl/formatMessage';
import {useIntl} from '../../ui-foundation/intl/IntlProvider';
import {useCustomerVideoLogger} from '../log/videoLoggers';
import type {ProviderCallProps} from '../setup/VideoCallScreen';
import {useZoomProvider} from './zoomProvider';

const messages = defineMessages({customer: 'Anonymous'});

/** Joins the meeting once it is known and somebody is there to meet. Each meeting is joined once, whatever its token. */
export function useStartMeetingOnZoom({
  conversation,
  participant,
  isOfferAccepted,
}: Pick<ProviderCallProps, 'conversation' | 'participant' | 'isOfferAccepted'>): void {
  const {joinSession} = useZoomProvider();
  const logCustomer = useCustomerVideoLogger();
  const {formatMessage} = useIntl();
  const joined = useRef('');

  useEffect(() => {
    const {meeting} = conversation.providerDetails ?? {};
    const own = participant.participantProviderDetails;
    const sessionName = asText(meeting?.sessionName);
    const token = asText(own?.token) || asText(meeting?.token);
    const sessionPassword = asText(own?.passcode) || asText(meeting?.passcode);
    if (!isOfferAccepted || !sessionName || !token || !sessionPassword || joined.current === sessionName)
      return;
    joined.current = sessionName;

    const join = async () => {
      logCustomer('Joining session on zoom');
      const [, error] = await to(
        joinSession({
          sessionName,
          token,
          sessionPassword,
          userName: asText(participant.id) || formatMessage(messages.customer),
          audioOptions: {connect: true, mute: true, autoAdjustSpeakerVolume: false},
          videoOptions: {localVideoOn: false},
          sessionIdleTimeoutMins: 10,
        }),
      );
      logCustomer(
        error
          ? `Could not join zoom session due to error ${toJson(error)}`
          : 'Joined zoom session successfully',
      );
    };
    void join();
  }, [joinSession, logCustomer, conversation, participant, isOfferAccepted, formatMessage]);
}
