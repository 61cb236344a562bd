/*
 * Runs one Chime meeting for as long as the call view is mounted and gathers its state for the
 * screen. Once the offer is accepted, it listens to the module and, after a short delay, starts
 * the meeting with the details from the server. The start event then applies what the user
 * switched beforehand and reports that the call is joined. Attendees and videos are collected from
 * further events. Errors matter to the screen only before the start, and unmounting stops the
 * meeting.
 */
import {useEffect, useState} from 'react';
import {hasNoItems} from '../../core/utils/objects';
import {toJson} from '../../core/utils/toJson';
import {hostModules} from '../../platform/host/hostModules';
import type {ChimeAttendee, ChimeEvents, ChimeVideoTile} from '../../platform/host/hostModuleTypes';
import {useLatest} from '../../ui-foundation/contexts/hooks';
import {setCallKitMute} from '../call-kit/callKit';
import {useRunningCall} from '../host/runningCall';
import {ACTION_TYPE, useVideoLoggerContext} from '../log/VideoCallLogger';
import {
  useApiErrorLogger,
  useCustomerVideoLogger,
  useVideoCallProviderErrorLogger,
  useVideoCallProviderLogger,
  useVideoLogger,
} from '../log/videoLoggers';
import {VIDEO_CALL_ERROR_TYPES} from '../setup/callErrorTypes';
import {useAnnounceCallEnd} from '../setup/useAnnounceCallEnd';
import type {ProviderCallProps} from '../setup/VideoCallScreen';
import {useChimeEvents} from './chimeEvents';
import {useChimeAudioDevices} from './useChimeAudioDevices';
import {useChimeDevices} from './useChimeDevices';

/** The module needs a moment after the server's word. */
const START_DELAY = 300;
const CHIME_AUDIO_MODES = {Mono16K: 1, Mono48K: 2, Stereo48K: 3} as const;

const chime = () => hostModules.QLRAmazonChime;

