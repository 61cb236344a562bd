import {createContext, useContext} from 'react';
import {namesOf} from '../../core/utils/names';
import {
  requireSuccess,
  type ZoomHandle,
  type ZoomJoinSettings,
  type ZoomSdk,
  type ZoomUser,
  type ZoomUserRecord,
} from './sdk';

/** Somebody in the meeting. The statuses are asked for anew each time, so one record serves for the whole session. */
export interface VideoCallUser {
  userId: string;
  /** The participant's id on the chat server. */
  userName: string;
  customUserId: string;
  isMuted(): Promise<boolean>;
  isVideoOn(): Promise<boolean>;
}

export const VIDEO_CALL_EVENTS = namesOf(
  'onSessionJoin',
  'onSessionLeave',
  'onUserVideoStatusChanged',
  'onUserAudioStatusChanged',
  'onUserActiveAudioChanged',
  'onUserJoin',
  'onUserLeave',
  'onUserNameChanged',
  'onUserVideoNetworkStatusChanged',
  'onRequireSystemPermission',
  'onError',
);

/** What the provider asks the phone for. */
export const PERMISSION_TYPES = namesOf('Camera', 'Microphone');

/** How a picture fills its place. */
const VIDEO_ASPECT = namesOf('Original', 'FullFilled', 'LetterBox', 'PanAndScan');

/** What each event carries, with its users made ready. */
export interface ZoomEvents {
  onSessionJoin: {mySelf: VideoCallUser};
  onSessionLeave: object;
  onUserJoin: {remoteUsers: VideoCallUser[]};
  onUserLeave: {remoteUsers: VideoCallUser[]; leftUsers: VideoCallUser[]};
  onUserVideoStatusChanged: {changedUsers: VideoCallUser[]};
  onUserAudioStatusChanged: {changedUsers: VideoCallUser[]};
  onUserActiveAudioChanged: {changedUsers: VideoCallUser[]};
  onUserNameChanged: object;
  onUserVideoNetworkStatusChanged: object;
  onRequireSystemPermission: {permissionType?: string};
  onError: {errorType?: string};
}

/** The way to the provider's package. It stays the same for the whole call. */
export interface ZoomSession {
  /** Draws somebody's picture. */
  VideoView: ZoomSdk['ZoomView'];
  /** Cut to fill the place that it has. */
  videoAspect: string;
  getMySelf(): Promise<VideoCallUser>;
  getRemoteUsers(): Promise<VideoCallUser[]>;
  getSessionID(): Promise<string>;
  /** These three fail when the package refuses. */
  setMuted(isMuted: boolean): Promise<void>;
  setVideoOn(isOn: boolean): Promise<void>;
  switchCamera(): Promise<void>;
  canSwitchSpeaker(): Promise<boolean>;
  getSpeakerStatus(): Promise<boolean>;
  setSpeaker(isOn: boolean): Promise<void>;
  /** Returns the function that ends the subscription. */
  addListener<Name extends keyof ZoomEvents>(
    name: Name,
    listener: (payload: ZoomEvents[Name]) => void,
  ): () => void;
  joinSession(settings: ZoomJoinSettings): Promise<void>;
  leaveSession(): void;
}

const USER_FIELDS = ['mySelf', 'remoteUsers', 'leftUsers', 'changedUsers'];

/** `getHandle` gives the latest handle. */
export function createZoomSession(sdk: ZoomSdk, getHandle: () => ZoomHandle): ZoomSession {
  const toUser = (given: ZoomUser | ZoomUserRecord): VideoCallUser => {
    const user = given instanceof sdk.ZoomVideoSdkUser ? given : new sdk.ZoomVideoSdkUser(given);
    const {userId, userName, customUserId} = user;
    return {
      userId,
      userName,
      customUserId: customUserId || userId,
      isMuted: () => user.audioStatus.isMuted(),
      isVideoOn: () => user.videoStatus.isOn(),
    };
  };
  const toUsers = (given: unknown) => (Array.isArray(given) ? given.filter(Boolean).map(toUser) : []);
  const readPayload = (payload: Record<string, unknown> = {}) => {
    const users = USER_FIELDS.filter(field => payload[field]).map(field => {
      const value = payload[field];
      return [field, Array.isArray(value) ? toUsers(value) : toUser(value as ZoomUserRecord)];
    });
    return {...payload, ...Object.fromEntries(users)};
  };
  const part = <Name extends 'session' | 'audioHelper' | 'videoHelper'>(name: Name) => {
    const found = getHandle()[name];
    if (!found) throw new Error(`The package has no ${name}`);
    return found as NonNullable<ZoomHandle[Name]>;
  };

  /** A call that is over, or has failed, must not connect the user any more. */
  let hasLeft = false;
  const session: ZoomSession = {
    VideoView: sdk.ZoomView,
    videoAspect: sdk.VideoAspect[VIDEO_ASPECT.PanAndScan],
    getMySelf: async () => toUser(await part('session').getMySelf()),
    getRemoteUsers: async () => toUsers(await part('session').getRemoteUsers()),
    getSessionID: async () => part('session').getSessionID(),
    async setMuted(isMuted) {
      const {userId} = await session.getMySelf();
      const helper = part('audioHelper');
      await requireSuccess(isMuted ? helper.muteAudio(userId) : helper.unmuteAudio(userId));
    },
    setVideoOn: async isOn =>
      requireSuccess(isOn ? part('videoHelper').startVideo() : part('videoHelper').stopVideo()),
    switchCamera: async () => requireSuccess(part('videoHelper').switchCamera()),
    canSwitchSpeaker: async () => part('audioHelper').canSwitchSpeaker(),
    getSpeakerStatus: async () => part('audioHelper').getSpeakerStatus(),
    setSpeaker: async isOn => requireSuccess(part('audioHelper').setSpeaker(isOn)),
    addListener(name, listener) {
      const subscription = getHandle().addListener?.(sdk.EventType[name], payload =>
        listener(readPayload(payload) as never),
      );
      return () => subscription?.remove();
    },
    async joinSession(settings) {
      if (hasLeft) throw new Error('The call is over');
      await getHandle().joinSession?.(settings);
      // The user has hung up meanwhile, when there was nothing yet to leave.
      if (hasLeft) session.leaveSession();
    },
    leaveSession() {
      hasLeft = true;
      getHandle().leaveSession?.();
    },
  };
  return session;
}

export const ZoomSessionContext = createContext<ZoomSession | undefined>(undefined);

export function useZoomSession(): ZoomSession {
  const session = useContext(ZoomSessionContext);
  if (!session) throw new Error('A meeting needs the root view of its provider');
  return session;
}
