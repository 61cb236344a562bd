/*
 * Derives from the theme how a card looks and how much room its buttons have. The style sheet and
 * the plain variables read the same card branch of the theme, and getButtonConstraints joins those
 * variables with the labels of the actual buttons. Paddings and margins in the styles have to
 * agree with spaceBesideButtons, or the grid reckons with a width it does not have.
 */
import type {TemplateButton} from '../../core/records';
import {getWordWidth, type LayoutConstraints} from '../../ui-foundation/kit/buttons/ButtonGrid';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import {stylePickers} from '../../ui-foundation/theme/stylePickers';
import {styleVariablesGenerator} from '../../ui-foundation/theme/tokens';
import {toText} from './cardFields';

/**
 * The branch of the theme that is read below as an object, here as a path for withDynamicFont.
 */
const CARD = 'chatMessage.attachment.card';
/**
 * One side of the buttons style: its marginHorizontal of 6 and its padding of 8. Change them
 * together.
 */
const GRID_SPACE = 6 + 8;

/**
 * Overrides from the theme are spread last in button, so they can replace flexGrow. The image
 * frame hides its overflow because the picture would otherwise cover the rounded corners.
 */
export const cardStyles = StyleSheet.generate(({colors, textTypes, styles: theme}) => {
  const {card} = theme.chatMessage.attachment;
  const {title, button} = card;
  return {
    container: {...stylePickers.padding(card), alignItems: 'center'},
    imageFrame: {
      marginHorizontal: 8,
      borderRadius: 12,
      backgroundColor: colors.backgroundTertiary,
      overflow: 'hidden',
    },
    wideImageFrame: {alignSelf: 'stretch'},
    header: {alignSelf: 'stretch'},
    title: {
      ...styleVariablesGenerator.withDynamicFont(`${CARD}.title`),
      color: title.color ?? card.color,
      textAlign: title.textAlign,
    },
    titleBox: {...stylePickers.padding(title), justifyContent: 'center'},
    description: {
      ...styleVariablesGenerator.withDynamicFont(`${CARD}.description`),
      color: card.color,
      textAlign: card.description.textAlign,
    },
    descriptionBox: {marginTop: card.titleAndDescriptionGutterWidth, paddingHorizontal: 8},
    buttons: {
      alignSelf: 'stretch',
      marginTop: card.contentAndButtonGutterWidth,
      marginHorizontal: 6,
      padding: 8,
    },
    button: {flexGrow: 1, ...button.overrides},
    link: {...textTypes.headline_XS_light},
    linkContainer: {borderColor: colors.transparent},
  };
});

/**
 * Paddings the theme leaves out count as 0, which keeps the sums from becoming NaN. With 10 on
 * each side, spaceBesideButtons is 10 + 10 + 2 * 14 = 48, so a card 300 wide leaves 252 for its
 * buttons.
 */
export const styleVariables = StyleSheet.generateVariables(({styles: theme}) => {
  const {
    button,
    buttonGroupGutterWidth,
    paddingLeft = 0,
    paddingRight = 0,
  } = theme.chatMessage.attachment.card;
  return {
    maxImageHeight: 160,
    buttonSize: button.size,
    buttonVariant: button.variant,
    buttonMinWidth: theme.button.standard.lg.minWidth,
    fontSize: theme.button.standard.lg.fontSize,
    buttonPadding: (button.overrides.paddingLeft ?? 0) + (button.overrides.paddingRight ?? 0),
    gap: buttonGroupGutterWidth,
    /** What the buttons cannot use of a card's width. */
    spaceBesideButtons: paddingLeft + paddingRight + 2 * GRID_SPACE,
  };
});

/** Buttons stand side by side only where their longest word has room. */
export function getButtonConstraints(buttons: readonly TemplateButton[] = []): LayoutConstraints {
  const {buttonMinWidth: minWidth, fontSize, buttonPadding, gap} = styleVariables;
  // A button without a title counts as an empty label.
  const labels = buttons.map(({title}) => toText(title));
  return {minWidth, wordWidth: getWordWidth(labels, fontSize, buttonPadding), gap};
}
