/*
 * Draws the round play button that lies over a video's picture, and works out an icon size from
 * the measures of a box. The circle follows from the icon size, so a caller passes that one
 * number. A disabled button is the same circle as a plain view, without a press or a label.
 */
import {type StyleProp, View, type ViewStyle} from 'react-native';
import {A11Y_MESSAGES} from '../../ui-foundation/a11y/messages';
import {testConstants} from '../../ui-foundation/a11y/testIds';
import {Icon} from '../../ui-foundation/icons/Icon';
import {ICON_NAMES} from '../../ui-foundation/icons/names';
import {useIntl} from '../../ui-foundation/intl/IntlProvider';
import {Accessibility} from '../../ui-foundation/kit/accessible/Accessibility';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';

interface PlayButtonProps {
  size: number;
  isAudio: boolean;
  disabled: boolean;
  onPress: () => void;
  style?: StyleProp<ViewStyle>;
}

/**
 * A box 160 wide and 90 high gives 8.1 + 11.2 = 19.3, rounded up to 20. One of 300 by 200 would
 * give about 39 and is held at 30.
 */
const LARGEST_ICON = 30;
/**
 * Passed as `hitSlop`, so it is added on each side of the circle and is not the whole width of the
 * area.
 */
const TOUCH_AREA = 40;

const styles = StyleSheet.generate(({colors}) => ({
  button: {
    position: 'absolute',
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: colors.white,
    backgroundColor: 'rgba(0, 0, 0, 0.4)',
  },
}));
const variables = StyleSheet.generateVariables(({colors}) => ({white: colors.white}));

/** The icon shrinks with the picture under it. */
export const getPlayIconSize = ({width, height}: {width: number; height: number}): number =>
  Math.min(LARGEST_ICON, Math.ceil(0.09 * height + 0.07 * width));

export function PlayButton({size, isAudio, disabled, onPress, style}: PlayButtonProps) {
  const {formatMessage} = useIntl();
  // An icon of 20 gets a circle 30 across with a radius of 15. The caller's style comes after
  // these and can replace them.
  const diameter = 1.5 * size;
  const label = isAudio ? A11Y_MESSAGES.a11y_playAudioButton : A11Y_MESSAGES.a11y_conversationVideoPlay;
  const buttonStyle = [styles.button, {width: diameter, height: diameter, borderRadius: diameter / 2}, style];
  const icon = <Icon name={ICON_NAMES.PLAY} size={size} color={variables.white} lineHeightRatio={1} />;
  // Whatever can be pressed around it is a button already.
  if (disabled) return <View style={buttonStyle}>{icon}</View>;
  return (
    <Accessibility.Button
      id={testConstants.renderVideo}
      accessibilityConfig={{accessibilityLabel: formatMessage(label)}}
      hitSlop={TOUCH_AREA}
      onPress={onPress}
      style={buttonStyle}
    >
      {icon}
    </Accessibility.Button>
  );
}
