import type {CoBrowseVendor} from './providers/coBrowse';
import type {
  CameraRollProvider,
  FileManagerProvider,
  MapsProvider,
  PermissionsModule,
  VectorIconsProvider,
  VideoPlayerView,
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

/** What the host supplies for each kind. */
export interface ExternalDependencies {
  FILE_MANAGER: FileManagerProvider;
  CAMERA_ROLL: CameraRollProvider;
  PERMISSIONS: PermissionsModule;
  VIDEO_PLAYER: VideoPlayerView;
  VECTOR_ICONS: VectorIconsProvider;
  MAPS: MapsProvider;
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
