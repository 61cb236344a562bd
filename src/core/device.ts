import {getTimeZone} from '../platform/device/timeZone';
import {hostModules} from '../platform/host/hostModules';
import {platform} from '../platform/platform';
import {Storage} from './storage/storage';
import type {ChatSettings} from './types';
import {generateUuidV4} from './utils/uuid';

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

const DEVICE_ID_KEY = 'qlr-device-id';

/** Where the host names the device no id, this is the one that was made here; nothing before `ensureDeviceId`. */
export const getDeviceId = (): string | undefined =>
  hostModules.QLRAppInfo?.uniqueDeviceId ??
  DeviceInfo.getDeviceId() ??
  Storage.getCached(DEVICE_ID_KEY) ??
  undefined;

/** A random id that was made when the device needed one, and is kept there. */
export const getOwnDeviceId = (): Promise<string | null> => Storage.get(DEVICE_ID_KEY);

let making: Promise<string> | undefined;

async function makeDeviceId(): Promise<string> {
  const kept = await getOwnDeviceId();
  if (kept) return kept;
  const id = generateUuidV4();
  // It holds as long as the app runs even if the device can't keep it.
  Storage.set(DEVICE_ID_KEY, id).catch(() => {});
  return id;
}

export async function ensureDeviceId(): Promise<string> {
  const known = getDeviceId();
  if (known) return known;
  making ??= makeDeviceId().finally(() => {
    making = undefined;
  });
  return making;
}

export const getAppVersion = (): string | number => hostModules.QLRAppInfo?.appVersion ?? 1;
export const isEmulator = DeviceInfo.isEmulator;
export const getUserAgent = DeviceInfo.getUserAgent;
export const getUserTimezone = () => DeviceInfo.getTimeZone() ?? getTimeZone();

/** The name of the operating system in capitals. */
export const getBrowser = (): string => platform.os.toUpperCase();

export const getDevice = () =>
  platform.isIOS ? DeviceInfo.getDeviceName() : DeviceInfo.getDeviceModelName();

export const getUserLocale = (settings?: ChatSettings) => settings?.locale || DeviceInfo.getDeviceLocale();
