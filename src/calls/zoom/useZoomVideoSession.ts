/*
 * Turns the events of a meeting into the state that a call view draws. Joining shows the user
 * alone first and then asks for the others. Later arrivals and departures rebuild the list through
 * `updateList`, and leaving empties it and ends the call. The refs hold what listeners must know
 * at once, while the state serves the drawing. Microphone, permission and error events are handled
 * beside the list and don't change it.
 */
import {useRef, useState} from 'react';
import {to} from '../../core/utils/to';
import {toJson} from '../../core/utils/toJson';
import {useIsMounted} from '../../ui-foundation/contexts/hooks';
import {defineMessages} from '../../ui-foundation/intl/formatMessage';
import {useIntl} from '../../ui-foundation/intl/IntlProvider';
import type {MessageDescriptor} from '../../ui-foundation/intl/types';
import {showAlert} from '../../ui-foundation/kit/overlays/AlertBox';
import type {DraggableViewState} from '../../ui-foundation/kit/overlays/draggableView';
import {setCallKitMute} from '../call-kit/callKit';
import {useMicrophone} from '../call-kit/useMicrophone';
import {useRunningCall} from '../host/runningCall';
import {
  useCustomerVideoLogger,
  useVideoCallProviderErrorLogger,
  useVideoCallProviderLogger,
} from '../log/videoLoggers';
import {EMPTY_LIST, listUsers, type UserList} from './participants';
import {useZoomEventListener} from './useZoomEventListener';
import {
  PERMISSION_TYPES,
  useZoomAudioHelper,
  useZoomSession,
  VIDEO_CALL_EVENTS,
  type VideoCallUser,
} from './zoomProvider';

const messages = defineMessages({
  cantAccessCamera: "Can't Access Camera",
  cantAccessMic: "Can't Access Microphone",
  pleaseTurnOnTheToggle: 'Please turn on the toggle in system settings to grant permission',
});

/** These are no end to the joining of a meeting. */
const PASSING_ERRORS = /_(Success|Session_(Reconnecting|Disconnecting|Audio_\w+|Video_\w+)|Permission_\w+)$/;

/** iPhones write "ZoomVideoSDKSystemPermissionType_Camera". */
const PERMISSION_TEXTS = new Map<string, MessageDescriptor>([
  [PERMISSION_TYPES.Camera, messages.cantAccessCamera],
  [PERMISSION_TYPES.Microphone, messages.cantAccessMic],
]);

interface ZoomVideoSessionParams {
  draggableViewState: DraggableViewState;
  onEndCall: () => void;
  onError: (error: unknown) => void;
}

