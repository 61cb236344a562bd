import {type ImageStyle, type StyleProp, View} from 'react-native';
import {A11Y_MESSAGES} from '../../ui-foundation/a11y/messages';
import {testConstants} from '../../ui-foundation/a11y/testIds';
import {useIntl} from '../../ui-foundation/intl/IntlProvider';
import {Accessibility} from '../../ui-foundation/kit/accessible/Accessibility';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';

interface ImageSize {
  width?: number;
  height?: number;
}

/** An icon takes at most this share of the card's width. */
const MAX_ICON_WIDTH_RATIO = 0.4;
const USUAL_BANNER_RATIO = 1.67;

/** In its own proportions, and never larger than it is. */
function bannerSize({width, height}: ImageSize = {}) {
  if (!width || !height) return {width: '100%', aspectRatio: USUAL_BANNER_RATIO} as const;
  return {width: '100%', maxWidth: width, aspectRatio: width / height} as const;
}

/** The wanted width, else the picture's own, as far as the card has room for it. */
function iconSize(wantedWidth: number | undefined, natural: ImageSize = {}, cardWidth: number) {
  const maximum = cardWidth * MAX_ICON_WIDTH_RATIO;
  const width = wantedWidth || natural.width;
  const aspectRatio = (natural.width || 1) / (natural.height || 1);
  return {width, aspectRatio, height: Math.min(width || maximum, maximum) / aspectRatio};
}

const styles = StyleSheet.create({
  banner: {flexShrink: 1, alignItems: 'center'},
  icon: {maxWidth: `${MAX_ICON_WIDTH_RATIO * 100}%`},
  iconImage: {maxWidth: '100%', borderRadius: 8},
});

interface InfoCardImageProps {
  url: string;
  natural: ImageSize | undefined;
  isIcon: boolean;
  iconWidth?: number;
  cardWidth: number;
}

export function InfoCardImage({url, natural, isIcon, iconWidth, cardWidth}: InfoCardImageProps) {
  const {formatMessage} = useIntl();
  const draw = (style: StyleProp<ImageStyle>) => (
    <Accessibility.NetworkImage
      id={testConstants.infoCardImageBanner}
      source={{uri: url}}
      resizeMode="cover"
      style={style}
      accessibilityConfig={{accessibilityLabel: formatMessage(A11Y_MESSAGES.a11y_cardTempImage)}}
    />
  );
  if (isIcon) {
    const size = iconSize(iconWidth, natural, cardWidth);
    return <View style={styles.icon}>{draw([styles.iconImage, size])}</View>;
  }
  // Phones work out the height before they limit the width of the same view.
  const {aspectRatio, ...limits} = bannerSize(natural);
  return (
    <View style={styles.banner}>
      <View style={limits}>{draw({width: '100%', aspectRatio})}</View>
    </View>
  );
}
