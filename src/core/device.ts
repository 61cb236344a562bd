import {hostModules} from '../platform/host/hostModules';
import {platform} from '../platform/platform';
import type {ChatSettings} from './types';

/** What the host's device module tells. Nothing where the host has none. */
export const DeviceInfo = {
  getDeviceId: () => hostModules.QLRDeviceInfo?.deviceId,
  getDeviceModelCode: () => hostModules.QLRDeviceInfo?.deviceModelCode,
  getDeviceModelName: () => hostModules.QLRDeviceInfo?.deviceModelName,
  getDeviceLocale: () => hostModules.QLRDeviceInfo?.deviceLocale,
  getTimeZone: () => hostModules.QLRDeviceInfo?.timezone,
  getAppBundleId: () => hostModules.QLRDeviceInfo?.appBundleId,
  getAppName: () => hostModules.QLRDeviceInfo?.appName,
  getAppVersion: () => hostModules.QLRDeviceInfo?.appVersion,
  getAppBuildNumber: () => hostModules.QLRDeviceInfo?.appBuildNumber,
  getDeviceName: () => hostModules.QLRDeviceInfo?.deviceName,
  getBrand: () => hostModules.QLRDeviceInfo?.brand,
  getSystemVersion: () => hostModules.QLRDeviceInfo?.systemVersion,
  isTablet: () => hostModules.QLRDeviceInfo?.isTablet,
  getUserAgent: async () => hostModules.QLRDeviceInfo?.getUserAgent?.(),
  getCarrier: async () => hostModules.QLRDeviceInfo?.getCarrier?.(),
  getCarrierSync: () => hostModules.QLRDeviceInfo?.getCarrierSync?.(),
  isEmulator: async () => hostModules.QLRDeviceInfo?.isEmulator?.(),
  isEmulatorSync: () => hostModules.QLRDeviceInfo?.isEmulatorSync?.(),
  getTotalMemory: async () => hostModules.QLRDeviceInfo?.getTotalMemory?.(),
  getTotalMemorySync: () => hostModules.QLRDeviceInfo?.getTotalMemorySync?.(),
  getUsedMemory: async () => hostModules.QLRDeviceInfo?.getUsedMemory?.(),
  getUsedMemorySync: () => hostModules.QLRDeviceInfo?.getUsedMemorySync?.(),
  getSupportedAbis: async () => hostModules.QLRDeviceInfo?.getSupportedAbis?.(),
  getSupportedAbisSync: () => hostModules.QLRDeviceInfo?.getSupportedAbisSync?.(),
};

export const getDeviceId = () => hostModules.QLRAppInfo?.uniqueDeviceId ?? DeviceInfo.getDeviceId();
export const getAppVersion = (): string | number => hostModules.QLRAppInfo?.appVersion ?? 1;
export const isEmulator = DeviceInfo.isEmulator;
export const getUserAgent = DeviceInfo.getUserAgent;
export const getUserTimezone = () =>
  DeviceInfo.getTimeZone() ?? Intl.DateTimeFormat().resolvedOptions().timeZone;

/** The name of the operating system in capitals. */
export const getBrowser = (): string => platform.os.toUpperCase();

export const getDevice = () =>
  platform.isIOS ? DeviceInfo.getDeviceName() : DeviceInfo.getDeviceModelName();

export const getUserLocale = (settings?: ChatSettings) => settings?.locale || DeviceInfo.getDeviceLocale();
