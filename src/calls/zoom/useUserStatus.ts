/*
 * Asks the user's record for its mute and video state and stores the answers with the id they
 * belong to. It asks when the id changes and when a status event names that user. If either
 * question fails, the last known status stays.
 */
import {useEffect, useState} from 'react';
import {useLatest} from '../../ui-foundation/contexts/hooks';
import {useZoomEventListener} from './useZoomEventListener';
import {VIDEO_CALL_EVENTS, type VideoCallUser} from './zoomProvider';

interface UserStatus {
  isMuted: boolean;
  isVideoOn: boolean;
}

/** Whether somebody can be heard and seen, as the meeting says it. */
export function useUserStatus(user: VideoCallUser | undefined): UserStatus {
  const userId = user?.userId;
  const latest = useLatest(user);
  const [known, setKnown] = useState<UserStatus & {userId?: string}>();

  const read = () => {
    const asked = latest.current;
    if (!asked) return;
    Promise.all([asked.isMuted(), asked.isVideoOn()]).then(
      ([isMuted, isVideoOn]) => setKnown({userId: asked.userId, isMuted, isVideoOn}),
      () => {},
    );
  };
  const readWhenMeant = ({changedUsers}: {changedUsers: VideoCallUser[]}) => {
    if (changedUsers.some(changed => changed.userId === latest.current?.userId)) read();
  };

  // biome-ignore lint/correctness/useExhaustiveDependencies: another user, another status
  useEffect(read, [userId]);
  useZoomEventListener(VIDEO_CALL_EVENTS.onUserVideoStatusChanged, readWhenMeant);
  useZoomEventListener(VIDEO_CALL_EVENTS.onUserAudioStatusChanged, readWhenMeant);
  useZoomEventListener(VIDEO_CALL_EVENTS.onUserActiveAudioChanged, readWhenMeant);

  // After a change from user 1 to user 2, a late answer for 1 still carries id 1 and is not shown.
  // Both values are false until 2 has answered.
  return known && known.userId === userId ? known : {isMuted: false, isVideoOn: false};
}
