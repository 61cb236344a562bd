/*
 * Tests how permissions are checked, asked for and explained, with a fake provider in place of the
 * device. `answer` registers that provider and scripts its statuses, `asked` records the requests
 * in order, and `dialog` reads back the latest alert. The state is shared by the tests, so
 * `beforeEach` resets the alert's calls, the record and the platform, which is iOS unless a test
 * sets another.
 */
import {beforeEach, expect, test, vi} from 'vitest';
import {MessengerDependenciesManager} from '../platform/dependencies';
import {OptionalPermissions} from '../platform/providers/optionalPermissions';
import {webSettings} from '../platform/webSettings';
import {formatIntlMessage} from '../ui-foundation/intl/formatMessage';
import {LocalisationManager} from '../ui-foundation/intl/LocalisationManager';
import {getIntlContextValue} from '../ui-foundation/intl/locale';
import {showAlert} from '../ui-foundation/kit/overlays/AlertBox';
import {CameraRollProvider} from './cameraRoll';
import {
  ExplainedRefusal,
  getAndroidPermissions,
  getIOSPermissions,
  handlePermissions,
  isLocationGranted,
  isPermissionGranted,
} from './permissions';

// The factory replaces the whole module, so it must also bring `ALERT_ACTION_TYPES`, which the
// settings dialog reads for its cancel button.
vi.mock('../ui-foundation/kit/overlays/AlertBox', () => ({
  showAlert: vi.fn(),
  ALERT_ACTION_TYPES: {CANCEL: 'CANCEL'},
}));

type Status = 'denied' | 'granted' | 'limited' | 'blocked' | 'unavailable';

/**
 * Without the optional package the tables are empty and their constants undefined; that is why
 * `answer` accepts an undefined name.
 */
const tables = OptionalPermissions?.PERMISSIONS ?? {IOS: {}, ANDROID: {}};
const RESULTS = {DENIED: 'denied', GRANTED: 'granted', LIMITED: 'limited', BLOCKED: 'blocked'};
let asked: string[];

/** What the device answers for each permission: at the check, then when the user was asked. */
function answer(...statuses: [permission: string | undefined, check: Status, request?: Status][]) {
  const find = (permission: string) => statuses.find(([name]) => name === permission);
  MessengerDependenciesManager.registerImplementation('PERMISSIONS', {
    PERMISSIONS: tables,
    RESULTS,
    // A permission that isn't listed counts as granted, as does a request without a scripted
    // status.
    check: async permission => find(permission)?.[1] ?? 'granted',
    async request(permission) {
      asked.push(permission);
      return find(permission)?.[2] ?? 'granted';
    },
  });
  // Returns the identifiers in the given order, so a test can pass them straight on to the code
  // under test.
  return statuses.map(([permission]) => permission ?? '');
}

/**
 * Yields title, description and then the titles of the buttons. Without an alert the first two are
 * undefined.
 */
const dialog = () => {
  const [title, description, actions] = vi.mocked(showAlert).mock.lastCall ?? [];
  return [title, description, ...(actions ?? []).map(action => action.title)];
};

beforeEach(() => {
  vi.mocked(showAlert).mockClear();
  asked = [];
  webSettings.set({os: 'ios'});
});

test('nothing is asked when everything is granted already', async () => {
  // 'limited' is as good as 'granted' here: neither permission lands among those to ask for, so no
  // request is made.
  const permissions = answer([tables.IOS.CAMERA, 'granted'], [tables.IOS.PHOTO_LIBRARY, 'limited']);
  await handlePermissions(permissions);
  expect(asked).toEqual([]);
});

test('a refusal is explained, with a way to the settings', async () => {
  // The check puts the camera among those that may be asked for and the microphone among the
  // others. Requests go to the first group first, hence camera, then microphone. The explanation
  // lists the others first, hence "Microphone and camera".
  answer([tables.IOS.CAMERA, 'denied', 'blocked'], [tables.IOS.MICROPHONE, 'blocked', 'blocked']);
  const {CAMERA = '', MICROPHONE = ''} = getIOSPermissions();
  await expect(handlePermissions([CAMERA, MICROPHONE])).rejects.toThrow('PERMISSION_DENIED_ERROR');
  expect(asked).toEqual([CAMERA, MICROPHONE]);
  expect(dialog()).toEqual([
    'Microphone and camera access is required for this feature',
    'In device settings, turn on microphone and camera.',
    'Not now',
    'Open settings',
  ]);
});

