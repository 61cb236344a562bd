/*
 * Offers the host's modules as members of one object, where each read goes through
 * `findHostModule`. A module that appears after this code has loaded is therefore still found.
 */
import {findHostModule} from './findHostModule';
import type {HostModuleName, HostModules} from './hostModuleTypes';

/**
 * The `Record` type makes the compiler demand an entry for every name in `HostModuleName`. Only
 * the keys are used.
 */
const names: Record<HostModuleName, true> = {
  QLRGlobalEventEmitter: true,
  QLRMessengerEventsCenter: true,
  QLRMessengerAnalytics: true,
  QLRMessengerActionsHandler: true,
  QLRLoggerTransport: true,
  QLRAppInfo: true,
  QLRDeviceInfo: true,
  QLRBuildInfo: true,
  QLRStringUtils: true,
  QLRNativeKitStyleSheet: true,
  QLRGeolocation: true,
  QLRSettings: true,
  QLRDeviceSettings: true,
  QLROrientation: true,
  QLRFileViewer: true,
  QLRCallKit: true,
  QLRAmazonChime: true,
  QLRAudioDevices: true,
  RootPresenter: true,
  SSLPinningModule: true,
  GlobalAppState: true,
};

/** The host's modules by name, looked up each time: `hostModules.QLRAppInfo?.appVersion`. */
export const hostModules: HostModules = Object.defineProperties(
  {},
  Object.fromEntries(
    Object.keys(names).map(name => [name, {enumerable: true, get: () => findHostModule(name)}]),
  ),
);
