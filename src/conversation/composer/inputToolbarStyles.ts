/*
 * Turns the theme's styles into the sizes, spacing and colours of the message composer. The
 * variables come first: they hold the font, the height limits and some yes/no facts about the
 * theme. The input styles read those variables back, so the variables have to be generated before
 * them. The toolbar styles go straight to the theme and lay out a frame, the bordered box and an
 * overlay that lies over the box's content. The landscape entries hold the values that differ from
 * their portrait counterparts.
 */
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import {stylePickers} from '../../ui-foundation/theme/stylePickers';
import {
  getComposerFontStyles,
  getMaxComposerHeight,
  getMinComposerHeight,
} from '../../ui-foundation/theme/tokens';
import {LEAST_GAP} from './buttons/composerButtonStyles';

export const composerInputVariables = StyleSheet.generateVariables(({styles}) => {
  const {footer, inputToolbar} = styles.chatConversation;
  const {color, placeholder} = footer.chatMessageComposer;
  // The colour is spread in after the font, so the theme's colour wins should the font bring one.
  // `as const` keeps textAlign the literal 'left' instead of a plain string.
  const textInputFontStyle = {...getComposerFontStyles(), color, textAlign: 'left'} as const;
  return {
    placeholderHorizontalPadding: 12,
    textInputFontStyle,
    /** The text style of the composer: the conversation's own, with the composer's font over it. */
    textInputStyle: {...inputToolbar.textInput, ...textInputFontStyle},
    textInputPlaceholder: placeholder.color,
    minComposerHeight: getMinComposerHeight(styles),
    maxComposerHeight: getMaxComposerHeight(styles),
    hasMarginLeft: Boolean(footer.marginLeft),
    hasMarginRight: Boolean(footer.marginRight),
    /** In landscape the input box itself keeps clear of the device's insets. */
    hasLandscapeSpacing: styles.homeScreen.landscapeContainer.horizontalSpacing > 0,
  };
});

export const composerInputStyles = StyleSheet.generate(({styles}) => {
  const {footer} = styles.chatConversation;
  const {minComposerHeight, maxComposerHeight, textInputFontStyle} = composerInputVariables;
  // What the smallest composer height leaves once one line of text is taken out: a height of 48
  // with a line of 20 gives 28. A font without a line height counts as 0, and a line taller than
  // the composer gives 0 rather than a negative height. In landscape this space is added to the
  // maximum height.
  const spaceAroundOneLine = Math.max(minComposerHeight - (textInputFontStyle.lineHeight ?? 0), 0);
  return {
    frame: {flex: 1, flexDirection: 'row'},
    landscapeFrame: {paddingLeft: Math.max(LEAST_GAP - (footer.marginLeft ?? 0), 0)},
    landscapeInput: {maxHeight: maxComposerHeight + spaceAroundOneLine},
    disabledInput: {color: footer.chatMessageComposer.placeholder.color},
  };
});

export const toolbarStyles = StyleSheet.generate(({styles}) => {
  const {footer, inputToolbar} = styles.chatConversation;
  const composer = footer.chatMessageComposer;
  const {horizontalSpacing} = styles.homeScreen.landscapeContainer;
  // The theme may leave out any of these; the zeros keep the sums below from becoming NaN.
  const {marginTop = 0, marginLeft = 0, marginRight = 0, marginBottom = 0} = footer;
  const {paddingTop = 0, paddingLeft = 0, paddingRight = 0, paddingBottom = 0, borderWidth = 0} = composer;
  // A theme with no border, or with a width of 0, still gets a hairline on top. The other sides
  // stay at 0 unless the box floats.
  const topBorderWidth = borderWidth || StyleSheet.hairlineWidth;
  const corners = stylePickers.borderRadius(composer);
  const disabledBackground = {backgroundColor: composer.disabledStyles.backgroundColor};

  // The landscape inset goes either into the margin or into the padding, so that it is not counted
  // twice. With a padding of 8 and a spacing of 44, a margin of 0 gives a padding of 44; a margin
  // of 12 leaves the padding at 8, and landscapeFrame raises the margin to 44.
  const landscapeLeft = marginLeft ? paddingLeft : Math.max(paddingLeft, horizontalSpacing);
  const landscapeRight = marginRight ? paddingRight : Math.max(paddingRight, horizontalSpacing);
  // Room for the menu button and the gap after it, so that the overlay begins beyond the button.
  const besideMenu = composer.iconButton.default.button.width + LEAST_GAP;

  return {
    frame: {marginTop, marginLeft, marginRight, marginBottom, ...corners},
    landscapeFrame: {
      marginLeft: marginLeft && Math.max(marginLeft, horizontalSpacing),
      marginRight: marginRight && Math.max(marginRight, horizontalSpacing),
    },
    floatingFrameWithoutKeyboard: {marginBottom: marginBottom + inputToolbar.bottomPadding},
    focusedFrame: stylePickers.boxShadow(composer.focusStyles),
    hiddenFrame: {height: 0, marginTop: 0, marginBottom: 0},

    box: {
      position: 'relative',
      backgroundColor: composer.backgroundColor,
      paddingTop,
      paddingLeft,
      paddingRight,
      paddingBottom,
      borderColor: composer.borderColor,
      borderTopColor: composer.borderColor,
      borderTopWidth: topBorderWidth,
      borderLeftWidth: borderWidth,
      borderRightWidth: borderWidth,
      borderBottomWidth: borderWidth,
      ...corners,
    },
    floatingBox: {
      borderLeftWidth: topBorderWidth,
      borderRightWidth: topBorderWidth,
      borderBottomWidth: topBorderWidth,
    },
    landscapeBox: {paddingLeft: landscapeLeft, paddingRight: landscapeRight},
    fixedBoxWithoutKeyboard: {paddingBottom: paddingBottom + inputToolbar.bottomPadding},
    disabledBox: disabledBackground,

    overlay: {
      position: 'absolute',
      zIndex: 1,
      top: topBorderWidth,
      bottom: borderWidth,
      left: paddingLeft + borderWidth,
      right: paddingRight + borderWidth,
      paddingTop,
      paddingBottom,
      justifyContent: 'center',
      ...corners,
      ...disabledBackground,
    },
    landscapeOverlay: {left: landscapeLeft + borderWidth + Math.max(LEAST_GAP - marginLeft, 0)},
    overlayBesideMenu: {left: paddingLeft + borderWidth + besideMenu},
    landscapeOverlayBesideMenu: {left: landscapeLeft + borderWidth + besideMenu},
    overlayText: {...getComposerFontStyles(), color: composer.placeholder.color, textAlign: 'left'},
  };
});
