/*
 * Derives the colours, sizes and text styles that views need from the theme's current styles and
 * colours. Most colours follow one path: the brand's own value if it has one, then a more general
 * one, and last a white or black chosen for the background. Text styles take another: a path leads
 * to a style, whose text type and the font scale select multipliers for fontMixin. The composer's
 * heights build on those text styles, so they change with the font scale too.
 */
import {hasNoItems} from '../../core/utils/objects';
import {fontMixin} from '../kit/styles/fonts';
import {StyleSheet} from '../kit/styles/StyleSheet';
import type {FontTables, StyleVariables, TextType} from '../kit/styles/styleTypes';
import {valueAt} from '../valueAt';
import {getColorOn, getHoverColor, getLegibleTextColor} from './colors';
import {fontScalingConfig, getDynamicFontScale} from './fontScale';
import {stylePickers} from './stylePickers';
import type {ThemePath} from './themeStyles';

type Styles = StyleVariables['styles'];
type Colors = StyleVariables['colors'];

/** White or black, whichever is easier to read. */
export const legibleText = (background: string, colors: Colors): string =>
  getLegibleTextColor(background, colors.textWhite, colors.textCharcoal);

const legibleIcon = (background: string, colors: Colors) =>
  getLegibleTextColor(background, colors.iconWhite, colors.iconCharcoal);

// The bubble of a message: "primary" is the user's own.

const bubbleColor = (side: 'primary' | 'secondary') => (styles: Styles, colors: Colors) =>
  styles.chatMessage[side].color ?? legibleText(styles.chatMessage[side].backgroundColor, colors);

/**
 * The side's corners come last and win: a shared radius of 10 with a top left corner of 0 on one
 * side gives both keys. A single corner set for all bubbles still stays when a side sets only
 * borderRadius.
 */
const bubbleRadius = (side: 'primary' | 'secondary') => (styles: Styles) => ({
  ...stylePickers.borderRadius(styles.chatMessage),
  ...stylePickers.borderRadius(styles.chatMessage[side]),
});

export const getChatMessagePrimaryColor = bubbleColor('primary');
export const getChatMessageSecondaryColor = bubbleColor('secondary');

/** Templates and forms have many colours, all of the theme mode, so a brand's ground has to suit them. */
const suitableGround = (background: string, textColor: string, colors: Colors): string =>
  getColorOn(background, textColor) === textColor ? background : colors.backgroundPrimary;

/**
 * The brand's bubble colour is kept only if the card's text can be read on it unchanged; otherwise
 * the theme's primary background takes its place.
 */
export const getTemplateBackgroundColor = ({chatMessage}: Styles, colors: Colors): string =>
  suitableGround(chatMessage.secondary.backgroundColor, chatMessage.attachment.card.color, colors);

/** The sheet that asks why an answer was no help has the colour of the conversation, if that suits forms in messages, too. */
export function getFeedbackBackgroundColor(styles: Styles, colors: Colors): string {
  const template = getTemplateBackgroundColor(styles, colors);
  const {backgroundColor} = styles.chatConversation.body;
  // Labels are coloured for the template's ground, so this is the colour that must also be
  // readable on the conversation.
  const label = getColorOn(template, styles.inputLabel.color);
  return getColorOn(backgroundColor, label) === label ? backgroundColor : template;
}

export const getChatMessagePrimaryBorderRadius = bubbleRadius('primary');
export const getChatMessageSecondaryBorderRadius = bubbleRadius('secondary');

/**
 * The limit is the conversation's width less its side paddings: 400 with 16 on each side gives
 * 368. A missing value counts as 0, and the floor of 150 also covers a result below zero.
 */
export function getChatMessageMaxWidth(styles: Styles): number {
  const {maxWidth = 0} = styles.chatConversation.chatMessage;
  const {paddingLeft = 0, paddingRight = 0} = styles.chatConversation.body;
  return Math.max(150, maxWidth - paddingLeft - paddingRight);
}

// The header.

export const getHeaderColor = (styles: Styles): string => styles.header.backgroundColor;

/**
 * The icon's own fill goes before the header's general colour. Only when both are absent does the
 * background decide; a gradient plays no part in that choice.
 */
export const getHeaderIconColor = (styles: Styles, colors: Colors): string =>
  styles.header.icon.fill ?? styles.header.color ?? legibleIcon(getHeaderColor(styles), colors);

const headerTextColor = (element: 'title' | 'description') => (styles: Styles, colors: Colors) =>
  styles.header[element].color ?? styles.header.color ?? legibleText(getHeaderColor(styles), colors);

