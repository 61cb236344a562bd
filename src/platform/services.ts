import type {RefObject} from 'react';
import type {StatusBarProps, View} from 'react-native';
import type {GeolocationOptions, GeolocationPositionRecord} from './host/hostModuleTypes';
import type {Listener, Unsubscribe} from './listeners';

/**
 * What each service of the device offers. Every service has a native and a web implementation with these members.
 */

export interface PlatformInfo {
  /** Never "web": a browser shows the Android column of every platform rule unless the page says otherwise. */
  readonly os: 'ios' | 'android';
  readonly isIOS: boolean;
  readonly isAndroid: boolean;
  readonly isWeb: boolean;
  /** For the option of the same name of every animation. */
  readonly useNativeDriver: boolean;
  /** Android's API level, or the major version of iOS. */
  readonly version: number;
}

export interface KeyValueStore {
  getItem(key: string): Promise<string | null>;
  setItem(key: string, value: string): Promise<void>;
  removeItem(key: string): Promise<void>;
  getAllKeys(): Promise<string[]>;
}

export interface Reachability {
  /** Nothing while the device cannot tell. */
  isConnected(): Promise<boolean | undefined>;
  /** The listener hears the present state soon after, and then every change. */
  subscribe(listener: Listener<boolean | undefined>): Unsubscribe;
}

export type AppStateName = 'active' | 'background' | 'inactive';

export interface AppStateService {
  current(): AppStateName;
  subscribe(listener: Listener<AppStateName>): Unsubscribe;
}

/** Whether the screen stays on by itself. */
export interface KeepAwake {
  activate(): void;
  deactivate(): void;
}

export interface WindowSize {
  width: number;
  height: number;
  fontScale: number;
}

export interface WindowSizeService {
  get(): WindowSize;
  subscribe(listener: Listener<WindowSize>): Unsubscribe;
}

export interface LayoutDirection {
  isRTL(): Promise<boolean>;
  isRTLNow(): boolean;
  /** Turns everything that React Native shows, from the next start of a surface on. */
  forceRTL(isRTL: boolean): void;
  /** Whether left and right change places in styles while the layout runs from right to left. */
  allowSwap(isAllowed: boolean): void;
  /** Turns the messenger, and leaves the app around it as it is. */
  turnMessenger(isRTL: boolean): void;
  /** Whether left and right have to change places in our own styles, since nobody else sees to it. */
  mustMirrorStyles(): boolean;
  /** Whether borders and corners have to stay as they are then, since the phone draws them the other way round. */
  mirrorsBorders(): boolean;
  subscribe(listener: Listener<boolean>): Unsubscribe;
  /** The language of the messenger's texts, which needn't be that of the page around it. */
  setLanguage(locale: string): void;
}

export interface RootDirection {
  dir?: 'ltr' | 'rtl';
  lang?: string;
  style?: {direction: 'ltr' | 'rtl'};
}

export interface HardwareBack {
  /** The listener that came last is asked first; the first one that answers true ends the round. */
  subscribe(listener: () => boolean): Unsubscribe;
}

export type BarStyle = 'default' | 'light-content' | 'dark-content';

export type StatusBarEntry = StatusBarProps;

/** A function that the platform lacks is left out; callers skip it. */
export interface StatusBarManager {
  pushStackEntry?(entry: StatusBarEntry): StatusBarEntry;
  popStackEntry?(entry: StatusBarEntry): void;
  replaceStackEntry?(entry: StatusBarEntry, replacement: StatusBarEntry): StatusBarEntry;
  setHidden?(hidden: boolean, animation?: 'none' | 'fade' | 'slide'): void;
  setBarStyle?(style: BarStyle, animated?: boolean): void;
  setBackgroundColor?(color: string, animated?: boolean): void;
  setTranslucent?(translucent: boolean): void;
}

export type KeyboardPhase = 'willShow' | 'didShow' | 'willHide' | 'didHide';

export interface KeyboardService {
  /** One call each time the keyboard shows or hides: before it moves on iOS, afterwards elsewhere. */
  subscribe(listener: (visible: boolean, height: number) => void): Unsubscribe;
  subscribePhases(listener: (phase: KeyboardPhase, height: number) => void): Unsubscribe;
  dismiss(): void;
  /** The text field that the user is in. */
  focusedField(): unknown;
  /** It is drawn on the screen, and comes along with the focus of a field. */
  isOnScreen(): boolean;
}

/** A reference to a view, or the view itself. */
export type ViewTarget = {current: unknown} | object | null | undefined;

