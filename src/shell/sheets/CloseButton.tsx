/*
 * Draws a close icon in a square button with a translated accessibility label. The caller can set
 * its look and what a press does; by default a press dismisses the root presenter.
 */
import type {StyleProp, ViewStyle} from 'react-native';
import {A11Y_MESSAGES} from '../../ui-foundation/a11y/messages';
import {testConstants} from '../../ui-foundation/a11y/testIds';
import {Icon} from '../../ui-foundation/icons/Icon';
import {ICON_NAMES} from '../../ui-foundation/icons/names';
import {useIntl} from '../../ui-foundation/intl/IntlProvider';
import {Accessibility} from '../../ui-foundation/kit/accessible/Accessibility';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import {dismissRootPresenter} from '../contexts/dismissal';

interface CloseButtonProps {
  /**
   * A function is told whether the button is pressed, and testOnly_pressed counts as pressed
   * there. A plain style stays the same in both states, so testOnly_pressed has no effect on it.
   */
  containerStyle?: StyleProp<ViewStyle> | ((state: {pressed: boolean}) => StyleProp<ViewStyle>);
  color?: string;
  iconSize?: number;
  /** Closes the messenger when it is left out. */
  onBackPress?: () => void;
  /** Shows the pressed look. */
  testOnly_pressed?: boolean;
}

const variables = StyleSheet.generateVariables(({colors}) => ({iconColor: colors.iconWhite, iconSize: 18}));

/**
 * The size belongs to the button and not to the icon, so another iconSize leaves the touch area at
 * 48 by 48 unless containerStyle, which comes later, changes it.
 */
const styles = StyleSheet.create({
  button: {width: 48, height: 48, borderRadius: 4, alignItems: 'center', justifyContent: 'center'},
});

export function CloseButton({
  containerStyle,
  color = variables.iconColor,
  iconSize = variables.iconSize,
  onBackPress = dismissRootPresenter,
  testOnly_pressed = false,
}: CloseButtonProps) {
  const {formatMessage} = useIntl();
  return (
    <Accessibility.Pressable
      id={testConstants.closeIcon}
      accessibilityConfig={{accessibilityLabel: formatMessage(A11Y_MESSAGES.a11y_closeLiveChat)}}
      onPress={() => onBackPress()}
      style={({pressed}) => [
        styles.button,
        typeof containerStyle === 'function'
          ? containerStyle({pressed: pressed || testOnly_pressed})
          : containerStyle,
      ]}
    >
      <Icon name={ICON_NAMES.CLOSE} color={color} size={iconSize} />
    </Accessibility.Pressable>
  );
}
