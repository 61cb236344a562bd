/*
 * Answers permission calls with the browser's own permissions. The iOS and Android names lead to
 * camera, microphone or geolocation, and a name that leads to none of them counts as granted.
 * Checking only reads the state, while requesting briefly uses the device if the state is still
 * open, because that makes the browser ask.
 */
import type {PermissionsModule} from './contracts';

const RESULTS = {
  DENIED: 'denied',
  GRANTED: 'granted',
  LIMITED: 'limited',
  BLOCKED: 'blocked',
  UNAVAILABLE: 'unavailable',
};

const ANDROID = {
  CAMERA: 'android.permission.CAMERA',
  RECORD_AUDIO: 'android.permission.RECORD_AUDIO',
  READ_EXTERNAL_STORAGE: 'android.permission.READ_EXTERNAL_STORAGE',
  WRITE_EXTERNAL_STORAGE: 'android.permission.WRITE_EXTERNAL_STORAGE',
  ACCESS_FINE_LOCATION: 'android.permission.ACCESS_FINE_LOCATION',
  ACCESS_COARSE_LOCATION: 'android.permission.ACCESS_COARSE_LOCATION',
};

const IOS = {
  CAMERA: 'ios.permission.CAMERA',
  PHOTO_LIBRARY: 'ios.permission.PHOTO_LIBRARY',
  MICROPHONE: 'ios.permission.MICROPHONE',
  LOCATION_WHEN_IN_USE: 'ios.permission.LOCATION_WHEN_IN_USE',
};

type BrowserPermission = 'camera' | 'microphone' | 'geolocation';

/** What a browser guards itself. It never asks about the rest. */
const guarded = new Map<string, BrowserPermission>([
  [IOS.CAMERA, 'camera'],
  [ANDROID.CAMERA, 'camera'],
  [IOS.MICROPHONE, 'microphone'],
  [ANDROID.RECORD_AUDIO, 'microphone'],
  [IOS.LOCATION_WHEN_IN_USE, 'geolocation'],
  [ANDROID.ACCESS_FINE_LOCATION, 'geolocation'],
  [ANDROID.ACCESS_COARSE_LOCATION, 'geolocation'],
]);

/**
 * A browser's "prompt" can still be asked, which is what DENIED means to request; its "denied"
 * cannot, so it becomes BLOCKED.
 */
const statusOf: Record<PermissionState, string> = {
  granted: RESULTS.GRANTED,
  denied: RESULTS.BLOCKED,
  prompt: RESULTS.DENIED,
};

async function check(permission: string): Promise<string> {
  const name = guarded.get(permission);
  if (!name) return RESULTS.GRANTED;
  try {
    return statusOf[(await navigator.permissions.query({name: name as PermissionName})).state];
  } catch {
    // A browser that lacks this query or does not know the name ends up here, and DENIED lets
    // request go on to ask.
    return RESULTS.DENIED;
  }
}

/** Browsers ask when a device is first used. */
async function use(name: BrowserPermission): Promise<void> {
  if (name === 'geolocation') {
    await new Promise((resolve, reject) => navigator.geolocation.getCurrentPosition(resolve, reject));
    return;
  }
  const stream = await navigator.mediaDevices.getUserMedia({[name === 'camera' ? 'video' : 'audio']: true});
  // The stream was opened only to bring up the question; stopping its tracks releases the camera
  // or microphone.
  for (const track of stream.getTracks()) track.stop();
}

async function request(permission: string): Promise<string> {
  const known = await check(permission);
  const name = guarded.get(permission);
  if (!name || known !== RESULTS.DENIED) return known;
  try {
    await use(name);
    return RESULTS.GRANTED;
  } catch {
    // The state is read again because a refusal the browser remembers now gives BLOCKED, while a
    // dismissed question may still give DENIED.
    return check(permission);
  }
}

export const OptionalPermissions: PermissionsModule | undefined = {
  PERMISSIONS: {IOS, ANDROID},
  RESULTS,
  check,
  request,
};
