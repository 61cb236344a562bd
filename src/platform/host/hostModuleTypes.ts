import type {Ref} from 'react';
import type {StyleProp, ViewStyle} from 'react-native';

/**
 * The native modules that a host app may provide, by name. Every module and every member may be missing.
 */

export interface DeviceInfoConstants {
  deviceId: string;
  deviceModelCode: string;
  deviceModelName: string;
  deviceLocale: string;
  timezone: string;
  appBundleId: string;
  appName: string;
  appVersion: string;
  appBuildNumber: string;
  deviceName: string;
  brand: string;
  systemVersion: string;
  isTablet: boolean;
}

export interface DeviceInfoMethods {
  getUserAgent(): Promise<string>;
  getCarrier(): Promise<string>;
  getCarrierSync(): string;
  isEmulator(): Promise<boolean>;
  isEmulatorSync(): boolean;
  getTotalMemory(): Promise<number>;
  getTotalMemorySync(): number;
  getUsedMemory(): Promise<number>;
  getUsedMemorySync(): number;
  getSupportedAbis(): Promise<string[]>;
  getSupportedAbisSync(): string[];
}

export interface PushInfo {
  autoRequestNotificationPermissions?: boolean;
  pushEnabled?: boolean;
}

export interface GeolocationOptions {
  enableHighAccuracy?: boolean;
  timeout?: number;
  maximumAge?: number;
}

export interface GeolocationPositionRecord {
  coords: {latitude: number; longitude: number; accuracy: number};
}

export interface ChimeAudioDevice {
  /** "BLUETOOTH", "WIRED_HEADSET", "BUILTIN_SPEAKER", "HANDSET" or another text. */
  type: string;
  label: string;
}

type LooseRecord = Record<string, unknown>;

/** The system's call screen. It sends `CallKitEvents`. What is for one platform only is missing on the other. */
export interface CallKitModule {
  setup(options: LooseRecord): Promise<unknown>;
  displayIncomingCall(callUUID: string, handle: string, ...details: unknown[]): void;
  startCall(callUUID: string, handle: string, contactIdentifier: string, ...details: unknown[]): void;
  answerIncomingCall(callUUID: string): void;
  endCall(callUUID: string): void;
  rejectCall(callUUID: string): void;
  endAllCalls(): void;
  setMutedCall(callUUID: string, muted: boolean): void;
  setOnHold(callUUID: string, held: boolean): void;
  setReachable(): void;
  sendDTMF(callUUID: string, key: string): void;
  reportConnectingOutgoingCallWithUUID(callUUID: string): void;
  reportConnectedOutgoingCallWithUUID(callUUID: string): void;
  reportEndCallWithUUID(callUUID: string, reason: number): void;
  reportUpdatedCall(callUUID: string, callerName: string): Promise<unknown>;
  updateDisplay(callUUID: string, displayName: string, handle: string, options?: LooseRecord): void;
  getCalls(): Promise<unknown>;
  isCallActive(callUUID: string): Promise<boolean>;
  checkIfBusy(): Promise<boolean>;
  checkSpeaker(): Promise<boolean>;
  isConnectionServiceAvailable(): Promise<boolean>;
  hasPhoneAccount(): Promise<boolean>;
  hasOutgoingCall(): Promise<boolean>;
  checkPhoneAccountPermission(permissions: string[]): Promise<boolean>;
  checkPhoneAccountEnabled(): Promise<boolean>;
  checkDefaultPhoneAccount(): Promise<boolean>;
  openPhoneAccounts(): void;
  openPhoneAccountSettings(): void;
  registerPhoneAccount(options?: LooseRecord): void;
  registerEvents(): void;
  setAvailable(available: boolean): void;
  canMakeMultipleCalls(allowed: boolean): void;
  setCurrentCallActive(callUUID: string): void;
  backToForeground(): void;
  setForegroundServiceSettings(settings: LooseRecord): void;
}

/**
 * Where the sound of a ZOOM call can go. A device is a text, its name with its type in round brackets: "Phone (EARPIECE)",
 * "Phone (SPEAKER_PHONE)", "Headphones (WIRED_HEADSET)", "Fern Buds (BLUETOOTH)". It sends `AudioDevicesEvents`.
 */
export interface AudioDevicesModule {
  getAudioDevices(): Promise<string[]>;
  getSelectedAudioDevice(): Promise<string>;
  setupAudioDevice(device: string): unknown;
}

/** What `QLRAudioDevices` sends, an event emitter. */
export interface AudioDevicesEvents {
  /** All that are there now, and the one in use. */
  onAudioDeviceChange: {selectedAudioDevice?: string; availableAudioDeviceList?: string[]};
}

interface CallKitCall {
  callUUID: string;
  /** The push's data, for a call that the app itself has put on the call screen. */
  payload?: LooseRecord;
}

