/*
 * Draws a button that shows only an icon, in the size and colour shared by the composer's
 * secondary buttons.
 */
import type {Ref} from 'react';
import type {View} from 'react-native';
import {Icon} from '../../../ui-foundation/icons/Icon';
import type {IconName} from '../../../ui-foundation/icons/names';
import {Accessibility} from '../../../ui-foundation/kit/accessible/Accessibility';
import {composerButtonStyles as styles, composerButtonVariables as variables} from './composerButtonStyles';

interface ComposerIconButtonProps {
  icon: IconName;
  /**
   * Not visible anywhere, so it is the only name a screen reader has for the button.
   */
  label: string;
  testId: string;
  onPress: () => void;
  /**
   * Used three times: to block the press, to tell a screen reader, and to fade the button to 0.6.
   */
  disabled?: boolean;
  ref?: Ref<View>;
}

/** A button beside the text input for everything but sending. */
export function ComposerIconButton({
  icon,
  label,
  testId,
  onPress,
  disabled = false,
  ref,
}: ComposerIconButtonProps) {
  return (
    <Accessibility.Button
      ref={ref}
      id={testId}
      disabled={disabled}
      onPress={onPress}
      accessibilityConfig={{accessibilityLabel: label, accessibilityState: {disabled}}}
      style={[styles.button, disabled && styles.disabled]}
    >
      <Icon name={icon} size={variables.iconSize} color={variables.secondaryFill} />
    </Accessibility.Button>
  );
}