export const getHeaderTitleColor = headerTextColor('title');
export const getHeaderDescriptionColor = headerTextColor('description');

export const getHeaderButtonUnderlayColor = (styles: Styles): string =>
  styles.header.button.hoverStyles.backgroundColor ?? getHoverColor(getHeaderColor(styles));

export const isGradientEmpty = (styles: Styles): boolean => hasNoItems(styles.header.gradients);
export const isLargeGradientEmpty = (styles: Styles): boolean => hasNoItems(styles.header.lg.gradients);

/**
 * Without a background of its own the large header shares the small one's, so a change to that
 * reaches both.
 */
export const getLargeHeaderBackgroundColor = (styles: Styles): string =>
  styles.header.lg.backgroundColor ?? getHeaderColor(styles);

/**
 * The small header's fill and colour are passed over here, since the large header may stand on
 * another background.
 */
export const getLargeHeaderIconColor = (styles: Styles, colors: Colors): string =>
  styles.header.lg.icon?.fill ?? legibleIcon(getLargeHeaderBackgroundColor(styles), colors);

export const getHomeHeaderContainerStyles = (styles: Styles) => ({
  width: '100%' as const,
  justifyContent: 'flex-start' as const,
  ...stylePickers.padding(styles.header.lg),
});

// Cards.

export const getCardBackgroundColor = (styles: Styles, colors: Colors): string =>
  styles.card.backgroundColor ?? colors.backgroundPrimary;

/**
 * The pickers return only keys that the card has, so an absent shadow or corner adds no undefined
 * entry.
 */
export const getDefaultCardStyles = (styles: Styles, colors: Colors) => ({
  backgroundColor: getCardBackgroundColor(styles, colors),
  ...stylePickers.boxShadow(styles.card),
  ...stylePickers.borderRadius(styles.card),
});

// Texts that follow the system's font scale.

/** A text style at the current font scale. It grows by its family, which the skin's text types carry along. */
export function getDynamicFontStyle(
  style: object | undefined,
  fonts: FontTables | undefined,
): Partial<TextType> {
  // Callers get an empty style, without size or line height, and need fallbacks of their own, as
  // the composer's heights have.
  if (hasNoItems(style) || hasNoItems(fonts)) return {};
  const {
    fontFamily,
    fontSize,
    __textType__: family = '',
  } = style as Partial<TextType> & {__textType__?: string};
  // "large" is the step for a system scale of 1, so texts keep their usual size while scaling is
  // off.
  const scale = fontScalingConfig.isFontScalingEnabled() ? getDynamicFontScale() : 'large';
  // The size multiplier depends on text type and step, the line height multiplier on the type
  // alone. An unknown type passes undefined for the first.
  return fontMixin(
    fontFamily,
    fontSize,
    fonts?.multiplier[family]?.[scale],
    fonts?.lineHeightMultiplier[family],
  );
}

/**
 * The font scale is read at each call, so a text style that is stored doesn't follow a later
 * change.
 */
export const styleVariablesGenerator = StyleSheet.generateVariables(({styles, fonts}) => ({
  /** The text style at a path like "header.title". */
  withDynamicFont: (path: ThemePath) =>
    getDynamicFontStyle(valueAt(styles, path) as object | undefined, fonts),
}));

// The composer.

const composerButton = (styles: Styles) =>
  styles.chatConversation.footer.chatMessageComposer.iconButton.default;

export function getComposerButtonIconSize(styles: Styles): number {
  const {height, width} = composerButton(styles).icon;
  // The longer side counts: an icon 20 high and 24 wide gives 24.
  return Math.max(height, width);
}

export const getComposerFontStyles = (): Partial<TextType> =>
  styleVariablesGenerator.withDynamicFont('chatConversation.footer.chatMessageComposer');

/**
 * One line of text must fit even when scaled text is taller than the button; without a line height
 * the button alone decides.
 */
export const getMinComposerHeight = (styles: Styles): number =>
  Math.max(composerButton(styles).button.height, getComposerFontStyles().lineHeight ?? 0);

/** The button's height, rounded up to whole lines of text. */
export function getMaxComposerHeight(styles: Styles): number {
  // The fallback of 1 keeps the division below finite and gives the button's height, rounded up to
  // a whole unit.
  const {lineHeight = 1} = getComposerFontStyles();
  // A line taller than the button gives exactly one line: a button of 34 and a line of 40 make 40.
  return Math.ceil(composerButton(styles).button.height / lineHeight) * lineHeight;
}

/** The space below the placeholders of messages that are still loading. */
export const getMessagesLoadingBottomSpacing = (height = 0): number => 0.2 * height;
