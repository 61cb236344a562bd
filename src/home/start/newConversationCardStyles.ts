/*
 * Holds the styles of the card for a new conversation, for both skins and both sizes. The card
 * finds most of them by a name put together from part, skin and kind, so the keys here must match
 * those parts exactly. Faces are square in the classic skin and round in the modern one.
 */
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import type {KitStyle} from '../../ui-foundation/kit/styles/styleTypes';
import {stylePickers} from '../../ui-foundation/theme/stylePickers';
import {getDefaultCardStyles, styleVariablesGenerator} from '../../ui-foundation/theme/tokens';

/**
 * Half the side as radius makes a circle: 52 wide gives 26.
 */
const round = (size: number, marginRight: number): KitStyle => ({
  width: size,
  height: size,
  borderRadius: size / 2,
  marginRight,
});

const square = (size: number, marginRight: number): KitStyle => ({width: size, height: size, marginRight});

/** By the skin and the size of the card. */
export const cardStyles = StyleSheet.generate(({styles, colors}) => {
  const {lg, sm} = styles.card;
  const {container, agentsContainer} = styles.newConversationCard;
  // The default card styles are spread last and win over the theme's container; each size then
  // adds its own padding.
  const card = {...container, ...getDefaultCardStyles(styles, colors)};
  const largeTitle = styleVariablesGenerator.withDynamicFont('card.lg.title');
  // The large title's line height grows with the font: 24 gives 31.92. If no size is known it
  // becomes 0 rather than NaN. The cast at the end allows lookups by composed names, but it also
  // means the compiler won't notice a misspelt key.
  return {
    'card.large': {...card, ...stylePickers.padding(lg), flexGrow: 1, alignItems: 'center'},
    'card.small': {...card, ...stylePickers.padding(sm), flexShrink: 1, alignItems: 'flex-start'},
    modernSmallCard: {flexGrow: 1, alignItems: 'center'},

    'titleBox.large': {...stylePickers.padding(lg.title), marginBottom: lg.title.gutterWidth},
    'titleBox.small': {...stylePickers.padding(sm.title), marginBottom: sm.title.gutterWidth, width: '100%'},
    'title.large': {
      ...largeTitle,
      lineHeight: 1.33 * (largeTitle.fontSize ?? 0),
      color: lg.title.color,
      textAlign: lg.title.textAlign,
    },
    'title.small': {
      ...styleVariablesGenerator.withDynamicFont('card.sm.title'),
      color: sm.title.color,
      textAlign: sm.title.textAlign,
    },

    agents: agentsContainer,
    'agents.CLASSIC.small': {marginBottom: 20, alignSelf: 'flex-start'},
    'agents.CLASSIC.large': {marginBottom: 32},
    'agents.MODERN.small': {marginBottom: 20, alignSelf: 'flex-start'},
    'agents.MODERN.large': {marginBottom: 32, alignSelf: 'flex-start', paddingStart: 12},
    'avatar.CLASSIC.small': square(52, 8),
    'avatar.CLASSIC.large': square(56, 12),
    'avatar.MODERN.small': round(52, 8),
    'avatar.MODERN.large': round(56, 8),

    hand: {marginBottom: 32},
    spacer: {height: 60},
    button: {alignSelf: 'stretch'},
    buttonInLandscape: {minWidth: '30%', alignSelf: 'flex-start'},
  } as Record<string, KitStyle>;
});
