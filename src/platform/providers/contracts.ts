import type {ComponentType, ReactNode, Ref} from 'react';
import type {StyleProp, ViewStyle} from 'react-native';

/** What the messenger calls on the host's implementations, and on the optional packages that stand in for them. */

/** Absolute paths of folders that the app may write to. */
export interface Directories {
  CacheDir?: string;
  DocumentDir?: string;
  DownloadDir?: string;
}

export interface DownloadRequest {
  url: string;
  filePath: string;
  mimeType?: string;
  onProgress?: (fraction: number) => void;
  /** A plain request in the background, without the system's download handling. */
  silent?: boolean;
  headers?: Record<string, string>;
}

export interface FileInfo {
  type: 'file' | 'directory';
  size: number;
}

export type FileEncoding = 'utf8' | 'base64' | 'ascii';

export interface MediaStoreCopy {
  fileName: string;
  parentFolder: string;
  mimeType: string;
  filePath: string;
  collection: string;
}

/** Files of the device. Paths are absolute, without "file://". What fails has to reject. */
export interface FileManagerProvider {
  dirs?: Directories;
  checkIfFileExists?(request: {filePath: string}): Promise<boolean>;
  /** Gives the path of the file that it has written. An answer other than 2xx is a failure. */
  downloadFile?(request: DownloadRequest): Promise<string>;
  /** Copies a file, over the one that may be there, and gives the copy's path. */
  cacheFile?(request: {sourceFile: string; filePath: string}): Promise<string>;
  /** Gives the path of the new file. With "base64" the data are bytes. */
  createFile?(request: {data: string; encoding?: FileEncoding; filePath: string}): Promise<string>;
  /** Gives the content as a text, or its bytes as "base64". */
  readFile?(request: {encoding?: FileEncoding; filePath: string}): Promise<string>;
  deleteFile?(request: {filePath: string}): Promise<void>;
  /** With all that is in it. */
  deleteDirectory?(request: {dirPath: string}): Promise<void>;
  /** The size is in bytes. */
  getFileInfo?(request: {filePath: string}): Promise<FileInfo>;
  /** Makes a folder unless it is there. */
  checkOrCreateDirectory?(request: {dirPath: string}): Promise<void>;
  /** Shows a file among the user's own on Android, and gives its new address ("content://…"). */
  copyToMediaStore?(request: MediaStoreCopy): Promise<string>;
}

export interface CameraRollProvider {
  saveAsset?(uri: string, options?: object): Promise<unknown>;
  save?(uri: string, options?: object): Promise<unknown>;
}

export type PermissionTable = Record<string, string>;

export interface PermissionResults {
  DENIED: string;
  GRANTED: string;
  LIMITED: string;
  BLOCKED: string;
  UNAVAILABLE?: string;
}

export interface PermissionsModule {
  PERMISSIONS: {IOS: PermissionTable; ANDROID: PermissionTable};
  RESULTS: PermissionResults;
  check(permission: string): Promise<string>;
  request(permission: string): Promise<string>;
}

export interface VideoPlayerHandle {
  seek(seconds: number): void;
}

export interface VideoPlayerProps {
  ref?: Ref<VideoPlayerHandle>;
  source: {uri: string; headers?: Record<string, string>; startPosition?: number};
  paused?: boolean;
  muted?: boolean;
  controls?: boolean;
  poster?: string;
  resizeMode?: 'contain' | 'cover' | 'stretch';
  style?: StyleProp<ViewStyle>;
  onLoadStart?: () => void;
  onLoad?: (event: {duration: number}) => void;
  onProgress?: (event: {currentTime: number}) => void;
  onBuffer?: (event: {isBuffering: boolean}) => void;
  onSeek?: (event: {currentTime: number; seekTime: number}) => void;
  onEnd?: () => void;
  onError?: (error: unknown) => void;
}

export type VideoPlayerView = ComponentType<VideoPlayerProps>;

export interface Coordinate {
  latitude: number;
  longitude: number;
}

export interface MapRegion extends Coordinate {
  latitudeDelta: number;
  longitudeDelta: number;
}

export interface MapHandle {
  animateToRegion(region: MapRegion, duration?: number): void;
}

export interface MapViewProps {
  ref?: Ref<MapHandle>;
  style?: StyleProp<ViewStyle>;
  region?: MapRegion;
  moveOnMarkerPress?: boolean;
  onPress?: () => void;
  onPoiClick?: () => void;
  testID?: string;
  accessibilityLabel?: string;
  userInterfaceStyle?: 'light' | 'dark';
  children?: ReactNode;
}

export interface MarkerProps {
  coordinate: Coordinate;
  onPress?: () => void;
  tracksViewChanges?: boolean;
  testID?: string;
  children?: ReactNode;
}

export interface MapsProvider {
  MapView?: ComponentType<MapViewProps>;
  Marker?: ComponentType<MarkerProps>;
}

export interface FontelloGlyph {
  css: string;
  code: number;
  svg?: {path: string; width: number};
}

/** The part of a Fontello font configuration that an icon set is made from. */
export interface FontelloConfig {
  name: string;
  units_per_em?: number;
  ascent?: number;
  glyphs: readonly FontelloGlyph[];
}

export interface IconProps {
  name: string;
  size?: number;
  color?: string;
  style?: StyleProp<ViewStyle>;
  testID?: string;
}

export interface VectorIconsProvider {
  createIconSetFromFontello(config: FontelloConfig): ComponentType<IconProps>;
}
