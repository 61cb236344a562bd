import {type StyleProp, View, type ViewStyle} from 'react-native';
import {isClassicSkin, SKINS} from '../../core/skins';
import {Accessibility} from './accessible/Accessibility';
import {StyleSheet} from './styles/StyleSheet';

const styles = StyleSheet.generate(({styles: theme, colors, textTypes}) => ({
  badge: {alignItems: 'center', justifyContent: 'center'},
  CLASSIC: {backgroundColor: theme['notificationContainer.CLASSIC'].backgroundColor},
  MODERN: {backgroundColor: theme['notificationContainer.MODERN'].backgroundColor},
  small: {...textTypes.caption_S_light, color: colors.textWhite},
  large: {...textTypes.caption_bold, color: colors.textWhite},
}));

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
  const box = {minWidth: minSize, minHeight: minSize, borderRadius: minSize / 2, padding};
  return (
    <View
      testID={containerId}
      style={[styles.badge, box, isClassicSkin(skin) ? styles.CLASSIC : styles.MODERN, style]}
    >
      <Accessibility.Text
        id={countId}
        allowFontScaling={size === 'large'}
        style={[styles[size], {lineHeight: minSize - 2 * padding}]}
      >
        {count}
      </Accessibility.Text>
    </View>
  );
}
