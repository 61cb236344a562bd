import type {ReactNode} from 'react';
import type {StyleProp, ViewStyle} from 'react-native';
import type {AccessibilitySettings} from '../../ui-foundation/a11y/settings';
import type {AccessiblePressableProps} from '../../ui-foundation/kit/accessible/Pressable';

export interface RowFrameProps extends Pick<AccessiblePressableProps, 'onPress' | 'style'> {
  /** What a screen reader says of the row. */
  description: AccessibilitySettings;
  /** The screen reader's focus has come or gone. */
  onFocusChange: (isFocused: boolean) => void;
  contentStyle?: StyleProp<ViewStyle>;
  children?: ReactNode;
}
