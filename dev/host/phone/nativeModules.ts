import {registerHostModules} from '../../../src/platform/host/findHostModule.web';
import type {HostModules} from '../../../src/platform/host/hostModuleTypes';
import {platform} from '../../../src/platform/platform';
import type {ExternalEvent, ModuleCall} from '../hostHandle';
import {callKit} from './calls/phoneCalls';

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
    RootPresenter: {dismiss},
    GlobalAppState: {checkStatus: callback => callback(document.visibilityState === 'visible')},
    QLRSettings: {openLocationSettings() {}},
    QLRDeviceSettings: {openAppSettings() {}},
    QLRGeolocation: {
      getCurrentPosition: (options, onSuccess, onError) =>
        navigator.geolocation.getCurrentPosition(onSuccess, onError, options),
    },
  };

  registerHostModules(
    Object.fromEntries(
      Object.entries(modules).map(([name, module]) => [name, recordCalls(name, module, onCall)]),
    ) as HostModules,
  );
}

function recordCalls(name: string, module: object, onCall: NativeSide['onCall']): object {
  return Object.fromEntries(
    Object.entries(module).map(([method, member]) => [
      method,
      typeof member === 'function'
        ? (...args: unknown[]) => {
            onCall({module: name, method, args});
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
