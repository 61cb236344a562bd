/*
 * Gathers bar heights, paddings and insets from the window size and the device helpers on each
 * call, so a caller that keeps the result keeps old numbers after a rotation.
 */
import {platform} from '../../platform/platform';
import {windowSize} from '../../platform/screen/windowSize';
import {
  getInset,
  getStatusBarHeight,
  INSET_KEYS,
  ifDeviceWithBazel,
  ifIphoneWithDynamicIsland,
} from '../kit/styles/styleUtils';

/**
 * The top bar is the sum of the two bars above it, 24 + 64 = 88, so change them together.
 */
const ANDROID_METRICS = {
  statusBarHeight: 24,
  navBarHeight: 64,
  topBarHeight: 88,
  navBarTopPadding: 15,
  bottomBarHeight: 56,
};

/** The measures of the device at this moment, in layout units. */
export function buildDeviceMetrics() {
  const {width, height} = windowSize.get();
  const topInset = getInset(INSET_KEYS.TOP);
  const dynamicIslandExtraInset = ifIphoneWithDynamicIsland(8, 0);
  // The top bar grows with the inset: 52 + 59 + 8 = 119 for an inset of 59 and an island extra of
  // 8.
  const iosMetrics = {
    statusBarHeight: getStatusBarHeight(),
    navBarHeight: 52,
    topBarHeight: 52 + topInset + dynamicIslandExtraInset,
    navBarTopPadding: ifDeviceWithBazel(24, 0) + dynamicIslandExtraInset,
    bottomBarHeight: 49,
  };

  // Both platform tables need the same five keys, because views read them without asking for the
  // platform.
  return {
    screenWidth: width,
    screenHeight: height,
    customModalToolbarHeight: 50,
    customModalActionsToolbarHeight: 54,
    dynamicIslandExtraInset,
    footerPadding: getInset(INSET_KEYS.BOTTOM),
    footerExtraHeight: ifDeviceWithBazel(18, 0),
    topPadding: topInset,
    ...(platform.isIOS ? iosMetrics : ANDROID_METRICS),
  };
}
