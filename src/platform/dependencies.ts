import type {JSXElementConstructor} from 'react';
import type {CoBrowseVendor} from './providers/coBrowse';
import type {
  CameraRollProvider,
  FileManagerProvider,
  MapViewProps,
  MarkerProps,
  PermissionsModule,
  VectorIconsProvider,
  VideoPlayerProps,
} from './providers/contracts';

export const EXTERNAL_DEPENDENCY = {
  FILE_MANAGER: 'FILE_MANAGER',
  CAMERA_ROLL: 'CAMERA_ROLL',
  PERMISSIONS: 'PERMISSIONS',
  VIDEO_PLAYER: 'VIDEO_PLAYER',
  VECTOR_ICONS: 'VECTOR_ICONS',
  MAPS: 'MAPS',
  CO_BROWSE: 'CO_BROWSE',
} as const;

/** A view may take more than these properties, as those of the packages do. */
type ViewTaking<Props> = JSXElementConstructor<Omit<Props, 'ref'>>;

/** What the host supplies for each kind. */
export interface ExternalDependencies {
  FILE_MANAGER: FileManagerProvider;
  CAMERA_ROLL: CameraRollProvider;
  PERMISSIONS: PermissionsModule;
  /** Its `ref` has `seek(seconds)`. */
  VIDEO_PLAYER: ViewTaking<VideoPlayerProps>;
  VECTOR_ICONS: VectorIconsProvider;
  /** The `ref` of the map has `animateToRegion(region, duration)`. */
  MAPS: {MapView?: ViewTaking<MapViewProps>; Marker?: ViewTaking<MarkerProps>};
  CO_BROWSE: CoBrowseVendor;
}

export type ExternalDependency = keyof ExternalDependencies;

const implementations: Partial<ExternalDependencies> = {};

/** Where a host app puts its own implementation of what the messenger cannot do by itself. */
export const MessengerDependenciesManager = {
  registerImplementation<K extends ExternalDependency>(
    kind: K,
    implementation: ExternalDependencies[K] | undefined,
  ): void {
    implementations[kind] = implementation;
  },
  getImplementation<K extends ExternalDependency>(kind: K): ExternalDependencies[K] | undefined {
    return implementations[kind];
  },
};