/** What `QLRCallKit` sends, an event emitter. */
export interface CallKitEvents {
  didDisplayIncomingCall: CallKitCall;
  answerCall: CallKitCall;
  /** Also when the user declines. */
  endCall: CallKitCall;
  /** After `startCall`. */
  didReceiveStartCallAction: CallKitCall;
  didPerformSetMutedCallAction: {muted: boolean; callUUID: string};
  /** What has happened before anybody listened, under the same names. */
  didLoadWithEvents: {name: string; data: CallKitCall}[];
}

export interface ChimeVideoTile {
  tileId: number;
  /** The user's own camera. */
  isLocal: boolean;
}

export interface ChimeAttendee {
  attendeeId: string;
  /** The participant's id on the chat server. */
  externalUserId: string;
}

/** What `QLRAmazonChime` sends, an event emitter. */
export interface ChimeEvents {
  OnMeetingStart: unknown;
  OnMeetingEnd: unknown;
  OnError: unknown;
  OnChimeLogEvent: {logLevel: string; logMessage: string};
  OnAttendeesJoin: ChimeAttendee;
  OnAttendeesUnmute: unknown;
  OnAddVideoTile: ChimeVideoTile;
  OnRemoveVideoTile: ChimeVideoTile;
  /** All that are there now. */
  OnAudioDevicesChange: ChimeAudioDevice[];
}

/** The calls of an app that registers the provider "AMAZON_CHIME". It sends `ChimeEvents`. */
export interface ChimeModule {
  startMeeting(meeting: unknown, attendee: unknown, options: {audioMode: number}): void;
  stopMeeting(): void;
  setMute(muted: boolean): void;
  setCameraOn(on: boolean): void;
  switchCamera(): void;
  listAudioDevices(callback: (devices: ChimeAudioDevice[]) => void): void;
  /** The answer "NO" means failure. */
  setupAudioDevice(device: ChimeAudioDevice, callback: (answer: unknown) => void): void;
  setupDefaultAudioDevice(callback: (answer: unknown) => void): void;
  getSelectedAudioDevice(callback: (device: ChimeAudioDevice) => void): void;
  /** The native handle of a mounted `QLRAmazonChimeVideoView`; in a browser the element itself. */
  bindVideoView(viewHandle: unknown, tileId: number): void;
  unbindVideoView(tileId: number): void;
}

export interface ChimeVideoViewProps {
  ref?: Ref<object>;
  tileId: number;
  /** The small picture that lies over the large one. */
  isOnTop: boolean;
  style?: StyleProp<ViewStyle>;
}

export interface HostModuleMembers {
  /** Also the source of the host's commands: see `hostEvents`. */
  QLRGlobalEventEmitter: {
    /** On iOS `emitNativeEvent` gets under this name what arrives while the messenger is closed. */
    localNotificationIdentifier: string;
    emitNativeEvent(name: string, payload: LooseRecord): void;
    playDefaultSound(): void;
  };
  QLRMessengerEventsCenter: {emitJSEvent(group: string, type: string, payloadJson: string): void};
  QLRMessengerAnalytics: {
    trackScreen(screen: LooseRecord): void;
    trackEvent(eventType: string, eventJson: string): void;
  };
  QLRMessengerActionsHandler: {handleAction(name: string, payload?: LooseRecord): void};
  /** Gets the log where `loggerConfig` has `hasCustomTransport`: first the level of a line, then its parts. */
  QLRLoggerTransport: {write(first: unknown, rest: string[]): void};
  QLRAppInfo: {
    uniqueDeviceId: string;
    appVersion: string;
    pushInfo(callback: (info: PushInfo) => void): void;
  };
  QLRDeviceInfo: DeviceInfoConstants & DeviceInfoMethods;
  /** With "E2E", an app's end-to-end tests also find what is hidden from screen readers. */
  QLRBuildInfo: {appMode: string};
  QLRStringUtils: {generateUUID(): string};
  QLRNativeKitStyleSheet: {setStyles(styles: LooseRecord): void};
  QLRGeolocation: {
    getCurrentPosition(
      options: GeolocationOptions,
      onSuccess: (position: GeolocationPositionRecord) => void,
      onError: (error: {code: number; message?: string}) => void,
    ): void;
  };
  QLRSettings: {openLocationSettings(): void};
  QLRDeviceSettings: {openAppSettings(): void};
  QLROrientation: {lockToPortrait(): void; unlockAllOrientations(): void};
  QLRFileViewer: {open(url: string): Promise<unknown>};
  QLRCallKit: CallKitModule;
  QLRAmazonChime: ChimeModule;
  QLRAudioDevices: AudioDevicesModule;
  RootPresenter: {dismiss(): void};
  SSLPinningModule: {
    setPinnedDomains(hosts: string[]): void;
    configure(): Promise<unknown>;
    reset(): void;
  };
  /** Without it an Android phone shows no notification of what arrives while the messenger is closed. */
  GlobalAppState: {checkStatus(callback: (isInForeground: boolean) => void): void};
}

export type HostModuleName = keyof HostModuleMembers;
export type HostModules = {readonly [Name in HostModuleName]?: Partial<HostModuleMembers[Name]>};
