/*
 * Builds the styles that don't depend on the skin, in two steps: the first call takes the options,
 * the second the theme variables. The second call settles the font scale, adds it to the variables
 * as a context and passes that to one builder for each larger group of sections. Everything is
 * built at once, so mode, insets, window width and font scale are those of that moment. A later
 * change shows only after building again.
 */
import {platform} from '../../../platform/platform';
import {windowSize} from '../../../platform/screen/windowSize';
import type {StyleBranch, ThemeVariables} from '../../kit/styles/styleTypes';
import {getInset, INSET_KEYS, isIPhoneWithDynamicIsland, isIPhoneX} from '../../kit/styles/styleUtils';
import {type DynamicFontScale, getDynamicFontScale, SCALED_FONTS} from '../fontScale';
import {buildConversationListStyles} from './conversationListStyles';
import {byMode, margins, paddings, size} from './skinContext';

/**
 * What the section builders receive: the theme variables together with the font scale, which is
 * worked out once so that all sections agree on it.
 */
export interface CommonContext extends ThemeVariables {
  /** "large" while texts don't follow the system's font scale. */
  scale: DynamicFontScale;
  /**
   * True when the scale is listed in SCALED_FONTS. The rows under a message preview hang lower
   * then, to leave room for taller text.
   */
  isScaled: boolean;
}

/** The styles that look the same in every skin. */
export const buildCommonStyles =
  ({fontScalingEnabled}: {fontScalingEnabled?: boolean} = {}) =>
  (variables: ThemeVariables) => {
    // Read in the inner function and not in the outer one, so each build with new variables picks
    // up the current scale.
    const scale = fontScalingEnabled ? getDynamicFontScale() : 'large';
    const context = {...variables, scale, isScaled: SCALED_FONTS.includes(scale)};
    const {colors, metrics, textTypes} = variables;

    // Builders that return several sections are spread, while chatConversation and cards get a key
    // of their own. The names statusBar and chatConversation also occur in buildSkinStyles with
    // other contents, so joining both results by a shallow spread would lose one side. The dotted
    // notificationContainer names are single keys and not paths. The alert backdrop keeps a light
    // and a dark value side by side, unlike the photo placeholder, for which byMode has already
    // chosen.
    return {
      statusBar: {},
      navBar: {
        container: {
          paddingTop: metrics.statusBarHeight,
          height: metrics.topBarHeight,
          backgroundColor: colors.topBarTint,
        },
        titleContainer: {
          justifyContent: 'center',
          ...(platform.isIOS ? {flex: 2, alignItems: 'center'} : {flex: 1, alignItems: 'flex-start'}),
        },
      },
      ...buildHomeStyles(context),
      ...buildConversationListStyles(context),
      chatConversation: buildConversationStyles(context),
      cards: buildRichCardStyles(context),

      actionButton: {
        container: {minHeight: 40, paddingVertical: 6, borderRadius: 20},
        text: {...textTypes.body_bold, paddingHorizontal: 20},
      },
      dividers: {
        fullBleed: {borderWidth: 0.5, borderColor: colors.dividerDark},
        insetDivider: {borderWidth: 0.5, borderColor: colors.divider, marginHorizontal: metrics.marginMedium},
      },
      loadingDots: {...size(5), borderRadius: 3, backgroundColor: colors.primary},
      ...buildLockStyles(context),
      'notificationContainer.CLASSIC': {backgroundColor: colors.persian},
      'notificationContainer.MODERN': {backgroundColor: colors.red},
      toast: {backgroundColor: colors.anchor},
      selectedOption: {
        container: {
          backgroundColor: colors.qlr_ui_04,
          borderRadius: 4,
          paddingVertical: 2,
          paddingHorizontal: 4,
        },
      },
      media: {
        photo: {
          placeholder: {
            backgroundColor: byMode(colors.sand, colors.qlr_ui_01),
            alignItems: 'center',
            justifyContent: 'center',
          },
        },
      },
      message: {multiAttachment: {borderRadius: 10}},
      alert: {
        backdrop: {
          position: 'absolute',
          top: 0,
          right: 0,
          bottom: 0,
          left: 0,
          backgroundColor: {light: 'rgba(255,255,255,0.2)', dark: 'rgba(0,0,0,0.5)'},
        },
      },
      conversationToolbar: {
        shadowColor: colors.black,
        shadowOpacity: 0.03,
        shadowOffset: {width: 0, height: 3},
        shadowRadius: 0.5,
        elevation: 2,
      },
      videoCall: {iconColor: '#3A3A3E', emptyIconColor: '#A0A0A8'},
      bottomsheet: {portraitHeight: 500, landscapeHeight: 300},
    } satisfies StyleBranch;
  };