// Capitals depend on the language: Turkish needs the dotted "İ" in "DEĞİL", and Greek drops its
// accents in full capitals, "ΟΧΙ ΤΩΡΑ", but keeps them in "Όχι τώρα".
test.each([
  ['de', 'android', 'Für diese Funktion ist Zugriff erforderlich: Kamera', 'NICHT JETZT'],
  ['tr', 'android', 'Bu özellik için şu izinler gerekli: kamera', 'ŞİMDİ DEĞİL'],
  ['el', 'android', 'Για αυτή τη λειτουργία απαιτείται πρόσβαση: κάμερα', 'ΟΧΙ ΤΩΡΑ'],
  ['el', 'ios', 'Για αυτή τη λειτουργία απαιτείται πρόσβαση: κάμερα', 'Όχι τώρα'],
])('the explanation has the capitals that %s has on %s', async (locale, os, title, notNow) => {
  webSettings.set({os: os as 'ios'});
  const {messages} = getIntlContextValue({locale});
  // The catalogue of texts arrives through `formatMessage` below; the application's locale is a
  // separate source and has to be set as well.
  vi.spyOn(LocalisationManager, 'getApplicationLocale').mockReturnValue(locale);
  const [camera] = answer([tables[os === 'ios' ? 'IOS' : 'ANDROID'].CAMERA, 'denied', 'denied']);
  await isPermissionGranted([camera], {
    formatMessage: (descriptor, values) => formatIntlMessage(descriptor, values, messages),
  });
  expect(dialog()).toEqual([title, expect.any(String), notNow, expect.any(String)]);
  // Gives `getApplicationLocale` its real implementation back, so the locale of this row doesn't
  // reach later tests.
  vi.restoreAllMocks();
});

test('on Android the approximate location goes without a name', async () => {
  webSettings.set({os: 'android'});
  const {ACCESS_FINE_LOCATION, ACCESS_COARSE_LOCATION, CAMERA} = getAndroidPermissions();
  // Four permissions give three names. 'com.host.OWN' is in no table and stands for itself, in
  // small letters within the sentence.
  const permissions = answer(
    [CAMERA, 'denied', 'denied'],
    ['com.host.OWN', 'denied', 'denied'],
    [ACCESS_FINE_LOCATION, 'denied', 'denied'],
    [ACCESS_COARSE_LOCATION, 'denied', 'denied'],
  );
  expect(await isPermissionGranted(permissions)).toBe(false);
  expect(dialog()).toEqual([
    'Camera, com.host.own and precise location access is required for this feature',
    'In device settings, turn on camera, com.host.own and precise location.',
    'NOT NOW',
    'OPEN SETTINGS',
  ]);
});

test.each([
  ['the approximate location is enough', 'denied', 'granted', true],
  ['without any location there is an explanation', 'blocked', 'blocked', false],
] as const)('on Android %s', async (_, fine, coarse, isGranted) => {
  webSettings.set({os: 'android'});
  const {ACCESS_FINE_LOCATION, ACCESS_COARSE_LOCATION} = getAndroidPermissions();
  // Both are 'denied' at the check, so `isLocationGranted` can't return early and has to ask. One
  // grant among the two answers is enough.
  answer([ACCESS_FINE_LOCATION, 'denied', fine], [ACCESS_COARSE_LOCATION, 'denied', coarse]);
  expect(await isLocationGranted()).toBe(isGranted);
  expect(asked).toEqual([ACCESS_FINE_LOCATION, ACCESS_COARSE_LOCATION]);
  expect(vi.mocked(showAlert).mock.calls).toHaveLength(isGranted ? 0 : 1);
});

test('one that was refused for good and may be asked for again fails without a dialog', async () => {
  // The camera is 'blocked' at the check but 'denied' after the request, which makes
  // `requestPermission` throw before it collects what is missing. The refused microphone therefore
  // gets no explanation either.
  const permissions = answer(
    [tables.IOS.CAMERA, 'blocked', 'denied'],
    [tables.IOS.MICROPHONE, 'denied', 'denied'],
  );
  // `ExplainedRefusal` is an Error too; the absent dialog is what tells the two failures apart.
  await expect(handlePermissions(permissions)).rejects.toBeInstanceOf(Error);
  expect(showAlert).not.toHaveBeenCalled();
});

test('a photo is handed to the saver even when the photo library was refused', async () => {
  answer([tables.IOS.PHOTO_LIBRARY, 'blocked', 'blocked']);
  const save = vi.fn(async () => 'saved');
  MessengerDependenciesManager.registerImplementation('CAMERA_ROLL', {save});
  expect(await CameraRollProvider.saveAsset('/a.jpg')).toBe('saved');
  expect(dialog()[0]).toBe('Photo library access is required for this feature');

  // The caller must leave the dialog where it is.
  save.mockRejectedValueOnce(new Error('Access denied'));
  // The rejection holds for this one call. The class of the error tells the caller that a dialog
  // is already showing.
  await expect(CameraRollProvider.saveAsset('/a.jpg')).rejects.toBeInstanceOf(ExplainedRefusal);
});
