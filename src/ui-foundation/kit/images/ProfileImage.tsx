/*
 * Shows a participant as a round picture, or as an initial on a coloured disc, or as an icon when
 * the name gives no letter. ProfileImage picks among them by whether there is an address and
 * whether that address has failed. It keeps the failed address itself, so another url is tried at
 * once. All three shapes start from a side of 40 in the generated styles, which size and the
 * caller's style override.
 */
import {memo, useState} from 'react';
import {type ImageStyle, type StyleProp, type TextStyle, View, type ViewStyle} from 'react-native';
import {asText} from '../../../core/utils/objects';
import {A11Y_MESSAGES} from '../../a11y/messages';
import {useOnceOnlineAgain} from '../../contexts/onlineAgain';
import {Icon} from '../../icons/Icon';
import {ICON_NAMES, type IconName} from '../../icons/names';
import {useIntl} from '../../intl/IntlProvider';
import {withOpacity} from '../../theme/colors';
import {AccessibleText} from '../accessible/views';
import {getInitialLetterFromString} from '../kitUtils';
import {StyleSheet} from '../styles/StyleSheet';
import {NetworkImage, type NetworkImageProps} from './NetworkImage';

export interface ProfileImageProps extends Omit<NetworkImageProps, 'source' | 'style'> {
  profileInfo?: {name?: string; url?: string};
  /** "BOT" gives a bot's placeholder, anything else a person's. */
  userType?: string;
  /** Width and height, for callers that need no other style. */
  size?: number;
  /** A small badge at the lower corner; none without a name. */
  infoIconConfig?: {name?: IconName; color?: string; size?: number; style?: StyleProp<ViewStyle>};
  style?: StyleProp<ViewStyle>;
  containerStyle?: StyleProp<ViewStyle>;
  initialsTextStyle?: StyleProp<TextStyle>;
}

const OTHER_INITIALS = '#b7bfcb';
const INITIAL_COLORS: readonly [first: string, last: string, color: string][] = [
  ['A', 'F', '#30cfc7'],
  ['G', 'L', '#f6d639'],
  ['M', 'R', '#ff8f93'],
  ['S', 'X', '#b79efd'],
];

/**
 * Compares characters by their code: "H" lies between "G" and "L" and gives "#f6d639", while "Y",
 * digits and lower-case letters match no range and get OTHER_INITIALS.
 */
export const initialColor = (initial: string): string =>
  INITIAL_COLORS.find(([first, last]) => initial >= first && initial <= last)?.[2] ?? OTHER_INITIALS;

/**
 * The radius of 20 is half the side of 40, which makes the circle. A caller that changes the side
 * through style has to bring the radius along; size does both.
 */
const styles = StyleSheet.generate(({colors, textTypes}) => ({
  box: {width: 40, height: 40, paddingRight: 2, paddingBottom: 2},
  image: {
    width: 40,
    height: 40,
    borderRadius: 20,
    overflow: 'hidden',
    ios: {backgroundColor: '#f1f1f1'},
    android: {backgroundColor: colors.transparent},
  },
  initial: {
    width: 40,
    height: 40,
    borderRadius: 20,
    borderWidth: 1,
    borderColor: colors.white,
    alignItems: 'center',
    justifyContent: 'center',
  },
  initialText: {...textTypes.body_L_light, color: colors.white},
  placeholder: {
    width: 40,
    height: 40,
    borderRadius: 20,
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    backgroundColor: withOpacity(colors.primary, 0.2),
  },
  bot: {marginTop: 0, ios: {marginTop: 2}},
  person: {marginStart: 2, ios: {marginTop: 6}, android: {marginTop: 8}},
  badge: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    width: 16,
    height: 16,
    borderRadius: 8,
    borderWidth: 0.5,
    borderColor: colors.white,
    alignItems: 'center',
    justifyContent: 'center',
  },
}));

const variables = StyleSheet.generateVariables(({colors}) => ({
  primary: colors.primary,
  white: colors.white,
}));

/**
 * Placed absolutely, so it belongs last inside the view whose corner it marks, where it is painted
 * over the picture or initial.
 */
function Badge({config}: {config: ProfileImageProps['infoIconConfig']}) {
  if (!config?.name) return null;
  return (
    <View style={[styles.badge, {backgroundColor: config.color}, config.style]}>
      <Icon name={config.name} size={config.size} color={variables.white} />
    </View>
  );
}

function Placeholder({isBot, style}: {isBot: boolean; style: StyleProp<ViewStyle>}) {
  // Flattened to read the sides after the caller's overrides. They have to be numbers, as a
  // percentage would turn the icon size into NaN.
  const box = StyleSheet.flatten([styles.placeholder, style] as StyleProp<ViewStyle>);
  // At 40 a bot's icon measures 40 / 2 + 2 = 22 and a person's 40 - 8 = 32. At 12 a person's would
  // shrink to 4, so it is held at 8.
  const side = Math.min(Number(box.height), Number(box.width));
  return (
    <View style={box}>
      <Icon
        name={isBot ? 'bot-user' : ICON_NAMES.CHAT_USER}
        size={isBot ? side / 2 + 2 : Math.max(side - 8, 8)}
        color={variables.primary}
        style={isBot ? styles.bot : styles.person}
      />
    </View>
  );
}

/** The round picture of a participant, else the first letter of the name, else a placeholder. */
export const ProfileImage = memo(function ProfileImage({
  profileInfo,
  userType,
  size,
  infoIconConfig,
  style: givenStyle,
  containerStyle,
  initialsTextStyle,
  ...imageProps
}: ProfileImageProps) {
  const {formatMessage} = useIntl();
  const [failedUrl, setFailedUrl] = useState<string>();
  // Clearing the address mounts NetworkImage again, which requests the same picture once more.
  useOnceOnlineAgain(failedUrl !== undefined, () => setFailedUrl(undefined));
  const {url} = profileInfo ?? {};
  const name = asText(profileInfo?.name);
  // The given style comes last and wins over size. A size of 24 gives a radius of 12; 0 counts as
  // no size.
  const style = size ? [{width: size, height: size, borderRadius: size / 2}, givenStyle] : givenStyle;

  if (!url || failedUrl === url) {
    const initial = getInitialLetterFromString(name);
    if (!initial) return <Placeholder isBot={userType === 'BOT'} style={style} />;
    return (
      <View>
        <View style={[styles.initial, style, {backgroundColor: initialColor(initial)}]}>
          <AccessibleText style={[styles.initialText, initialsTextStyle]}>{initial}</AccessibleText>
        </View>
        <Badge config={infoIconConfig} />
      </View>
    );
  }

  // imageProps stand between the defaults and the fixed props, so a caller can replace resizeMode,
  // the loader and the label, but not source, style or onError. A loader of null keeps the place
  // empty while the copy is fetched. Because onError is given, failures end up in failedUrl, those
  // from caching included, and the retry happens here and not in NetworkImage.
  return (
    <View style={[styles.box, style, containerStyle]}>
      <NetworkImage
        resizeMode="cover"
        renderLoader={() => null}
        accessibilityLabel={formatMessage(A11Y_MESSAGES.a11y_profileImageOfMessageSender)}
        {...imageProps}
        source={{uri: url}}
        style={[styles.image, style] as StyleProp<ImageStyle>}
        onError={() => setFailedUrl(url)}
      />
      <Badge config={infoIconConfig} />
    </View>
  );
});
