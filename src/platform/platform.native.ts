/*
 * Describes the device from React Native's Platform. The version becomes a whole number, "17.4"
 * giving 17.
 */
import {Platform} from 'react-native';
import type {PlatformInfo} from './services';

/**
 * Every other system counts as Android.
 */
const isIOS = Platform.OS === 'ios';

export const platform: PlatformInfo = {
  os: isIOS ? 'ios' : 'android',
  isIOS,
  isAndroid: !isIOS,
  isWeb: false,
  useNativeDriver: true,
  version: Number.parseInt(String(Platform.Version), 10),
};
