/*
 * Derives the colours, measures and style objects of the in-app notification banner from the
 * theme. The plain values come first: they mix the header colour into the iOS background and time
 * stamp and tell whether landscape needs side margins. The style sheet then reads those mixed
 * colours back and picks a text colour against them, so background and text change together.
 * Platform differences sit in `android` and `ios` blocks inside a style.
 */
import {platform} from '../../platform/platform';
import type {StatusBarEntry} from '../../platform/services';
import {StyleSheet} from '../kit/styles/StyleSheet';
import {ifIphoneX} from '../kit/styles/styleUtils';
import {getLegibleTextColor, getMixedColor} from './colors';
import {getHeaderColor} from './tokens';

export const WHISPER_STATUS_BAR: StatusBarEntry = {
  animated: true,
  translucent: true,
  backgroundColor: 'white',
  barStyle: 'dark-content',
};

/** Plain values of the in-app notification banner. */
export const whisperVariables = StyleSheet.generateVariables(({colors, metrics, styles}) => {
  // One header colour goes into both iOS mixes with the same share of 0.3, so the background and
  // the time stamp follow a change of header together.
  const header = getHeaderColor(styles);
  return {
    profileImageSize: 45,
    /** In landscape the banner's margins then keep it clear of the insets. */
    hasLandscapeSpacing: styles.homeScreen.landscapeContainer.horizontalSpacing > 0,
    iOSNotificationBackgroundColor: getMixedColor(colors.backgroundNotificationIOS, header, 0.3),
    iOSNotificationTimeStampColor: getMixedColor(colors.anchor, header, 0.3),
    androidShoutContainerTopPadding: metrics.statusBarHeight + metrics.navBarTopPadding,
  };
});

/**
 * `as const` keeps 'center' a literal type; widened to string, it would not fit the style
 * properties it is spread into.
 */
const centred = {alignItems: 'center', justifyContent: 'center'} as const;

/** The three forms of the banner: a thin bar (whisper), a higher one (whistle) and a whole notification (shout). */
export const whisperStyles = StyleSheet.generate(({colors, textTypes, styles}) => {
  const {iOSNotificationBackgroundColor, iOSNotificationTimeStampColor} = whisperVariables;
  // Chosen against the mixed background, because that colour moves with the header and a fixed
  // text colour could become unreadable on it.
  const textOnIOS = getLegibleTextColor(
    iOSNotificationBackgroundColor,
    colors.textWhite,
    colors.textCharcoal,
  );
  const {horizontalSpacing} = styles.homeScreen.landscapeContainer;

  // Bar heights include their top padding: 50 with 26 of padding leaves the whisper its usual 24.
  // On iOS the card's colour and radius sit on `shout`, but in landscape `landscapeShout` turns
  // transparent and `landscapeShoutRow` carries them, so change both places.
  return {
    container: {position: 'absolute', top: 0, width: '100%', alignItems: 'center', zIndex: 1},
    whisper: {...centred, height: 24, ...ifIphoneX({height: 50, paddingTop: 26}), backgroundColor: '#3CA53A'},
    whistle: {
      ...centred,
      backgroundColor: colors.backgroundNotification,
      android: {height: 82, paddingTop: 20},
      ios: ifIphoneX({height: 88, paddingTop: 26}, {height: 64}),
    },
    whistleTitle: {...textTypes.headline_XS_bold, color: colors.textHeader},

    shout: {
      android: {elevation: 12, backgroundColor: colors.backgroundNotification},
      ios: {
        width: '95%',
        alignSelf: 'center',
        borderRadius: 12,
        backgroundColor: iOSNotificationBackgroundColor,
      },
    },
    landscapeShout: {ios: {width: '100%', backgroundColor: colors.transparent}},
    shoutRow: {
      flexDirection: 'row',
      paddingHorizontal: 16,
      android: {paddingBottom: 16},
      ios: {paddingVertical: 12},
    },
    landscapeShoutRow: {
      marginHorizontal: horizontalSpacing,
      ios: {
        marginHorizontal: horizontalSpacing + 16,
        borderRadius: 12,
        backgroundColor: iOSNotificationBackgroundColor,
      },
    },
    shoutProfileImage: {borderRadius: 8},
    shoutText: {flex: 1, marginStart: 10},
    shoutTitleRow: {flexDirection: 'row', justifyContent: 'space-between'},
    shoutTitle: {
      ...textTypes.headline_XS_bold,
      flexShrink: 1,
      color: platform.isIOS ? textOnIOS : colors.textHeader,
    },
    shoutDescription: {
      ...textTypes.body_XS_light,
      textAlign: 'left',
      color: platform.isIOS ? textOnIOS : colors.textHeader,
    },
    shoutTimeStamp: {
      paddingTop: 4,
      android: {...textTypes.caption_bold, color: colors.anchor, paddingEnd: 8},
      ios: {...textTypes.caption_light, color: iOSNotificationTimeStampColor},
    },
  };
});
