/*
 * Shows a bar that slides down when the connection is lost, and turns it into a short "Back
 * online" note when it returns. The network context drives one effect, which mounts the bar,
 * animates a position between 0 (hidden) and 1 (shown), and tells the screen reader. On
 * reconnecting, a timer starts the slide out, and the bar unmounts only once that slide has
 * finished. The effect reads the current props and state through a ref, so it reruns for
 * connection changes and not for each render.
 */
import {useCallback, useEffect, useRef, useState} from 'react';
import {Animated, type StyleProp, View, type ViewStyle} from 'react-native';
import {screenReader} from '../../platform/accessibility/screenReader';
import {keyboard} from '../../platform/input/keyboard';
import {platform} from '../../platform/platform';
import {testConstants} from '../../ui-foundation/a11y/testIds';
import {travelEasing} from '../../ui-foundation/animation/travelEasing';
import {useLatest} from '../../ui-foundation/contexts/hooks';
import {Icon} from '../../ui-foundation/icons/Icon';
import {ICON_NAMES} from '../../ui-foundation/icons/names';
import {FormattedMessage} from '../../ui-foundation/intl/FormattedMessage';
import {defineMessages} from '../../ui-foundation/intl/formatMessage';
import {useIntl} from '../../ui-foundation/intl/IntlProvider';
import {Accessibility} from '../../ui-foundation/kit/accessible/Accessibility';
import {useSetAccessibilityFocus} from '../../ui-foundation/kit/accessible/accessibilityFocus';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import {legibleText} from '../../ui-foundation/theme/tokens';
import {useNetworkContext} from '../contexts/network';

interface InternetErrorToastProps {
  /** How long "Back online" stays, in milliseconds. */
  toastHideDuration?: number;
  /**
   * Sets both the bar's height and how far it travels, so the two cannot drift apart.
   */
  toastHeight?: number;
  containerStyle?: StyleProp<ViewStyle>;
  toastContainerStyle?: StyleProp<ViewStyle>;
}

const messages = defineMessages({
  noInternetConnectivity: 'No internet connectivity',
  backOnline: 'Back online',
});

/**
 * Milliseconds for one slide, in or out.
 */
const SLIDE = 300;

const variables = StyleSheet.generateVariables(({colors, styles: {statusBar}}) => ({
  toastHeight: 36,
  noInternetIconSize: 14,
  toastContainerConnectedBackgroundColor: statusBar.success.backgroundColor,
  toastContainerNoInternetBackgroundColor: statusBar.failure.backgroundColor,
  /** The bar is dark in the light mode, and light in the dark one. */
  colorOn: (background: string) => legibleText(background, colors),
}));

/**
 * The container clips the bar while it is moved up out of place. It keeps the bar's height all the
 * same, so box-none lets touches through where the bar has slid away.
 */
const styles = StyleSheet.generate(({metrics, textTypes}) => ({
  container: {
    position: 'absolute',
    top: metrics.topBarHeight,
    left: 0,
    right: 0,
    zIndex: 0,
    overflow: 'hidden',
    pointerEvents: 'box-none',
  },
  bar: {width: '100%', alignItems: 'center', justifyContent: 'center', paddingHorizontal: 8},
  message: {flexDirection: 'row', alignItems: 'center', justifyContent: 'center'},
  text: {...textTypes.headline_XS_light, flexShrink: 1, paddingHorizontal: 12},
}));

/** Slides in while the device is offline, and says for a moment that it is online again. */
export function InternetErrorToast({
  toastHideDuration = 5000,
  toastHeight = variables.toastHeight,
  containerStyle,
  toastContainerStyle,
}: InternetErrorToastProps) {
  // Only an explicit false counts as offline. A state that is not known yet is taken as connected,
  // so the bar does not flash up at the start.
  const isConnected = useNetworkContext() !== false;
  const [isVisible, setIsVisible] = useState(false);
  const [position] = useState(() => new Animated.Value(0));
  const bar = useRef<View>(null);
  const {formatMessage} = useIntl();
  const setFocus = useSetAccessibilityFocus();
  /** In a browser the screen reader's focus is the keyboard's, and on a phone it leaves the keys for the banner. */
  const tell = () => {
    // Moving the focus would pull a typing user out of their field, so the message is announced
    // instead. Otherwise the focus goes to the bar, which must be mounted by then.
    if (platform.isWeb || keyboard.focusedField())
      screenReader.announce(
        formatMessage(isConnected ? messages.backOnline : messages.noInternetConnectivity),
      );
    else setFocus(bar);
  };
  // The function tell is new on every render. As a dependency of the effect below it would restart
  // the hide timer each time.
  const latest = useLatest({isVisible, tell, toastHideDuration});

  // Starting a slide stops the one under way, whose callback then gets finished as false. So if
  // the connection drops during a slide out, the old onEnd cannot unmount the bar that is coming
  // back.
  const slide = useCallback(
    (toValue: number, onEnd: () => void) =>
      Animated.timing(position, {
        toValue,
        duration: SLIDE,
        easing: travelEasing(),
        useNativeDriver: platform.useNativeDriver,
      }).start(({finished}) => finished && onEnd()),
    [position],
  );

  useEffect(() => {
    // Taken before setIsVisible, so it says whether the bar was already there when the connection
    // changed. A bar that was not there is told about after it has slid in.
    const wasVisible = latest.current.isVisible;
    if (!isConnected) {
      setIsVisible(true);
      // It may be on its way out.
      slide(1, () => wasVisible || latest.current.tell());
      return;
    }
    // Starting out online, or reconnecting with no bar on screen, shows nothing: "Back online"
    // only ever follows the offline message.
    if (!wasVisible) return;
    latest.current.tell();
    // With the default of 5000 the bar is gone about 5.3 seconds after reconnecting: the wait,
    // then a slide of 300.
    const timer = setTimeout(() => slide(0, () => setIsVisible(false)), latest.current.toastHideDuration);
    // Losing the connection again during the wait cancels the hiding, and the bar stays.
    return () => clearTimeout(timer);
  }, [isConnected, slide, latest]);

  // Stopping reports finished as false, so no onEnd sets state after the toast has unmounted.
  useEffect(() => () => position.stopAnimation(), [position]);

  if (!isVisible) return null;
  const backgroundColor = isConnected
    ? variables.toastContainerConnectedBackgroundColor
    : variables.toastContainerNoInternetBackgroundColor;
  const color = variables.colorOn(backgroundColor);
  // At a height of 36, position 0 gives -36, 0.5 gives -18 and 1 gives 0, which is fully in view.
  const translateY = position.interpolate({inputRange: [0, 1], outputRange: [-toastHeight, 0]});
  return (
    <View style={[styles.container, containerStyle]}>
      <Animated.View
        style={[
          styles.bar,
          {backgroundColor},
          toastContainerStyle,
          {height: toastHeight, transform: [{translateY}]},
        ]}
      >
        <Accessibility.View ref={bar} accessibilityConfig={{accessible: true}} style={styles.message}>
          {isConnected ? (
            <FormattedMessage
              {...messages.backOnline}
              testId={testConstants.backOnline}
              style={[styles.text, {color}]}
            />
          ) : (
            <>
              <Icon
                name={ICON_NAMES.INTERNET_DISCONNECTED}
                size={variables.noInternetIconSize}
                color={color}
              />
              <FormattedMessage
                {...messages.noInternetConnectivity}
                testId={testConstants.noInternet}
                style={[styles.text, {color}]}
              />
            </>
          )}
        </Accessibility.View>
      </Animated.View>
    </View>
  );
}
