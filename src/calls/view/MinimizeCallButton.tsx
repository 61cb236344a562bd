/*
 * Places the shared round call button in the top right corner, with the look and icon for making
 * the call small.
 */
import type {RefObject} from 'react';
import type {View} from 'react-native';
import {A11Y_MESSAGES} from '../../ui-foundation/a11y/messages';
import {ICON_NAMES} from '../../ui-foundation/icons/names';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import {CallControlButton} from './CallControls';

interface MinimizeCallButtonProps {
  buttonRef: RefObject<View | null>;
  onToggleViewDimensions: () => void;
}

/**
 * Level with the audio button: 51 plus half of 38 and 48 plus half of 44 both put the centre at 70
 * below the padding.
 */
const styles = StyleSheet.generate(({metrics}) => ({
  button: {position: 'absolute', top: metrics.navBarTopPadding + 51, right: 24},
}));

export function MinimizeCallButton({buttonRef, onToggleViewDimensions}: MinimizeCallButtonProps) {
  return (
    <CallControlButton
      name={ICON_NAMES.EXIT_FULL_SCREEN}
      text={A11Y_MESSAGES.a11y_minimizeScreen}
      look="shrink"
      style={styles.button}
      buttonRef={buttonRef}
      onPress={onToggleViewDimensions}
    />
  );
}
