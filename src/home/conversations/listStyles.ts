/*
 * Derives the styles of the conversation list screen from the theme's tokens. Header and safe area
 * are common to both skins, while the entries beginning with classic or modern belong to one
 * layout each. Rows get a style only in the modern layout, where each is a card with its own
 * margins and shadow.
 */
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import {ROOM_FOR_LOW_LETTERS} from '../../ui-foundation/kit/styles/styleUtils';
import {stylePickers} from '../../ui-foundation/theme/stylePickers';
import {
  getCardBackgroundColor,
  getHeaderTitleColor,
  styleVariablesGenerator,
} from '../../ui-foundation/theme/tokens';

export const listStyles = StyleSheet.generate(({styles, colors}) => {
  // The order of the spreads below matters, as the later value wins: modernList sets its paddings
  // over those of the container tokens, whereas in classicList the tokens could replace flex. A
  // modernRow has a vertical margin of 5, which leaves 5 + 5 = 10 between neighbours.
  const {header: headerTokens, conversationListView: list} = styles;
  return {
    screen: {flex: 1, backgroundColor: colors.backgroundPrimary},
    header: {
      paddingBottom: headerTokens.paddingBottom,
      paddingLeft: headerTokens.paddingLeft,
      paddingRight: headerTokens.paddingRight,
    },
    headerRow: {...list.header, flexGrow: 1},
    headerText: {
      ...list.headerText,
      ...styleVariablesGenerator.withDynamicFont('header.title'),
      ...ROOM_FOR_LOW_LETTERS,
      flex: 1,
      color: getHeaderTitleColor(styles, colors),
      textAlign: 'left',
    },
    backButton: {
      marginLeft: headerTokens.buttonGroupGutterWidth,
      borderRadius: headerTokens.button.borderRadius,
    },

    safeArea: {flex: 1},
    classicList: {flex: 1, ...list.conversationsContainer},
    classicContent: list.conversationsContentContainer,
    classicButtonLayer: {...list.button, pointerEvents: 'box-none'},
    /** A disabled button is half transparent, and rows run below it. */
    classicButton: {
      marginTop: 0,
      backgroundColor: list.conversationsContainer.backgroundColor,
      ...stylePickers.borderRadius(styles.button.standard.lg),
    },

    modernList: {flex: 1, ...list.conversationsContainer, paddingTop: 10, paddingBottom: 5},
    modernContent: {paddingBottom: 10},
    modernRow: {
      marginVertical: 5,
      marginHorizontal: 8,
      borderRadius: 10,
      backgroundColor: getCardBackgroundColor(styles, colors),
      shadowColor: colors.black,
      shadowOpacity: 0.1,
      shadowOffset: {width: 0, height: 3},
      shadowRadius: 10,
      elevation: 2,
    },
    modernButton: {marginTop: 8, marginBottom: 4, marginHorizontal: 8},
  };
});
