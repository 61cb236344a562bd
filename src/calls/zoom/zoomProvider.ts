import {createContext, useContext} from 'react';
import {namesOf} from '../../core/utils/names';
import {toPlainRecord} from '../../core/utils/objects';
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

interface ZoomSession {
  getMySelf(): Promise<VideoCallUser>;
  getRemoteUsers(): Promise<VideoCallUser[]>;
  /** The user first. */
  getAllUsers(): Promise<VideoCallUser[]>;
  getSessionID(): Promise<string>;
}

/** What is set fails when the package refuses. */
export interface ZoomAudioHelper {
  setMuted(isMuted: boolean): Promise<void>;
  canSwitchSpeaker(): Promise<boolean>;
  getSpeakerStatus(): Promise<boolean>;
  setSpeaker(isOn: boolean): Promise<void>;
}

interface ZoomVideoHelper {
  setVideoOn(isOn: boolean): Promise<void>;
  switchCamera(): Promise<void>;
}

/** The way to the provider's package. It and its parts stay the same for the whole call. */
interface ZoomProvider {
  /** Draws somebody's picture. */
  VideoView: ZoomSdk['ZoomView'];
  /** Cut to fill the place that it has. */
  videoAspect: string;
  session: ZoomSession;
  audioHelper: ZoomAudioHelper;
  videoHelper: ZoomVideoHelper;
  /** Returns the function that ends the subscription. */
  addListener<Name extends keyof ZoomEvents>(
    name: Name,
    listener: (payload: ZoomEvents[Name]) => void,
  ): () => void;
  isInSession(): Promise<boolean>;
  joinSession(settings: ZoomJoinSettings): Promise<void>;
  leaveSession(): void;
  cleanup(): void;
}

const USER_FIELDS = ['mySelf', 'remoteUsers', 'leftUsers', 'changedUsers'];

/** `getHandle` gives the latest handle. */
export function createZoomProvider(sdk: ZoomSdk, getHandle: () => ZoomHandle): ZoomProvider {
  const buildVideoCallUser = (given: ZoomUser | ZoomUserRecord): VideoCallUser => {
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
  const buildVideoCallUsers = (given: unknown) =>
    Array.isArray(given) ? given.filter(Boolean).map(buildVideoCallUser) : [];
  /** An event that carries nothing may say so with null. */
  const readPayload = (given: unknown) => {
    const payload = toPlainRecord(given);
    const users = USER_FIELDS.filter(field => payload[field]).map(field => {
      const value = payload[field];
      return [
        field,
        Array.isArray(value) ? buildVideoCallUsers(value) : buildVideoCallUser(value as ZoomUserRecord),
      ];
    });
    return {...payload, ...Object.fromEntries(users)};
  };
  const part = <Name extends 'session' | 'audioHelper' | 'videoHelper'>(name: Name) => {
    const found = getHandle()[name];
    if (!found) throw new Error(`The package has no ${name}`);
    return found as NonNullable<ZoomHandle[Name]>;
  };

  const session: ZoomSession = {
    getMySelf: async () => buildVideoCallUser(await part('session').getMySelf()),
    getRemoteUsers: async () => buildVideoCallUsers(await part('session').getRemoteUsers()),
    getAllUsers: async () => [await session.getMySelf(), ...(await session.getRemoteUsers())],
    getSessionID: async () => part('session').getSessionID(),
  };
  /** A call that is over, or has failed, must not connect the user any more. */
  let hasLeft = false;
  const leaveSession = () => {
    hasLeft = true;
    getHandle().leaveSession?.();
  };

  return {
    VideoView: sdk.ZoomView,
    videoAspect: sdk.VideoAspect[VIDEO_ASPECT.PanAndScan],
    session,
    audioHelper: {
      async setMuted(isMuted) {
        const {userId} = await session.getMySelf();
        const helper = part('audioHelper');
        await requireSuccess(isMuted ? helper.muteAudio(userId) : helper.unmuteAudio(userId));
      },
      canSwitchSpeaker: async () => part('audioHelper').canSwitchSpeaker(),
      getSpeakerStatus: async () => part('audioHelper').getSpeakerStatus(),
      setSpeaker: async isOn => requireSuccess(part('audioHelper').setSpeaker(isOn)),
    },
    videoHelper: {
      setVideoOn: async isOn =>
        requireSuccess(isOn ? part('videoHelper').startVideo() : part('videoHelper').stopVideo()),
      switchCamera: async () => requireSuccess(part('videoHelper').switchCamera()),
    },
    addListener(name, listener) {
      const subscription = getHandle().addListener?.(sdk.EventType[name], payload =>
        listener(readPayload(payload) as never),
      );
      return () => subscription?.remove();
    },
    isInSession: async () => Boolean(await getHandle().isInSession?.()),
    async joinSession(settings) {
      if (hasLeft) throw new Error('The call is over');
      await getHandle().joinSession?.(settings);
      // The user has hung up meanwhile, when there was nothing yet to leave.
      if (hasLeft) leaveSession();
    },
    leaveSession,
    cleanup: () => void getHandle().cleanup?.(),
  };
}

export const ZoomProviderContext = createContext<ZoomProvider | undefined>(undefined);

export function useZoomProvider(): ZoomProvider {
  const provider = useContext(ZoomProviderContext);
  if (!provider) throw new Error('A meeting needs the root view of its provider');
  return provider;
}

export const useZoomSession = (): ZoomSession => useZoomProvider().session;
export const useZoomAudioHelper = (): ZoomAudioHelper => useZoomProvider().audioHelper;
export const useZoomVideoHelper = (): ZoomVideoHelper => useZoomProvider().videoHelper;
