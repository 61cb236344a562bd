/*
 * Lays a flat set of props over StyledButton, large and secondary unless the caller says
 * otherwise. The caller's id travels as press data, while testId becomes the id in the button's
 * own props, so the two stay apart.
 */
import type {ReactNode} from 'react';
import type {StyleProp, TextStyle, ViewStyle} from 'react-native';
import type {AccessibilitySettingsList} from '../../a11y/settings';
import type {PressRecord} from '../accessible/types';
import {BUTTON_SIZES, BUTTON_VARIANTS, type ButtonSize, type ButtonVariant} from './buttonTypes';
import {StyledButton} from './StyledButton';

export interface TemplateButtonProps {
  /**
   * Handed on as buttonId in the press data, which is how one onPress can serve several buttons.
   */
  id?: string;
  title?: ReactNode;
  onPress?: (record: PressRecord<{buttonId?: string}>) => void;
  selected?: boolean;
  isDisabled?: boolean;
  size?: ButtonSize;
  variant?: ButtonVariant;
  /**
   * Reaches StyledButton as labelContainerStyle, so it applies around the label, whereas textStyle
   * applies to the label itself.
   */
  buttonStyle?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
  testId?: string;
  accessibilityConfig?: AccessibilitySettingsList;
}

/** A button of a message. A press tells which one it was. */
export function TemplateButton({
  id,
  title,
  onPress,
  selected,
  isDisabled,
  size = BUTTON_SIZES.LARGE,
  variant = BUTTON_VARIANTS.SECONDARY,
  buttonStyle,
  textStyle,
  testId,
  accessibilityConfig,
}: TemplateButtonProps) {
  return (
    <StyledButton<{buttonId?: string}>
      label={title}
      onPress={onPress}
      disabled={isDisabled}
      selected={selected}
      size={size}
      variant={variant}
      labelStyle={textStyle}
      labelContainerStyle={buttonStyle}
      buttonProps={{id: testId, data: {buttonId: id}, accessibilityConfig}}
    />
  );
}
