import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import {stylePickers} from '../../ui-foundation/theme/stylePickers';
import {getComposerFontStyles} from '../../ui-foundation/theme/tokens';

export const footerVariables = StyleSheet.generateVariables(({styles}) => {
  const {footer} = styles.chatConversation;
  return {hasMarginLeft: Boolean(footer.marginLeft), hasMarginRight: Boolean(footer.marginRight)};
});

/** The footer of a closed conversation stands in the place of the input box, and looks like it. */
export const footerStyles = StyleSheet.generate(({styles}) => {
  const {footer, inputToolbar} = styles.chatConversation;
  const {chatMessageComposer: composer, marginTop, marginLeft, marginRight, marginBottom} = footer;
  const {horizontalSpacing} = styles.homeScreen.landscapeContainer;
  return {
    /** However much there is to choose from, the question can be read. */
    chatFooter: {maxHeight: '65%'},
    wrapper: {marginLeft, marginRight},
    container: {
      alignItems: 'center',
      marginTop,
      marginBottom,
      ...stylePickers.padding(composer),
      paddingBottom: composer.paddingBottom + inputToolbar.bottomPadding,
      ...stylePickers.borderRadius(composer),
      borderTopWidth: StyleSheet.hairlineWidth,
      borderColor: composer.borderColor,
      backgroundColor: composer.backgroundColor,
    },
    withKeyboard: {marginBottom: 0, paddingBottom: composer.paddingBottom},
    landscape: {
      paddingLeft: Math.max(composer.paddingLeft, horizontalSpacing),
      paddingRight: Math.max(composer.paddingRight, horizontalSpacing),
    },
    text: {
      ...getComposerFontStyles(),
      color: composer.placeholder.color,
      textAlign: 'center',
    },
  };
});
