import type {StyleProp, ViewStyle} from 'react-native';
import type {AccessibilitySettingsList} from '../../ui-foundation/a11y/settings';
import {Icon} from '../../ui-foundation/icons/Icon';
import {Accessibility} from '../../ui-foundation/kit/accessible/Accessibility';

interface LockBadgeProps {
  color: string;
  style: StyleProp<ViewStyle>;
  accessibilityConfig?: AccessibilitySettingsList;
}

/** Says that only the right reader gets to see what is entered here. */
export const LockBadge = ({color, style, accessibilityConfig}: LockBadgeProps) => (
  <Accessibility.View style={style} accessibilityConfig={accessibilityConfig}>
    <Icon name="lock" size={12} color={color} />
  </Accessibility.View>
);
