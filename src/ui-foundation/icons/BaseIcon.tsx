import type {StyleProp, TextStyle, ViewStyle} from 'react-native';
import {View} from 'react-native';
import {hiddenFromScreenReader} from '../../platform/accessibility';
import {getIconSet, hasGlyph, LIVE_CHAT} from './iconSets';

export interface BaseIconProps {
  name: string;
  size?: number;
  color?: string;
  style?: StyleProp<TextStyle>;
  iconSet?: string;
  testID?: string;
  /** What a screen reader says for the icon; without it the icon is decoration. */
  alt?: string;
  /** Told when the set has no glyph of that name. */
  notifyMissingIcon?: (icon: {iconSet: string; iconName: string}) => void;
}

/** One glyph of an icon set. A glyph that the set lacks leaves its place empty. */
export function BaseIcon({
  name,
  size = 12,
  color,
  style,
  iconSet = LIVE_CHAT,
  testID,
  alt,
  notifyMissingIcon,
}: BaseIconProps) {
  const IconSet = hasGlyph(iconSet, name) ? getIconSet(iconSet) : undefined;
  if (!IconSet) notifyMissingIcon?.({iconSet, iconName: name});
  const reading = alt
    ? {accessible: true, accessibilityRole: 'image' as const, accessibilityLabel: alt}
    : hiddenFromScreenReader(true);
  return (
    <View testID={testID} {...reading}>
      {IconSet ? (
        <IconSet name={name} size={size} color={color} style={style as StyleProp<ViewStyle>} />
      ) : (
        <View style={[{width: size, height: size}, style as StyleProp<ViewStyle>]} />
      )}
    </View>
  );
}
