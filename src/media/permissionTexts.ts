/*
 * Turns permission identifiers into words for the sentences that explain a refusal.
 * `listPermissions` names each permission through `displayName` and joins the names, while
 * `permissionText` looks up and formats a text with the caller's `formatMessage` or the default
 * formatter.
 */
import {platform} from '../platform/platform';
import {PermissionsProvider} from '../platform/providers/permissionsProvider';
import {defineMessages, formatIntlMessage} from '../ui-foundation/intl/formatMessage';
import type {IntlFormatter, MessageDescriptor, MessageValues} from '../ui-foundation/intl/types';

/** Without a `formatMessage` the texts are English. */
export type PartialIntl = Partial<Pick<IntlFormatter, 'formatMessage'>>;

const messages = defineMessages({
  camera: 'Camera',
  location: 'Location',
  coarseLocation: '',
  preciseLocation: 'Precise Location',
  photoLibrary: 'Photo Library',
  microphone: 'Microphone',
  recordAudio: 'Record Audio',
  readExternalStorage: 'Read External Storage',
  writeExternalStorage: 'Write External Storage',
  and: 'and',
  notNow: 'Not Now',
  openSettings: 'Open Settings',
  permissionsAccessIsRequiredByThisFeature: '{permissionsList} access is required for this feature',
  inDeviceSettingsTurnOnPermissions: 'In device settings, turn on {permissionsList}.',
});

type TextKey = keyof typeof messages;

/**
 * The keys are the names of the constants in the permission tables, not the identifiers that the
 * system uses.
 */
const namesByPermission: Record<'IOS' | 'ANDROID', Record<string, TextKey>> = {
  IOS: {
    CAMERA: 'camera',
    PHOTO_LIBRARY: 'photoLibrary',
    MICROPHONE: 'microphone',
    LOCATION_WHEN_IN_USE: 'location',
  },
  ANDROID: {
    CAMERA: 'camera',
    RECORD_AUDIO: 'recordAudio',
    READ_EXTERNAL_STORAGE: 'readExternalStorage',
    WRITE_EXTERNAL_STORAGE: 'writeExternalStorage',
    ACCESS_FINE_LOCATION: 'preciseLocation',
    ACCESS_COARSE_LOCATION: 'coarseLocation',
  },
};

export function permissionText(key: TextKey, intl: PartialIntl, values?: MessageValues): string {
  const descriptor: MessageDescriptor = messages[key];
  return intl.formatMessage ? intl.formatMessage(descriptor, values) : formatIntlMessage(descriptor, values);
}

/** Knows a permission also by its constant, for apps without the package that has the system's names. */
function displayName(permission: string, intl: PartialIntl): string {
  const system = platform.isIOS ? 'IOS' : 'ANDROID';
  const names = namesByPermission[system];
  // Looks from the value back to its name: with a table of {CAMERA: 'x.CAMERA'}, 'x.CAMERA' finds
  // CAMERA.
  const isPermission = (constant: string) =>
    PermissionsProvider.getPermissions()[system][constant] === permission;
  // `Object.hasOwn` keeps inherited names such as "toString" from passing for permissions.
  const constant = Object.hasOwn(names, permission) ? permission : Object.keys(names).find(isPermission);
  // A permission without an entry, such as an app's own, is shown as it came.
  return constant ? permissionText(names[constant], intl) : permission;
}

/** "A", "A and B", "A, B and C". The approximate location has no name: it goes with the precise one. */
export function listPermissions(permissions: readonly string[], intl: PartialIntl): string {
  const names = permissions.map(permission => displayName(permission, intl)).filter(Boolean);
  // An empty list reads as the location too, so the sentence always has a subject.
  if (names.length === 0) return permissionText('location', intl);
  // `pop` shortens `names`, so the join below covers the others only: Camera, Microphone and
  // Location become "Camera, Microphone" plus "and Location".
  const last = names.pop() ?? '';
  return names.length > 0 ? `${names.join(', ')} ${permissionText('and', intl)} ${last}` : last;
}
