import type {ReactNode} from 'react';
import type {StyleProp, ViewStyle} from 'react-native';
import {AccessiblePressable, type AccessiblePressableProps} from './Pressable';

export interface AccessibleButtonProps<Data = unknown>
  extends Omit<AccessiblePressableProps<Data>, 'style' | 'children'> {
  /** Background while a finger is down. Without one the content fades a little. */
  underlayColor?: string;
  /** The content fades instead of getting a background. */
  borderless?: boolean;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

export function AccessibleButton<Data = unknown>({
  underlayColor,
  borderless,
  style,
  ...props
}: AccessibleButtonProps<Data>) {
  const pressedStyle = underlayColor && !borderless ? {backgroundColor: underlayColor} : {opacity: 0.6};
  return <AccessiblePressable {...props} style={({pressed}) => [style, pressed && pressedStyle]} />;
}
