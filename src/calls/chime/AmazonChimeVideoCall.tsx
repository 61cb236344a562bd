/*
 * Joins the Chime meeting to the shared call host and draggable call view. The host renders the
 * call screen, which runs the meeting and hands it down through a context.
 */
import {CallHost} from '../host/CallHost';
import type {ProviderCallProps} from '../setup/VideoCallScreen';
import {DraggableVideoCallView} from '../view/DraggableVideoCallView';
import {ChimeCallScreenContent, ChimeMeetingContext} from './ChimeCallScreenContent';
import {useChimeMeeting} from './useChimeMeeting';

function ChimeCallScreen(props: ProviderCallProps) {
  // Runs above the draggable view, so its state outlasts changes of the content inside. An error
  // of the call itself is shown before one of the meeting.
  const meeting = useChimeMeeting(props);
  return (
    <ChimeMeetingContext value={meeting}>
      <DraggableVideoCallView
        {...props}
        error={props.error ?? meeting.error}
        InCallView={ChimeCallScreenContent}
      />
    </ChimeMeetingContext>
  );
}

/** Shows the calls that run through the provider AMAZON_CHIME. */
export const AmazonChimeVideoCall = () => (
  <CallHost provider="AMAZON_CHIME" Call={ChimeCallScreen} mustFetchAcceptedCall />
);
