import type {ComponentType, ReactNode} from 'react';
import type {StyleProp, ViewStyle} from 'react-native';

/** What the messenger uses of the provider's package. An operation of the handle may be missing. */
export interface ZoomSdk {
  ZoomVideoSdkProvider: ComponentType<{config: ZoomConfig; children: ReactNode}>;
  /** Gives another handle at each drawing; the helpers and functions in it stay the same. */
  useZoom(): ZoomHandle;
  ZoomView: ComponentType<{userId?: string; videoAspect?: string; style?: StyleProp<ViewStyle>}>;
  ZoomVideoSdkUser: new (user: ZoomUserRecord) => ZoomUser;
  EventType: Record<string, string>;
  VideoAspect: Record<string, string>;
}

export interface ZoomConfig {
  domain: string;
  enableLog: boolean;
  enableCallKit: boolean;
}

/** As events carry users. */
export interface ZoomUserRecord {
  userId: string;
  userName: string;
  customUserId?: string;
}

export interface ZoomUser extends ZoomUserRecord {
  audioStatus: {isMuted(): Promise<boolean>};
  videoStatus: {isOn(): Promise<boolean>};
}

/** The name of an error, or `SUCCESS`. */
type Answer = Promise<unknown>;

export interface ZoomHandle {
  session?: {
    getMySelf(): Promise<ZoomUser>;
    getRemoteUsers(): Promise<ZoomUser[] | undefined>;
    getSessionID(): Promise<string>;
  };
  audioHelper?: {
    muteAudio(userId: string): Answer;
    unmuteAudio(userId: string): Answer;
    setSpeaker(isOn: boolean): Answer;
    getSpeakerStatus(): Promise<boolean>;
    canSwitchSpeaker(): Promise<boolean>;
  };
  videoHelper?: {startVideo(): Answer; stopVideo(): Answer; switchCamera(): Answer};
  addListener?(type: string, listener: (payload: never) => void): {remove(): void};
  isInSession?(): Promise<boolean>;
  joinSession?(settings: ZoomJoinSettings): Promise<unknown>;
  leaveSession?(endForAll?: boolean): unknown;
  cleanup?(): unknown;
}

export interface ZoomJoinSettings {
  sessionName: string;
  token: string;
  sessionPassword: string;
  userName: string;
  audioOptions: {connect: boolean; mute: boolean; autoAdjustSpeakerVolume: boolean};
  videoOptions: {localVideoOn: boolean};
  sessionIdleTimeoutMins: number;
}

const SUCCESS = 'ZoomVideoSDKError_Success';

/** What the package refuses is no rejection, but an answer: the name of an error, or false. */
export async function requireSuccess(answer: unknown): Promise<void> {
  const result = await answer;
  if (result === false || (typeof result === 'string' && result !== SUCCESS)) throw new Error(String(result));
}
