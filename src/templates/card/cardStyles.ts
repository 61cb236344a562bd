import type {ButtonSize, ButtonVariant} from '../../ui-foundation/kit/buttonTypes';
import {StyleSheet} from '../../ui-foundation/kit/StyleSheet';
import {stylePickers} from '../../ui-foundation/theme/stylePickers';
import {styleVariablesGenerator} from '../../ui-foundation/theme/tokens';

const CARD = 'chatMessage.attachment.card';
const GRID_SPACE = 6 + 8;

export const cardStyles = StyleSheet.generate(({colors, textTypes, styles: theme}) => {
  const {card} = theme.chatMessage.attachment;
  const {title, button} = card;
  return {
    container: {...stylePickers.padding(card), alignItems: 'center'},
    imageFrame: {
      alignSelf: 'stretch',
      alignItems: 'center',
      marginHorizontal: 8,
      borderRadius: 12,
      backgroundColor: colors.backgroundTertiary,
      overflow: 'hidden',
    },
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

export const styleVariables = StyleSheet.generateVariables(({styles: theme}) => {
  const {
    button,
    buttonGroupGutterWidth,
    paddingLeft = 0,
    paddingRight = 0,
  } = theme.chatMessage.attachment.card;
  return {
    maxImageHeight: 160,
    buttonSize: button.size as unknown as ButtonSize,
    buttonVariant: button.variant as unknown as ButtonVariant,
    buttonMinWidth: theme.button.standard.lg.minWidth,
    gap: buttonGroupGutterWidth,
    /** What the buttons cannot use of a card's width. */
    spaceBesideButtons: paddingLeft + paddingRight + 2 * GRID_SPACE,
  };
});
