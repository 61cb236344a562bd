import type {RefObject} from 'react';
import type {View} from 'react-native';
import {keyboard} from '../../../platform/input/keyboard';
import {platform} from '../../../platform/platform';
import {Accessibility} from '../accessible/Accessibility';
import {StyleSheet} from '../styles/StyleSheet';

interface ExpandButtonProps {
  buttonRef: RefObject<View | null>;
  label: string;
  hint: string;
  onPress: () => void;
}

/** Covers a small view whose content can't be reached: a tap anywhere opens it. */
export function ExpandButton({buttonRef, label, hint, onPress}: ExpandButtonProps) {
  const expand = () => {
    keyboard.dismiss();
    onPress();
  };
  return (
    <Accessibility.Button
      ref={buttonRef}
      style={StyleSheet.absoluteFill}
      onPress={expand}
      accessibilityConfig={{
        // The label says that it is a button. A browser needs to know, too.
        accessibilityRole: platform.isWeb ? 'button' : 'none',
        accessibilityLabel: label,
        accessibilityHint: hint,
      }}
    />
  );
}
