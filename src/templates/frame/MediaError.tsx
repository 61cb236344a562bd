/*
 * Draws a pressable tile with an upload-error icon in its centre. The icon has no text of its own,
 * so the label is handed over as the accessibility label, and a press goes straight to the caller.
 */
import type {StyleProp, ViewStyle} from 'react-native';
import {Icon} from '../../ui-foundation/icons/Icon';
import {ICON_NAMES} from '../../ui-foundation/icons/names';
import {Accessibility} from '../../ui-foundation/kit/accessible/Accessibility';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';

const ICON_SIZE = 36;

const styles = StyleSheet.generate(({colors}) => ({
  tile: {alignItems: 'center', justifyContent: 'center', backgroundColor: colors.backgroundSecondary},
}));
const variables = StyleSheet.generateVariables(({colors}) => ({iconColor: colors.red}));

interface MediaErrorProps {
  /**
   * Comes before the tile's own style in the array, so a size gets through while a background or
   * alignment set here is overridden.
   */
  style?: StyleProp<ViewStyle>;
  /** Says what went wrong. */
  label: string;
  onPress: () => void;
}

/** Stands in the place of a picture or file that could not be uploaded. */
export const MediaError = ({style, label, onPress}: MediaErrorProps) => (
  <Accessibility.Button
    accessibilityConfig={{accessibilityLabel: label}}
    style={[style, styles.tile]}
    onPress={onPress}
  >
    <Icon name={ICON_NAMES.UPLOAD_ERROR} size={ICON_SIZE} color={variables.iconColor} />
  </Accessibility.Button>
);
