/*
 * Draws a count in a round badge, in one of two sizes and one of two looks. The size fixes the
 * smallest height and the padding, the skin picks the background, and the text colour is derived
 * from that background.
 */
import {type StyleProp, View, type ViewStyle} from 'react-native';
import {isClassicSkin, SKINS} from '../../core/skins';
import {legibleText} from '../theme/tokens';
import {Accessibility} from './accessible/Accessibility';
import {StyleSheet} from './styles/StyleSheet';

/**
 * The component picks a look by name, `styles[look]` and `on` plus the look, so these keys have to
 * match the values of `SKINS`.
 */
const styles = StyleSheet.generate(({styles: theme, colors, textTypes}) => {
  const classic = theme['notificationContainer.CLASSIC'].backgroundColor;
  const modern = theme['notificationContainer.MODERN'].backgroundColor;
  return {
    badge: {alignItems: 'center', justifyContent: 'center'},
    CLASSIC: {backgroundColor: classic},
    MODERN: {backgroundColor: modern},
    onCLASSIC: {color: legibleText(classic, colors)},
    onMODERN: {color: legibleText(modern, colors)},
    small: textTypes.caption_S_light,
    large: textTypes.caption_bold,
  };
});

const SIZES = {small: {minSize: 18, padding: 2}, large: {minSize: 22, padding: 5}};

export const SMALL_BADGE = SIZES.small.minSize;

interface CountBadgeProps {
  count: number | string;
  size: keyof typeof SIZES;
  skin: string | undefined;
  style?: StyleProp<ViewStyle>;
  containerId?: string;
  countId?: string;
}

/** A number in a circle that grows with it: how many messages wait. */
export function CountBadge({
  count,
  size,
  skin = SKINS.CLASSIC,
  style,
  containerId,
  countId,
}: CountBadgeProps) {
  const {minSize, padding} = SIZES[size];
  // The line fills what the padding leaves, 18 - 2 * 2 = 14 for the small badge, unless the font
  // is taller; then the whole badge grows with it.
  const lineHeight = Math.max(minSize - 2 * padding, styles[size].fontSize ?? 0);
  const height = lineHeight + 2 * padding;
  // Half the height as radius makes a circle of a short count; a longer one widens it into a pill.
  const box = {minWidth: height, minHeight: height, borderRadius: height / 2, padding};
  const look = isClassicSkin(skin) ? SKINS.CLASSIC : SKINS.MODERN;
  return (
    <View testID={containerId} style={[styles.badge, box, styles[look], style]}>
      <Accessibility.Text id={countId} style={[styles[size], styles[`on${look}`], {lineHeight}]}>
        {count}
      </Accessibility.Text>
    </View>
  );
}