/** The meeting that the host's module runs. It ends with the view. */
export function useChimeMeeting(call: ProviderCallProps) {
  const {callUUID} = useRunningCall();
  const logCustomer = useCustomerVideoLogger();
  const logProvider = useVideoCallProviderLogger();
  const logProviderError = useVideoCallProviderErrorLogger();
  const logApiError = useApiErrorLogger();
  const [isStarted, setStarted] = useState(false);
  const [attendees, setAttendees] = useState<readonly ChimeAttendee[]>([]);
  const [videoTiles, setVideoTiles] = useState<readonly ChimeVideoTile[]>([]);
  const [error, setError] = useState<unknown>();
  const audioDevices = useChimeAudioDevices();
  const devices = useChimeDevices(isStarted);
  // Events and the timer come later than the render that set them up, so they read the call
  // through this ref.
  const latest = useLatest(call);
  const announceEnd = useAnnounceCallEnd();

  // Listening begins with the accepted offer, ahead of the delayed start below, so the start event
  // can't be missed.
  useChimeEvents(call.isOfferAccepted, {
    OnMeetingStart() {
      logProvider('Meeting started on chime');
      setStarted(true);
      audioDevices.list();
      // A camera switched on earlier was only noted by `useChimeDevices`, because there was no
      // meeting yet; it is turned on now.
      if (devices.isVideoOn) chime()?.setCameraOn?.(true);
      // The mute state is repeated to the module and to the phone's call interface, so that both
      // agree with the button.
      if (devices.isMuted) {
        chime()?.setMute?.(true);
        setCallKitMute(callUUID, true);
      }
      const {participant, onJoined} = latest.current;
      // The joined handler gets a function and not the id itself; the id is looked up when that is
      // called, with an empty string if there is none.
      onJoined(async () => participant.participantProviderDetails?.meetingId ?? '');
    },
    OnMeetingEnd() {
      logProvider('Meeting ended on chime');
      // The one of the call before may only now have ended.
      if (!isStarted || error !== undefined) return;
      // Reached only for a meeting that has started and shows no error; after an error the view
      // telling of it stays.
      announceEnd();
      latest.current.onEndCall();
    },
    OnError(payload) {
      logProviderError(`Error received on chime, payload: ${toJson(payload)}`);
      // Once the meeting runs, an error is only logged and the call goes on.
      if (isStarted) return;
      setError(VIDEO_CALL_ERROR_TYPES.UNKNOWN_ERROR);
      // It may begin all the same, and send the camera's picture behind the view that tells of the failure.
      chime()?.stopMeeting?.();
    },
    OnChimeLogEvent: useChimeLogEvents(),
    OnAttendeesJoin(attendee) {
      logProvider(`New attendee joined on chime, attendeeDetails: ${toJson(attendee)}`);
      // Attendees who aren't participants of the call are left out, so they don't count towards
      // `isConnected`. The map is keyed by the external id, while duplicates are told apart by
      // `attendeeId`.
      if (!latest.current.participantMap.has(attendee.externalUserId)) return;
      const isNew = ({attendeeId}: ChimeAttendee) => attendeeId !== attendee.attendeeId;
      // For an attendee already known the same array is returned, which spares a render.
      setAttendees(known => (known.every(isNew) ? [...known, attendee] : known));
    },
    OnAttendeesUnmute: payload =>
      logProvider(`New attendee unmuted on chime, attendeeId: ${toJson(payload)}`),
    // A tile announced twice is kept once, by its id.
    OnAddVideoTile: tile =>
      setVideoTiles(known => (known.some(({tileId}) => tileId === tile.tileId) ? known : [...known, tile])),
    OnRemoveVideoTile: tile => setVideoTiles(known => known.filter(({tileId}) => tileId !== tile.tileId)),
    OnAudioDevicesChange: audioDevices.onChange,
  });

  useEffect(() => {
    if (!call.isOfferAccepted) return;
    const timer = setTimeout(() => {
      const {conversation, participant} = latest.current;
      const meeting = conversation.providerDetails?.meeting;
      const attendee = participant.participantProviderDetails?.attendee;
      // Without both parts the module isn't called at all. If both are empty, the missing meeting
      // is the reason given.
      if (hasNoItems(meeting) || hasNoItems(attendee)) {
        const {MEETING_DETAILS_EMPTY, MEETING_ATTENDEE_EMPTY} = VIDEO_CALL_ERROR_TYPES;
        const reason = hasNoItems(meeting) ? MEETING_DETAILS_EMPTY : MEETING_ATTENDEE_EMPTY;
        logApiError(`Could not call start meeting on chime, reason: ${reason}`);
        setError(reason);
        return;
      }
      logCustomer('Start meeting called on chime by agent');
      chime()?.startMeeting?.(meeting, attendee, {audioMode: CHIME_AUDIO_MODES.Mono16K});
    }, START_DELAY);
    // A view closed within the delay never starts its meeting.
    return () => clearTimeout(timer);
  }, [call.isOfferAccepted, latest, logCustomer, logApiError]);

  // Runs on unmounting alone, and also when the meeting hasn't started, since a start may still be
  // under way in the module.
  useEffect(() => () => chime()?.stopMeeting?.(), []);

  // The user is expected among the attendees, so one attendee means waiting and two mean
  // connected. Both conditions are needed: attendees alone don't make a started meeting.
  return {
    error,
    /** There is somebody to talk to. */
    isConnected: isStarted && attendees.length > 1,
    videoTiles,
    devices,
    audioDevices: audioDevices.devices,
  };
}

/** Writes down what the module itself says. Levels that the log doesn't know are left out. */
function useChimeLogEvents(): (event: ChimeEvents['OnChimeLogEvent']) => void {
  const {eventLogger} = useVideoLoggerContext();
  const log = useVideoLogger();
  // The level is matched in lower case against the logger's own keys: "WARN" passes if there is a
  // `warn`. Own keys only, so an inherited name such as "constructor" doesn't count as a level.
  return ({logLevel, logMessage}) => {
    if (Object.hasOwn(eventLogger, String(logLevel).toLowerCase()))
      log(logMessage, {actionType: ACTION_TYPE.CHIME_INTERNAL_LOGS});
  };
}

/**
 * Derived from the hook, so the context and its readers follow whatever it returns.
 */
export type ChimeMeeting = ReturnType<typeof useChimeMeeting>;
