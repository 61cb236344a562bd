/*
 * Covers its parent with a notice that the call has failed: a red disc with an icon, a title, a
 * text and a button to close. The button and the device's back button both end in onEndCall, and
 * the view keeps no state and does not hide itself, so the parent has to remove it. The title gets
 * the ref for the automatic accessibility focus, so that a screen reader starts with the failure.
 */
import {useAccessibilityAutoFocus} from '../../shell/errors/accessibilityAutoFocus';
import {A11Y_MESSAGES} from '../../ui-foundation/a11y/messages';
import {UNSPOKEN} from '../../ui-foundation/a11y/settings';
import {Icon} from '../../ui-foundation/icons/Icon';
import {defineMessages} from '../../ui-foundation/intl/formatMessage';
import {useIntl} from '../../ui-foundation/intl/IntlProvider';
import {Accessibility} from '../../ui-foundation/kit/accessible/Accessibility';
import {SafeAreaView} from '../../ui-foundation/kit/SafeAreaView';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import {getLegibleTextColor, withOpacity} from '../../ui-foundation/theme/colors';
import {useHardwareBackPress} from './useHardwareBackPress';

const messages = defineMessages({
  callFailed: 'Call Failed',
  failureMessage: 'Sorry, we could not connect the call.',
  close: 'Close',
});

const EDGES = ['left', 'right', 'bottom'] as const;
const DISC = 88;

/**
 * The close button is positioned absolutely, so only the disc, the title and the text are centred
 * as a group, and the button stays 24 above the footer padding. Its text colour is worked out from
 * the tint behind it, as a theme may make that light or dark.
 */
const styles = StyleSheet.generate(({colors, metrics, textTypes, fonts}) => ({
  screen: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.videoBackgroundColor,
  },
  disc: {
    width: DISC,
    height: DISC,
    borderRadius: DISC / 2,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.qlr_clr_red,
  },
  title: {
    ...textTypes.title_XXL_light,
    color: colors.white,
    textAlign: 'center',
    marginHorizontal: 24,
    marginTop: 24,
  },
  text: {
    ...textTypes.body_XL_light,
    color: colors.textInactive,
    textAlign: 'center',
    marginHorizontal: 24,
    marginTop: 8,
  },
  close: {
    position: 'absolute',
    bottom: metrics.footerPadding + 24,
    width: '80%',
    minHeight: 48,
    borderRadius: 4,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.buttonTint,
  },
  closeText: {
    fontSize: 16,
    fontFamily: fonts.fontNames.medium,
    color: getLegibleTextColor(colors.buttonTint, colors.white, colors.charcoal),
  },
}));

/**
 * The tint under a pressed button is the primary background at an opacity of 0.7, so part of what
 * lies behind shows through.
 */
const variables = StyleSheet.generateVariables(({colors}) => ({
  white: colors.white,
  pressed: withOpacity(colors.buttonBackgroundPrimary, 0.7),
}));

/** A call that has failed, whatever the reason. All that is left is to close it. */
export function VideoCallErrorView({onEndCall}: {onEndCall: () => void}) {
  const {formatMessage} = useIntl();
  const titleRef = useAccessibilityAutoFocus();
  // Back does the same as the close button. It returns true in every case, because there is no
  // smaller view to go to from here.
  useHardwareBackPress(() => {
    onEndCall();
    return true;
  });
  // Formatted in two steps: the translated word for an error is put as the name into the
  // translated phrase for a graphic.
  const graphic = formatMessage(A11Y_MESSAGES.a11y_dynamicGraphic, {
    name: formatMessage(A11Y_MESSAGES.a11y_error),
  });
  // The disc is a single image to screen readers, with the label built above, and the icon inside
  // is unspoken so that it is not announced a second time. The close button wraps onEndCall in a
  // function of its own, which keeps the press event from being passed to it as an argument.
  return (
    <SafeAreaView edges={EDGES} style={styles.screen}>
      <Accessibility.View
        style={styles.disc}
        accessibilityConfig={{accessible: true, accessibilityRole: 'image', accessibilityLabel: graphic}}
      >
        <Accessibility.View accessibilityConfig={UNSPOKEN}>
          <Icon name="toast_error" size={36} color={variables.white} />
        </Accessibility.View>
      </Accessibility.View>
      <Accessibility.Text
        ref={titleRef}
        style={styles.title}
        accessibilityConfig={{accessibilityRole: 'header'}}
      >
        {formatMessage(messages.callFailed)}
      </Accessibility.Text>
      <Accessibility.Text style={styles.text}>{formatMessage(messages.failureMessage)}</Accessibility.Text>
      <Accessibility.Button
        style={styles.close}
        underlayColor={variables.pressed}
        onPress={() => onEndCall()}
      >
        <Accessibility.Text style={styles.closeText}>{formatMessage(messages.close)}</Accessibility.Text>
      </Accessibility.Button>
    </SafeAreaView>
  );
}
