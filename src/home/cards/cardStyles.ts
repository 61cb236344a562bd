/*
 * Builds the shared looks of the home screen's cards from the theme, so that padding, background
 * and text styles come from one place.
 */
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import {stylePickers} from '../../ui-foundation/theme/stylePickers';
import {getDefaultCardStyles, styleVariablesGenerator} from '../../ui-foundation/theme/tokens';

/** What all cards of the home screen are drawn with. */
export const cardStyles = StyleSheet.generate(({styles, colors, on, textTypes}) => {
  const {sm} = styles.card;
  // Taken apart so that a row can have the side padding alone and set its own vertical padding.
  // `container` carries the full padding itself, while `frame` has none and leaves it to
  // `content`, or to `sides` and `ends`, on the parts inside.
  const {paddingLeft, paddingRight, paddingTop, paddingBottom} = sm;
  return {
    container: {marginTop: 12, ...stylePickers.padding(sm), ...getDefaultCardStyles(styles, colors)},
    /** For cards whose picture or rows reach to the edges. */
    frame: {marginTop: 12, ...getDefaultCardStyles(styles, colors)},
    content: stylePickers.padding(sm),
    sides: {paddingLeft, paddingRight},
    ends: {paddingTop, paddingBottom},
    title: {
      ...styleVariablesGenerator.withDynamicFont('card.sm.title'),
      color: sm.title.color,
      textAlign: 'left',
    },
    description: {
      ...textTypes.subheadline_light,
      color: on.card(colors.grey),
      textAlign: 'left',
    },
  };
});

export const cardVariables = StyleSheet.generateVariables(({on, styles: {link}}) => ({
  linkColor: on.card(link.color),
}));
