/*
 * Derives status bar entries from the theme: one with dark content, one with light content, and
 * the one of the two that suits the colour at the top of the home screen's header.
 */
import {platform} from '../../platform/platform';
import type {StatusBarEntry} from '../../platform/services';
import {getLinearGradientProps} from '../../ui-foundation/kit/styles/linearGradient';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import type {StyleVariables} from '../../ui-foundation/kit/styles/styleTypes';
import {isColorDark} from '../../ui-foundation/theme/colors';
import {getLargeHeaderBackgroundColor, isLargeGradientEmpty} from '../../ui-foundation/theme/tokens';

/**
 * On other platforms the spread of false adds nothing, and the entry holds barStyle alone.
 */
const entry = (barStyle: StatusBarEntry['barStyle']): StatusBarEntry => ({
  ...(platform.isAndroid && {animated: true, translucent: true, backgroundColor: 'transparent'}),
  barStyle,
});

/** The colour that lies behind the status bar on the home screen. */
function getTopColor({styles}: StyleVariables): string {
  // The first colour of the gradient counts; without one the header's background colour does.
  const cssGradient = styles.header.lg.gradients;
  const gradient = isLargeGradientEmpty(styles) ? undefined : getLinearGradientProps({cssGradient});
  return gradient?.colors[0] ?? getLargeHeaderBackgroundColor(styles);
}

export const messengerStatusBarStyles = StyleSheet.generateVariables(variables => {
  const darkStatusBarStyle = entry('dark-content');
  const lightStatusBarStyle = entry('light-content');
  return {
    darkStatusBarStyle,
    lightStatusBarStyle,
    /** The one that can be read on the home screen's header. */
    get statusBarStyle() {
      // Hands out one of the two entries above and no new object, since useStatusBarEntry runs its
      // effect again when the style's identity changes.
      return isColorDark(getTopColor(variables)) ? lightStatusBarStyle : darkStatusBarStyle;
    },
  };
});