export interface ScreenReader {
  isEnabled(): Promise<boolean>;
  /** The last known answer. */
  isEnabledNow(): boolean;
  subscribe(listener: Listener<boolean>): Unsubscribe;
  /** `queue` lets what is being read end first, where the platform can do that. */
  announce(text: string, options?: {queue?: boolean}): void;
  /** Tells whether an announcement was read to its end. Only iOS knows. */
  subscribeAnnouncementFinished(listener: Listener<boolean>): Unsubscribe;
  focus(target: ViewTarget): void;
  /** The same, unless the user is at another control. A phone cannot tell. */
  focusIfFree(target: ViewTarget): void;
}

/** A hook that gives the handlers of a button. */
export type DisabledFocus = (
  isDisabled: boolean,
) => {onFocus: (event: unknown) => void; onBlur: () => void} | undefined;

/** A hook that gives the properties of a scene. */
export type SceneFocus = (
  isCovered: boolean,
) => {ref: RefObject<View | null>; onFocus: (event: unknown) => void} | undefined;

export interface Insets {
  top: number;
  right: number;
  bottom: number;
  left: number;
}

export interface LinkOpener {
  /** Fails when nothing on the device opens the address. */
  open(url: string): Promise<void>;
}

export interface Clipboard {
  copyText(text: string): Promise<boolean>;
}

export type SpeechEvent = 'start' | 'finish' | 'cancel';

export interface Speech {
  speak(text: string, options?: {language?: string}): void;
  stop(): void;
  subscribe(listener: Listener<SpeechEvent>): Unsubscribe;
}

export interface PickedFile {
  uri: string;
  type?: string;
  fileName?: string;
  fileSize?: number;
}

export interface PickedMedia extends PickedFile {
  width?: number;
  height?: number;
  /** Seconds, for a video. */
  duration?: number;
  /** The picture that stands for a video. */
  thumbnailUrl?: string;
}

export interface MediaPickerOptions {
  mediaType?: 'photo' | 'video' | 'mixed';
  selectionLimit?: number;
}

export interface MediaPickerResult {
  assets?: PickedMedia[];
  didCancel?: boolean;
  /** "permission": the user has refused the camera. */
  errorCode?: string;
  errorMessage?: string;
}

export interface FileChooserOptions {
  maxSelectionCount?: number;
  /** MIME types. Every type when empty. */
  supportedMediaTypes?: readonly string[];
}

export interface UploadAsset {
  uri: string;
  type?: string;
  name?: string;
  size?: number;
}

export interface DeviceEvents {
  subscribe<T = unknown>(event: string, listener: Listener<T>): Unsubscribe;
  emit(event: string, payload?: unknown): void;
}

export interface PushRegistration {
  token: string;
  os?: string;
}

export interface PushNotification extends Record<string, unknown> {
  title?: string;
  message?: string;
  /** The user tapped it. */
  userInteraction?: boolean;
  foreground?: boolean;
  data?: Record<string, unknown>;
  userInfo?: Record<string, unknown>;
}

export interface PushConfiguration {
  onRegister(registration: PushRegistration): void;
  onNotification(notification: PushNotification): void;
  senderId?: string;
  permissions?: {alert?: boolean; badge?: boolean; sound?: boolean};
  requestPermissions?: boolean;
}

export interface LocalNotification extends Record<string, unknown> {
  id?: string;
  title?: string;
  message: string;
  ticker?: string;
  channelId?: string;
  userInfo?: Record<string, unknown>;
}

/** What the phone shows of the app. On Android only the channel tells whose a push is. */
export interface ShownNotification {
  channelId?: string;
  data?: Record<string, unknown>;
}

export interface PushNotifications {
  configure(configuration: PushConfiguration): Promise<void>;
  createChannel(channel: {channelId: string; channelName: string}): Promise<void>;
  localNotification(notification: LocalNotification): Promise<void>;
  /** Takes away what still stands there, pushes included. */
  withdraw(isMeant: (notification: ShownNotification) => boolean): Promise<void>;
}

export type VoipPushEvent = 'register' | 'unregister' | 'notification' | 'didLoadWithEvents';

export interface VoipPush {
  subscribe<T = unknown>(event: VoipPushEvent, listener: Listener<T>): Unsubscribe;
}

export interface CrashReportOptions {
  /** The project address of the running platform. Without one nothing is reported. */
  dsn?: string;
  release?: string;
  dist?: string;
  tags?: Record<string, string>;
  extra?: Record<string, unknown>;
  /** A report with a message for which this answers true is dropped. */
  isIgnored?(message: string): boolean;
}

export interface CrashReports {
  /** Answers whether reports can be sent. */
  start(options: CrashReportOptions): boolean;
  isStarted(): boolean;
  captureException(error: unknown): void;
}

/** The position as React Native's optional package gives it, and browsers. */
export interface OptionalGeolocation {
  getCurrentPosition(
    onSuccess: (position: GeolocationPositionRecord) => void,
    onError?: (error: {code: number}) => void,
    options?: GeolocationOptions,
  ): void;
}
