import {type StyleProp, View, type ViewStyle} from 'react-native';
import {Icon} from '../../ui-foundation/icons/Icon';
import {Accessibility} from '../../ui-foundation/kit/accessible/Accessibility';
import type {SheetAction} from '../sheets/actions';

interface HeaderActionButtonProps extends SheetAction {
  onPress: () => void;
  iconSize: number;
  iconColor: string;
  style: (state: {pressed: boolean}) => StyleProp<ViewStyle>;
  /** Of the frame that holds the icon. */
  frameStyle?: StyleProp<ViewStyle>;
}

/** An action that stands in a header itself. An icon of its own may have its own size and colour. */
export function HeaderActionButton({
  label,
  testId,
  iconConfig: {name, size, color} = {},
  accessibilityConfig,
  onPress,
  iconSize,
  iconColor,
  style,
  frameStyle,
}: HeaderActionButtonProps) {
  return (
    <Accessibility.Pressable
      id={testId}
      onPress={onPress}
      accessibilityConfig={[{accessibilityLabel: label}, accessibilityConfig]}
      style={style}
    >
      <View style={frameStyle}>
        {name && <Icon name={name} size={size ?? iconSize} color={color ?? iconColor} />}
      </View>
    </Accessibility.Pressable>
  );
}