/** The meeting as its events tell of it: who is there, who fills the screen, and whether the user can be heard. */
export function useZoomVideoSession({draggableViewState, onEndCall, onError}: ZoomVideoSessionParams) {
  const session = useZoomSession();
  const {callUUID} = useRunningCall();
  const logCustomer = useCustomerVideoLogger(draggableViewState);
  const logProvider = useVideoCallProviderLogger(draggableViewState);
  const logProviderError = useVideoCallProviderErrorLogger(draggableViewState);
  const intl = useIntl();
  const [isInSession, setInSession] = useState(false);
  const [list, setList] = useState<UserList>(EMPTY_LIST);
  const microphone = useMicrophone(useZoomAudioHelper().setMuted);
  // Takes over the mute state that the meeting reports. If it can't be read, the microphone stays
  // as it was.
  const followMicrophone = async (mySelf: VideoCallUser) => {
    const [isMuted, error] = await to(mySelf.isMuted());
    if (!error) microphone.follow(isMuted);
  };
  const isMounted = useIsMounted();
  const find = (id: string) => list.users.find(({userId}) => userId === id);
  const fullScreenUser = find(list.fullScreenUserId);

  /** Reading the user takes a moment, and a later event may have come by then: the latest one decides. */
  const latestChange = useRef(0);
  // Tells whether this call has entered its meeting. Leave and error events depend on it, and a
  // ref has the new value before the next render.
  const hasJoined = useRef(false);
  // If change 1 still waits for the user when change 2 begins, the counter stands at 2 and the
  // answer to change 1 is dropped. A user who can't be read leaves the list as it is.
  const updateList = async (remoteUsers: VideoCallUser[], keptId?: string) => {
    latestChange.current += 1;
    const change = latestChange.current;
    const [mySelf] = await to(session.getMySelf());
    if (mySelf && isMounted() && change === latestChange.current)
      setList(listUsers(mySelf, remoteUsers, keptId));
  };

  useZoomEventListener(VIDEO_CALL_EVENTS.onSessionJoin, async ({mySelf}) => {
    hasJoined.current = true;
    setInSession(true);
    logCustomer('User joined the video call');
    logProvider('User joined the session');
    // The event already carries the user, so there is something to show before the others have
    // been asked for.
    setList(listUsers(mySelf, []));
    // The meeting is joined with the microphone muted, so CallKit is told the same.
    setCallKitMute(callUUID, true);
    void followMicrophone(mySelf);

    const [remoteUsers] = await to(session.getRemoteUsers());
    if (remoteUsers) await updateList(remoteUsers);
  });

  useZoomEventListener(VIDEO_CALL_EVENTS.onSessionLeave, () => {
    // The call before may only now have been left.
    if (!hasJoined.current) return;
    // Reset first, so a repeated leave event does not end the call twice.
    hasJoined.current = false;
    setInSession(false);
    setList(EMPTY_LIST);
    logProvider('User left the session');
    onEndCall();
  });

  useZoomEventListener(VIDEO_CALL_EVENTS.onUserJoin, ({remoteUsers}) => {
    logProvider(`Participant joined, participant details: ${toJson(remoteUsers)}`);
    // No id is kept here, so the first of the others fills the screen after somebody joins.
    void updateList(remoteUsers);
  });

  useZoomEventListener(VIDEO_CALL_EVENTS.onUserLeave, ({remoteUsers, leftUsers}) => {
    logProvider(`Participant dropped, participant details: ${toJson(leftUsers)}`);
    // With 3 on the screen, the departure of 2 keeps 3 there. When 3 leaves, no id is kept and the
    // first remaining participant takes over, or the user if nobody is left.
    const hasLeft = leftUsers.some(({userId}) => userId === list.fullScreenUserId);
    void updateList(remoteUsers, hasLeft ? undefined : list.fullScreenUserId);
  });

  useZoomEventListener(VIDEO_CALL_EVENTS.onUserAudioStatusChanged, async ({changedUsers}) => {
    for (const user of changedUsers) {
      // The other side can mute the user, too.
      if (user.userId === list.mySelfUserId) void followMicrophone(user);
      // Only changes of whoever fills the screen are logged. The check above stands apart because
      // that can be the user, too.
      if (user.userId !== list.fullScreenUserId) continue;
      const [isMuted, error] = await to(user.isMuted());
      if (error) continue;
      logProvider(`Participant ${isMuted ? 'muted' : 'unmuted'}, userId: ${toJson(user.userId)}`);
    }
  });

  useZoomEventListener(VIDEO_CALL_EVENTS.onRequireSystemPermission, ({permissionType = ''}) => {
    // Cuts everything up to the last underscore, so both "ZoomVideoSDKSystemPermissionType_Camera"
    // and "Camera" find the camera text. Other permissions have no text and show no alert.
    const title = PERMISSION_TEXTS.get(permissionType.replace(/^.*_/, ''));
    if (title) showAlert(intl.formatMessage(title), intl.formatMessage(messages.pleaseTurnOnTheToggle));
  });

  useZoomEventListener(VIDEO_CALL_EVENTS.onError, payload => {
    logProviderError(`Error received on video call provider, payload: ${toJson(payload)}`);
    // Before the join, "ZoomVideoSDKError_Wrong_Usage" reaches `onError`, while
    // "ZoomVideoSDKError_Session_Reconnecting" is merely logged. After the join, errors are logged
    // and nothing more.
    const {errorType} = payload;
    // A meeting that runs tells of its end.
    if (errorType && !hasJoined.current && !PASSING_ERRORS.test(errorType)) onError(errorType);
  });

  return {
    isInSession,
    microphone,
    mySelf: find(list.mySelfUserId),
    fullScreenUser,
    minifiedUsers: list.users.filter(({userId}) => userId !== list.fullScreenUserId),
    onPressPreview(user: VideoCallUser) {
      logCustomer(`Focused user: ${user.userId === list.mySelfUserId ? 'Customer' : 'Agent'}`);
      // Changes nothing but the id. The small pictures follow from it, so the one who filled the
      // screen before moves there.
      setList(known => ({...known, fullScreenUserId: user.userId}));
    },
  };
}
