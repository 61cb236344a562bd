import {requestTogether} from '../platform/device/androidPermissions';
import {hostModules} from '../platform/host/hostModules';
import {platform} from '../platform/platform';
import type {PermissionTable} from '../platform/providers/contracts';
import {PermissionsProvider} from '../platform/providers/permissionsProvider';
import {ALERT_ACTION_TYPES, showAlert} from '../ui-foundation/kit/overlays/AlertBox';
import {handleButtonCase} from './alertButtons';
import {capitalise} from './letterCase';
import {listPermissions, type PartialIntl, permissionText} from './permissionTexts';

export const PERMISSION_DENIED_ERROR = 'PERMISSION_DENIED_ERROR';

/** The user has been told what is missing and where to allow it: another alert would take that one's place. */
export class ExplainedRefusal extends Error {
  constructor() {
    super(PERMISSION_DENIED_ERROR);
  }
}

type StatusRecord = Record<string, string>;

export const getIOSPermissions = (): PermissionTable => PermissionsProvider.getPermissions().IOS;
export const getAndroidPermissions = (): PermissionTable => PermissionsProvider.getPermissions().ANDROID;

export const getCameraPermission = (): string =>
  platform.isIOS ? getIOSPermissions().CAMERA : getAndroidPermissions().CAMERA;

async function checkStatus(permissions: string | readonly string[]): Promise<StatusRecord> {
  const list = typeof permissions === 'string' ? [permissions] : permissions;
  const statuses = await Promise.all(
    list.map(async permission => [permission, await PermissionsProvider.check(permission)] as const),
  );
  return Object.fromEntries(statuses);
}

/** One after another: the system shows one prompt at a time. */
async function requestPermissions(permissions: readonly string[]): Promise<StatusRecord> {
  const statuses: StatusRecord = {};
  for (const permission of permissions) {
    statuses[permission] = await PermissionsProvider.request(permission);
  }
  return statuses;
}

export const permissionUtils = {
  checkStatus,
  requestPermission: (permission: string): Promise<StatusRecord> => requestPermissions([permission]),
  requestPermissions,
  async openSettings(): Promise<void> {
    const host = platform.isAndroid ? hostModules.QLRDeviceSettings : undefined;
    if (host?.openAppSettings) host.openAppSettings();
    else await PermissionsProvider.openSettings();
  },
};

/** Asks for every permission that is not granted yet, and explains what is missing when the user refuses. */
export async function handlePermissions(
  permissions: readonly string[],
  intl: PartialIntl = {},
  onPressSettings?: () => void,
): Promise<void> {
  const statuses = await checkStatus(permissions);
  const {DENIED, GRANTED, LIMITED} = PermissionsProvider.getResults();
  const toAsk = permissions.filter(permission => statuses[permission] === DENIED);
  const others = permissions.filter(
    permission => ![DENIED, GRANTED, LIMITED].includes(statuses[permission] ?? ''),
  );
  if (toAsk.length > 0 || others.length > 0) await requestPermission(toAsk, others, intl, onPressSettings);
}

/**
 * The asking step. `toAsk` may still be asked for; `others` were refused for good, or the device lacks them.
 * One of the others that can be asked for again after all fails without a dialog.
 */
export async function requestPermission(
  toAsk: readonly string[],
  others: readonly string[],
  intl: PartialIntl = {},
  onPressSettings?: () => void,
): Promise<void> {
  const answers = await requestPermissions([...toAsk, ...others]);
  const {DENIED, GRANTED, LIMITED, BLOCKED} = PermissionsProvider.getResults();
  const isAnswered = (permission: string, ...statuses: string[]) =>
    statuses.includes(answers[permission] ?? '');

  if (others.some(permission => isAnswered(permission, DENIED))) throw new Error(PERMISSION_DENIED_ERROR);
  const missing = [
    ...others.filter(permission => !isAnswered(permission, GRANTED, LIMITED)),
    ...toAsk.filter(permission => isAnswered(permission, DENIED, BLOCKED)),
  ];
  if (missing.length === 0) return;
  explainRefusal(missing, intl, onPressSettings);
  throw new ExplainedRefusal();
}

/** Says what the user has refused, and leads to where it can be allowed. */
export function explainRefusal(
  missing: readonly string[],
  intl: PartialIntl = {},
  onPressSettings?: () => void,
): void {
  const values = {permissionsList: listPermissions(missing, intl)};
  showSettingsDialogForPermissions(
    capitalise(permissionText('permissionsAccessIsRequiredByThisFeature', intl, values)),
    capitalise(permissionText('inDeviceSettingsTurnOnPermissions', intl, values)),
    intl,
    onPressSettings,
  );
}

export async function isPermissionGranted(
  permissions: readonly string[],
  intl?: PartialIntl,
): Promise<boolean> {
  try {
    await handlePermissions(permissions, intl);
    return true;
  } catch {
    return false;
  }
}

/**
 * Asks for the user's place. Android gives out the precise location only together with the approximate one, and users
 * may allow that one alone.
 */
export async function isLocationGranted(intl?: PartialIntl): Promise<boolean> {
  if (platform.isIOS) {
    const {LOCATION_WHEN_IN_USE} = getIOSPermissions();
    return isPermissionGranted(LOCATION_WHEN_IN_USE ? [LOCATION_WHEN_IN_USE] : [], intl);
  }
  const {ACCESS_FINE_LOCATION = '', ACCESS_COARSE_LOCATION = ''} = getAndroidPermissions();
  const both = [ACCESS_FINE_LOCATION, ACCESS_COARSE_LOCATION];
  const {GRANTED} = PermissionsProvider.getResults();
  if (Object.values(await checkStatus(both)).includes(GRANTED)) return true;
  if ((await requestTogether(both)).length > 0) return true;
  explainRefusal(both, intl);
  return false;
}

export function showSettingsDialogForPermissions(
  title: string,
  description: string,
  intl: PartialIntl = {},
  onPressSettings?: () => void,
): void {
  const openSettings = () => {
    void permissionUtils.openSettings();
    onPressSettings?.();
  };
  showAlert(
    title,
    description,
    handleButtonCase([
      {title: permissionText('notNow', intl), type: ALERT_ACTION_TYPES.CANCEL},
      {title: permissionText('openSettings', intl), onPress: openSettings},
    ]),
  );
}
