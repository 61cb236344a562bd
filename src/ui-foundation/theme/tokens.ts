import {hasNoItems} from '../../core/utils/objects';
import {fontMixin} from '../kit/fonts';
import {StyleSheet} from '../kit/StyleSheet';
import type {FontTables, StyleNode, StyleVariables, TextType} from '../kit/styleTypes';
import {valueAt} from '../valueAt';
import {getHoverColor, getLegibleTextColor} from './colors';
import {fontScalingConfig, getDynamicFontScale} from './fontScale';
import {stylePickers} from './stylePickers';

type Styles = StyleNode;
type Colors = StyleVariables['colors'];

/** A leaf that a brand may have left unset. */
const read = <Value>(styles: Styles, path: string) => valueAt(styles, path) as Value | undefined;

const legibleText = (background: string, colors: Colors) =>
  getLegibleTextColor(background, colors.textWhite, colors.textCharcoal);

const legibleIcon = (background: string, colors: Colors) =>
  getLegibleTextColor(background, colors.iconWhite, colors.iconCharcoal);

// The bubble of a message: "primary" is the user's own.

const bubbleColor = (side: 'primary' | 'secondary') => (styles: Styles, colors: Colors) =>
  read<string>(styles, `chatMessage.${side}.color`) ??
  legibleText(styles.chatMessage[side].backgroundColor, colors);

const bubbleRadius = (side: 'primary' | 'secondary') => (styles: Styles) => ({
  ...stylePickers.borderRadius(styles.chatMessage),
  ...stylePickers.borderRadius(styles.chatMessage[side]),
});

export const getChatMessagePrimaryColor = bubbleColor('primary');
export const getChatMessageSecondaryColor = bubbleColor('secondary');
export const getChatMessagePrimaryBorderRadius = bubbleRadius('primary');
export const getChatMessageSecondaryBorderRadius = bubbleRadius('secondary');

export function getChatMessageMaxWidth(styles: Styles): number {
  const {maxWidth = 0} = styles.chatConversation.chatMessage;
  const {paddingLeft = 0, paddingRight = 0} = styles.chatConversation.body;
  return Math.max(150, maxWidth - paddingLeft - paddingRight);
}

// The header.

export const getHeaderColor = (styles: Styles): string => styles.header.backgroundColor;

export const getHeaderIconColor = (styles: Styles, colors: Colors): string =>
  read<string>(styles, 'header.icon.fill') ??
  read<string>(styles, 'header.color') ??
  legibleIcon(getHeaderColor(styles), colors);

const headerTextColor = (element: 'title' | 'description') => (styles: Styles, colors: Colors) =>
  read<string>(styles, `header.${element}.color`) ??
  read<string>(styles, 'header.color') ??
  legibleText(getHeaderColor(styles), colors);

export const getHeaderTitleColor = headerTextColor('title');
export const getHeaderDescriptionColor = headerTextColor('description');

export const getHeaderButtonUnderlayColor = (styles: Styles): string =>
  read<string>(styles, 'header.button.hoverStyles.backgroundColor') ?? getHoverColor(getHeaderColor(styles));

export const isGradientEmpty = (styles: Styles): boolean => hasNoItems(read(styles, 'header.gradients'));
export const isLargeGradientEmpty = (styles: Styles): boolean =>
  hasNoItems(read(styles, 'header.lg.gradients'));

export const getLargeHeaderBackgroundColor = (styles: Styles): string =>
  read<string>(styles, 'header.lg.backgroundColor') ?? getHeaderColor(styles);

export const getLargeHeaderIconColor = (styles: Styles, colors: Colors): string =>
  read<string>(styles, 'header.lg.icon.fill') ?? legibleIcon(getLargeHeaderBackgroundColor(styles), colors);

export const getHomeHeaderContainerStyles = (styles: Styles) => ({
  width: '100%' as const,
  justifyContent: 'flex-start' as const,
  ...stylePickers.padding(styles.header.lg),
});

// Cards.

export const getCardBackgroundColor = (styles: Styles, colors: Colors): string =>
  read<string>(styles, 'card.backgroundColor') ?? colors.backgroundPrimary;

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
  if (hasNoItems(style) || hasNoItems(fonts)) return {};
  const {
    fontFamily,
    fontSize,
    __textType__: family = '',
  } = style as Partial<TextType> & {__textType__?: string};
  const scale = fontScalingConfig.isFontScalingEnabled() ? getDynamicFontScale() : 'large';
  return fontMixin(
    fontFamily,
    fontSize,
    fonts?.multiplier[family]?.[scale],
    fonts?.lineHeightMultiplier[family],
  );
}

export const styleVariablesGenerator = StyleSheet.generateVariables(({styles, fonts}) => ({
  /** The text style at a path like "header.title". */
  withDynamicFont: (path: string) => getDynamicFontStyle(valueAt(styles, path) as object | undefined, fonts),
}));

// The composer.

const COMPOSER = 'chatConversation.footer.chatMessageComposer';
const COMPOSER_BUTTON = `${COMPOSER}.iconButton.default`;

export const getComposerButtonIconSize = (styles: Styles): number =>
  Math.max(
    read<number>(styles, `${COMPOSER_BUTTON}.icon.height`) ?? 0,
    read<number>(styles, `${COMPOSER_BUTTON}.icon.width`) ?? 0,
  );

export const getComposerFontStyles = (): Partial<TextType> =>
  styleVariablesGenerator.withDynamicFont(COMPOSER);

const composerButtonHeight = (styles: Styles) =>
  read<number>(styles, `${COMPOSER_BUTTON}.button.height`) ?? 0;

export const getMinComposerHeight = (styles: Styles): number =>
  Math.max(composerButtonHeight(styles), getComposerFontStyles().lineHeight ?? 0);

/** The button's height, rounded up to whole lines of text. */
export function getMaxComposerHeight(styles: Styles): number {
  const {lineHeight = 1} = getComposerFontStyles();
  return Math.ceil(composerButtonHeight(styles) / lineHeight) * lineHeight;
}

/** The space below the placeholders of messages that are still loading. */
export const getMessagesLoadingBottomSpacing = (height = 0): number => 0.2 * height;
