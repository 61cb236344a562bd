/*
 * Follows one attempt to join through the states joining, joined and failed. An effect gathers the
 * meeting's name, token and passcode and starts the attempt. The start event ends it well, while a
 * rejected request or the timer ends it as failed. The hook returns an error in the failed state
 * and nothing otherwise.
 */
import {useEffect, useRef, useState} from 'react';
import {asText} from '../../core/utils/objects';
import {to} from '../../core/utils/to';
import {toJson} from '../../core/utils/toJson';
import {defineMessages} from '../../ui-foundation/intl/formatMessage';
import {useIntl} from '../../ui-foundation/intl/IntlProvider';
import {useCustomerVideoLogger} from '../log/videoLoggers';
import {VIDEO_CALL_ERROR_TYPES} from '../setup/callErrorTypes';
import type {ProviderCallProps} from '../setup/VideoCallScreen';
import {useZoomEventListener} from './useZoomEventListener';
import {useZoomProvider, VIDEO_CALL_EVENTS} from './zoomProvider';

const messages = defineMessages({customer: 'Anonymous'});

/** The package does not tell of every meeting that it can't join. */
const LONGEST_JOIN = 60_000;

/**
 * Joins the meeting once it is known and somebody is there to meet. Each meeting is joined once, whatever its token.
 * Gives an error when that fails.
 */
export function useStartMeetingOnZoom({
  conversation,
  participant,
  isOfferAccepted,
  onJoined,
}: Pick<ProviderCallProps, 'conversation' | 'participant' | 'isOfferAccepted' | 'onJoined'>):
  | string
  | undefined {
  const {joinSession, session} = useZoomProvider();
  const logCustomer = useCustomerVideoLogger();
  const {formatMessage} = useIntl();
  // The name of the last meeting tried. As a ref it is up to date at once and causes no render.
  const joined = useRef('');
  const [state, setState] = useState<'joining' | 'joined' | 'failed'>();

  // The event counts as the start, not the resolved request: after that alone the state stays
  // "joining" and the timer keeps running.
  useZoomEventListener(VIDEO_CALL_EVENTS.onSessionJoin, () => {
    setState('joined');
    onJoined(session.getSessionID);
  });
  useEffect(() => {
    if (state !== 'joining') return;
    const timer = setTimeout(() => setState('failed'), LONGEST_JOIN);
    return () => clearTimeout(timer);
  }, [state]);

  useEffect(() => {
    const {meeting} = conversation.providerDetails ?? {};
    const own = participant.participantProviderDetails;
    const sessionName = asText(meeting?.sessionName);
    // The participant's own token and passcode go before the meeting's, and each falls back
    // separately.
    const token = asText(own?.token) || asText(meeting?.token);
    const sessionPassword = asText(own?.passcode) || asText(meeting?.passcode);
    if (!isOfferAccepted || !sessionName || !token || !sessionPassword || joined.current === sessionName)
      return;
    // Set before the request goes out, so a new token or participant object can't start a second
    // one. It stays after a failure, so the same name is not tried again.
    joined.current = sessionName;

    const join = async () => {
      logCustomer('Joining session on zoom');
      setState('joining');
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
      // The start event may have come while the request was pending. An error that arrives after
      // it must not turn a running meeting into a failed one.
      if (error) setState(known => (known === 'joined' ? known : 'failed'));
      logCustomer(
        error
          ? `Could not join zoom session due to error ${toJson(error)}`
          : 'Joined zoom session successfully',
      );
    };
    void join();
  }, [joinSession, logCustomer, conversation, participant, isOfferAccepted, formatMessage]);

  return state === 'failed' ? VIDEO_CALL_ERROR_TYPES.UNKNOWN_ERROR : undefined;
}
