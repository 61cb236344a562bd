import {
  type ExternalDependencies,
  type ExternalDependency,
  MessengerDependenciesManager,
} from '../dependencies';
import {MissingPackageError} from '../missingPackage';

/** What an optional package can do as well. */
type OfPackage = Exclude<ExternalDependency, 'CO_BROWSE'>;

const advice = {
  FILE_MANAGER: [
    'file utility',
    'react-native-blob-util',
    'file utility provider',
    'QLRFileManager interface',
  ],
  CAMERA_ROLL: [
    'camera roll',
    '@react-native-camera-roll/camera-roll',
    'camera roll provider',
    'QLRCameraRoll interface',
  ],
  PERMISSIONS: [
    'permissions',
    'react-native-permissions',
    'permissions provider',
    'QLRPermissions interface',
  ],
  VIDEO_PLAYER: ['video', 'react-native-video', 'video player', 'QLRVideoPlayer class'],
  MAPS: ['maps', 'react-native-maps', 'maps provider', 'QLRMaps class'],
  VECTOR_ICONS: [
    'vector icons',
    '@react-native-vector-icons/fontello',
    'vector icons provider',
    'QLRVectorIcons interface',
  ],
} as const satisfies Record<OfPackage, readonly string[]>;

/** Tells the integrator what to install or to implement. */
export function missingProviderError(kind: OfPackage): Error {
  const [module, packageName, provider, contract] = advice[kind];
  const alternative = ` or implement a custom ${provider} using ${contract}`;
  return new MissingPackageError(`${module} module`, packageName, alternative);
}

/** The host's implementation, else the optional package's. Looked up at every use, so a host may register late. */
export function findProvider<K extends OfPackage>(
  kind: K,
  optional: ExternalDependencies[K] | undefined,
): ExternalDependencies[K] {
  const provider = MessengerDependenciesManager.getImplementation(kind) ?? optional;
  if (!provider) throw missingProviderError(kind);
  return provider;
}
