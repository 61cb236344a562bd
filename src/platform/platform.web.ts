/*
 * Describes the phone that the page plays. The getters read the web settings at each access, so a
 * changed os shows at once.
 */
import type {PlatformInfo} from './services';
import {webSettings} from './webSettings';

export const platform: PlatformInfo = {
  get os() {
    return webSettings.get().os;
  },
  get isIOS() {
    return webSettings.get().os === 'ios';
  },
  get isAndroid() {
    return webSettings.get().os === 'android';
  },
  isWeb: true,
  useNativeDriver: false,
  get version() {
    return webSettings.get().os === 'ios' ? 18 : 35;
  },
};
