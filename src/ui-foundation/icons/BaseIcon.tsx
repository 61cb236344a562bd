import type {StyleProp, TextStyle, ViewStyle} from 'react-native';
import {View} from 'react-native';
import {hiddenFromScreenReader} from '../../platform/accessibility/accessibility';
import {platform} from '../../platform/platform';
import {getIconSet, hasGlyph, type IconSetView, LIVE_CHAT} from './iconSets';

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

let isFailureReported = false;

/** Without anything that draws icon fonts the messenger still works; its developer reads once what is missing. */
function findIconSet(name: string): IconSetView | undefined {
  try {
    return getIconSet(name);
  } catch (error) {
    if (!isFailureReported) console.error(error);
    isFailureReported = true;
    return undefined;
  }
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
  const IconSet = hasGlyph(iconSet, name) ? findIconSet(iconSet) : undefined;
  if (!IconSet) notifyMissingIcon?.({iconSet, iconName: name});
  const reading = alt
    ? {accessible: true, accessibilityRole: 'image' as const, accessibilityLabel: alt}
    : hiddenFromScreenReader(true);
  const boxStyle = style as StyleProp<ViewStyle>;

  // On a phone a glyph is a text and takes the style itself; a drawing in a browser needs a view that does.
  if (IconSet && !platform.isWeb) {
    return <IconSet testID={testID} {...reading} name={name} size={size} color={color} style={boxStyle} />;
  }
  return (
    <View testID={testID} {...reading} style={[!IconSet && {width: size, height: size}, boxStyle]}>
      {IconSet && <IconSet name={name} size={size} color={color} />}
    </View>
  );
}
