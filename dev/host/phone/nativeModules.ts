import {registerHostModules} from '../../../src/platform/host/findHostModule.web';
import type {HostModuleMembers, HostModules} from '../../../src/platform/host/hostModuleTypes';
import {platform} from '../../../src/platform/platform';
import type {ExternalEvent, ModuleCall} from '../hostHandle';
import {audioDevices} from './calls/audioDevices';
import {chimeModule} from './calls/chimeModule';
import {callKit} from './calls/phoneCalls';

type GetPosition = HostModuleMembers['QLRGeolocation']['getCurrentPosition'];

export interface NativeSide {
  onEvent: (event: ExternalEvent) => void;
  onCall: (call: ModuleCall) => void;
  dismiss: () => void;
  /** The app has asked whether push is allowed; its phone then gets a push token. */
  onPushInfo: () => void;
}

/** The modules that a native app provides, as far as a browser can play them. */
export function provideNativeModules({onEvent, onCall, dismiss, onPushInfo}: NativeSide): void {
  const modules: HostModules = {
    QLRMessengerEventsCenter: {
      emitJSEvent: (group, type, json) =>
        onEvent({group, type, payload: json ? JSON.parse(json) : undefined}),
    },
    QLRMessengerAnalytics: {trackScreen() {}, trackEvent() {}},
    QLRMessengerActionsHandler: {handleAction() {}},
    QLRLoggerTransport: {write() {}},
    QLRAppInfo: {
      uniqueDeviceId: deviceId(),
      appVersion: '4.2.0',
      pushInfo(callback) {
        callback({autoRequestNotificationPermissions: true, pushEnabled: true});
        onPushInfo();
      },
    },
    ...(platform.isIOS && {QLRCallKit: callKit}),
    QLRAmazonChime: chimeModule,
    QLRAudioDevices: audioDevices,
    RootPresenter: {dismiss},
    GlobalAppState: {checkStatus: callback => callback(document.visibilityState === 'visible')},
    QLRSettings: {openLocationSettings() {}},
    QLRDeviceSettings: {openAppSettings() {}},
    QLRGeolocation: {getCurrentPosition: findPosition},
  };

  registerHostModules(
    Object.fromEntries(
      Object.entries(modules).map(([name, module]) => [name, recordCalls(name, module, onCall)]),
    ) as HostModules,
  );
}

/** The codes of the W3C's geolocation. */
const FAILURES = new Map([
  ['off', 2],
  ['late', 3],
]);

/** Where the page's address says that the phone is: `?location=51.5,-0.08`, `off` or `late`. */
const findPosition: GetPosition = (options, onSuccess, onError) => {
  const place = new URLSearchParams(location.search).get('location');
  if (!place) return navigator.geolocation.getCurrentPosition(onSuccess, onError, options);
  const code = FAILURES.get(place);
  const [latitude = 0, longitude = 0] = place.split(',').map(Number);
  setTimeout(
    () => (code ? onError({code}) : onSuccess({coords: {latitude, longitude, accuracy: 12.5}})),
    300,
  );
};

/** The page beside the phone shows each call as JSON. */
const toRecordable = (value: unknown) => (value instanceof Element ? `<${value.localName}>` : value);

function recordCalls(name: string, module: object, onCall: NativeSide['onCall']): object {
  return Object.fromEntries(
    Object.entries(module).map(([method, member]) => [
      method,
      typeof member === 'function'
        ? (...args: unknown[]) => {
            onCall({module: name, method, args: args.map(toRecordable)});
            return member(...args);
          }
        : member,
    ]),
  );
}

/** One for each browser, as for each phone. */
function deviceId(): string {
  const known = localStorage.getItem('host-device-id');
  if (known) return known;
  const made = crypto.randomUUID();
  localStorage.setItem('host-device-id', made);
  return made;
}
