import {CallHost} from '../host/CallHost';
import type {ProviderCallProps} from '../setup/VideoCallScreen';
import {DraggableVideoCallView} from '../view/DraggableVideoCallView';
import {ChimeInCallView, ChimeMeetingContext} from './ChimeInCallView';
import {useChimeMeeting} from './useChimeMeeting';

function ChimeCall(props: ProviderCallProps) {
  const meeting = useChimeMeeting(props);
  return (
    <ChimeMeetingContext value={meeting}>
      <DraggableVideoCallView {...props} error={props.error ?? meeting.error} InCallView={ChimeInCallView} />
    </ChimeMeetingContext>
  );
}

/** Shows the calls that run through the provider AMAZON_CHIME. */
export const AmazonChimeVideoCall = () => (
  <CallHost provider="AMAZON_CHIME" Call={ChimeCall} mustFetchAcceptedCall />
);
