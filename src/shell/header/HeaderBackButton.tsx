/*
 * Draws the back button of a header, with a chevron that suits the skin and the writing direction
 * and a small badge for unread messages. The count is turned into a short text once, and that text
 * decides both whether the badge appears and what the spoken hint adds. A press goes to the
 * caller's handler if there is one, and to the navigation context otherwise.
 */
import {type StyleProp, View, type ViewStyle} from 'react-native';
import {isClassicSkin, SKINS} from '../../core/skins';
import {A11Y_MESSAGES} from '../../ui-foundation/a11y/messages';
import {testConstants} from '../../ui-foundation/a11y/testIds';
import {useNavigation} from '../../ui-foundation/contexts/NavigationContext';
import {Icon} from '../../ui-foundation/icons/Icon';
import {ICON_NAMES} from '../../ui-foundation/icons/names';
import {useIntl} from '../../ui-foundation/intl/IntlProvider';
import {Accessibility} from '../../ui-foundation/kit/accessible/Accessibility';
import {CountBadge, SMALL_BADGE} from '../../ui-foundation/kit/CountBadge';
import {useIsRTL} from '../../ui-foundation/kit/styles/rtl';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import {useSkin} from '../contexts/skin';
import {headerButtonStyles, headerButtonVariables} from './headerButtons';

interface HeaderBackButtonProps {
  /** Unread messages that wait elsewhere. */
  notificationCount?: number;
  /** Goes back one scene when it is left out. */
  onBackPress?: () => void;
  /**
   * Falls back to the tint that the header buttons share.
   */
  iconColor?: string;
  /**
   * The background while the button is pressed. It comes last in the style list, so it also covers
   * a background set by `containerStyle`.
   */
  buttonUnderlay?: string;
  /**
   * Laid over the outer style, so its margins and radius replace the ones set there.
   */
  containerStyle?: StyleProp<ViewStyle>;
}

const HIT_SLOP = {top: 15, bottom: 15, left: 15, right: 10};

/**
 * The badge is centred on the top right corner of the icon, which itself sits in the middle of the
 * button. With a button of 40, an icon of 24 and a badge of 12, the offset is (40 - 24 - 12) / 2 =
 * 2. The badge then spans 2 to 14, and its middle lies at 8, where the icon begins.
 */
const styles = StyleSheet.generate(({styles: {header}, colors}) => ({
  outer: {marginLeft: 8, marginRight: 4, borderRadius: 4, backgroundColor: 'transparent'},
  badge: {
    position: 'absolute',
    top: (header.button.height - header.icon.height - SMALL_BADGE) / 2,
    right: (header.button.width - header.icon.width - SMALL_BADGE) / 2,
    shadowColor: colors.shadowPrimary,
    shadowOffset: {width: 0, height: 1},
    shadowOpacity: 0.5,
    shadowRadius: 1,
    elevation: 2,
  },
}));

/** The number on the badge; nothing when no message waits. */
const badgeText = (count = 0): string => (count > 9 ? '9+' : count > 0 ? String(count) : '');

export function HeaderBackButton({
  notificationCount = 0,
  onBackPress,
  iconColor = headerButtonVariables.iconTint,
  buttonUnderlay = headerButtonVariables.buttonUnderlay,
  containerStyle,
}: HeaderBackButtonProps) {
  // Needed only when `onBackPress` is left out; with neither of the two, a press does nothing.
  const navigation = useNavigation();
  const {formatMessage} = useIntl();
  const isRTL = useIsRTL();
  const isClassic = isClassicSkin(useSkin());
  // 12 becomes "9+", 9 stays "9", and zero or less becomes an empty string.
  const count = badgeText(notificationCount);

  // Back points to the side where a line of text starts, so the chevron turns round in a
  // right-to-left layout.
  const chevron = isClassic
    ? ICON_NAMES[isRTL ? 'CLASSIC_CHEVRON_RIGHT' : 'CLASSIC_CHEVRON_LEFT']
    : ICON_NAMES[isRTL ? 'MODERN_CHEVRON_RIGHT' : 'MODERN_CHEVRON_LEFT'];
  // With no count this is an empty string, not undefined or false, which the template of the hint
  // would print as a word.
  const waiting = count && formatMessage(A11Y_MESSAGES.a11y_newNotifications, {count});

  return (
    <Accessibility.Pressable
      id={isClassic ? testConstants.classicBackIcon : testConstants.modernBackIcon}
      hitSlop={HIT_SLOP}
      onPress={() => (onBackPress ? onBackPress() : navigation?.goBack())}
      accessibilityConfig={{
        accessibilityLabel: formatMessage(A11Y_MESSAGES.a11y_goBack),
        accessibilityHint: `${formatMessage(A11Y_MESSAGES.a11y_navigateToPrevious)}. ${waiting}`,
      }}
      style={({pressed}) => [styles.outer, containerStyle, pressed && {backgroundColor: buttonUnderlay}]}
    >
      <View style={headerButtonStyles.buttonContainer}>
        <Icon name={chevron} size={headerButtonVariables.iconSize} color={iconColor} />
        {count !== '' && (
          <CountBadge
            count={count}
            size="small"
            skin={isClassic ? SKINS.CLASSIC : SKINS.MODERN}
            style={styles.badge}
          />
        )}
      </View>
    </Accessibility.Pressable>
  );
}