function buildHomeStyles({colors, metrics, fonts, scale}: CommonContext) {
  // The bottom inset is added to the padding, so an inset of 34 gives 54. The emoji grows with the
  // font scale but its round container doesn't: a multiplier of 1.2 makes the text 60 inside a
  // fixed circle of 100, which bounds how far the multiplier can go.
  return {
    homeScreen: {
      container: {
        paddingTop: platform.isIOS ? 24 : 0,
        paddingBottom: 20 + getInset(INSET_KEYS.BOTTOM),
        flexGrow: 1,
      },
      landscapeContainer: {horizontalSpacing: platform.isIOS ? getInset(INSET_KEYS.LEFT, true) : 0},
      logoImageContainer: {
        flexDirection: 'row',
        justifyContent: 'space-between',
        marginTop: metrics.marginXSmall,
        marginBottom: 8,
      },
      logoImage: {height: 32, resizeMode: 'contain'},
      chatBoxBodyContainer: {flexGrow: 1, paddingHorizontal: metrics.standardPadding},
    },
    newConversationCard: {
      container: {
        paddingHorizontal: metrics.standardPadding,
        paddingVertical: metrics.standardXLPadding,
        backgroundColor: colors.backgroundPrimary,
        borderRadius: 4,
      },
      emojiContainer: {...size(100), borderRadius: 50, alignItems: 'center', justifyContent: 'center'},
      agentsContainer: {flexDirection: 'row', justifyContent: 'space-evenly'},
      emojiText: {fontSize: 50 * fonts.multiplier.body[scale]},
    },
    existingConversationCard: {container: {flexShrink: 1, marginTop: metrics.marginSmall}},
  } satisfies StyleBranch;
}

function buildConversationStyles({colors, metrics, textTypes, fonts, scale}: CommonContext) {
  // A bubble may take 70 percent of the window, 280 of a width of 400. The width is read here
  // once, so turning the device doesn't change maxWidth until the styles are built anew. The time
  // stamp multiplies its 11 by the body multiplier of the scale, just as the emoji of the home
  // screen does with its 50.
  return {
    inputToolbar: {
      bottomPadding: isIPhoneX() || isIPhoneWithDynamicIsland() ? 12 : 0,
      textInput: {...margins(0), ...paddings(0)},
      iconButton: {borderRadius: 4, overflow: 'hidden', alignItems: 'center', justifyContent: 'center'},
    },
    day: {
      container: {paddingHorizontal: metrics.standardPadding, paddingVertical: 8, marginVertical: 10},
      text: {...textTypes.caption_XS_bold, color: colors.textPrimary},
    },
    outgoingMessage: {flexGrow: 1, flexShrink: 1},
    messageCell: {assetButtonImage: {...size(18), borderRadius: 4}},
    innerMargin: metrics.marginMedium,
    timeStamp: {fontSize: 11 * fonts.multiplier.body[scale]},
    chatMessage: {borderRadius: 4, maxWidth: 0.7 * windowSize.get().width},
    unreadMessageDivider: {
      dividerColor: '#dce5e8',
      color: byMode(colors.primary, '#424242'),
      backgroundColor: byMode(colors.backgroundPrimary, '#f1f3f4'),
    },
  } satisfies StyleBranch;
}

function buildRichCardStyles({colors, metrics, textTypes}: CommonContext) {
  // Colours follow the spread text types so that they win over any colour in them. supportingText
  // is the theme's own object and not a copy, so changing it in place would change the text type
  // everywhere. The default media box is 180 high at a width of 320, the compact one is square.
  return {
    container: {flexGrow: 1, flexShrink: 1},
    defaultRichMediaContainer: {aspectRatio: 16 / 9},
    compactRichMediaContainer: {aspectRatio: 1},
    headerContainer: {padding: 16},
    headerTitle: {...textTypes.subheading2, color: colors.textPrimary},
    headerSubtitle: {...textTypes.body_XS_light, color: colors.textSecondary},
    headerAvatar: size(metrics.avatar),
    primaryInfoContainer: {paddingHorizontal: 16, paddingTop: 24},
    primaryText: {...textTypes.headline, color: colors.textPrimary},
    secondaryText: {...textTypes.body_S_light, color: colors.textSecondary},
    supportingTextContainer: paddings(16),
    supportingText: textTypes.body_XS_light,
    actionsContainer: {padding: 8},
    shadowContainer: {shadowColor: colors.shadowSecondary, shadowOpacity: 0.2},
  } satisfies StyleBranch;
}

function buildLockStyles({colors}: CommonContext) {
  // Half of 28 makes a circle. The const assertion keeps 'center' from widening to string, as this
  // object is declared outside the satisfies check below.
  const container = {
    ...size(28),
    borderRadius: 14,
    alignItems: 'center',
    justifyContent: 'center',
    marginLeft: 8,
  } as const;
  // The secure form's icon uses the bare container and so gets no background colour here.
  return {
    lockIconContainer: {...container, backgroundColor: colors.primary},
    lockIcon: {color: colors.buttonTextPrimary},
    secureFormPostBackLockIconContainer: container,
  } satisfies StyleBranch;
}
