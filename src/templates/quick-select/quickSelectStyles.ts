/*
 * Derives the looks of both kinds of quick choice from the theme. The two sheets use the same
 * names, so that one button component can take either, and the variables carry the numbers and
 * settings that are passed as props rather than as styles.
 */
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import {stylePickers} from '../../ui-foundation/theme/stylePickers';

const frameOf = (button: {gap: number}) => ({
  ...stylePickers.padding(button),
  ...stylePickers.borderRadius(button),
  gap: button.gap,
});

export const quickSelectStyles = StyleSheet.generate(({styles: {chatMessage}}) => {
  const {button} = chatMessage.attachment.quickSelect;
  const {width, height} = button.icon;
  // The label is at least as wide as the picture, so a short title does not make the column
  // narrower than that.
  return {
    button: {...frameOf(button), flexGrow: 1, flexDirection: 'column'},
    border: {borderColor: button.borderColor},
    image: {width, height, borderRadius: 0},
    title: {...stylePickers.fontStyle(button), minWidth: width, maxWidth: '100%'},
  };
});

export const pillStyles = StyleSheet.generate(({styles: {chatMessage}}) => {
  const {button, gap} = chatMessage.attachment.pills;
  return {
    row: {flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'flex-start', gap},
    button: frameOf(button),
    border: {borderColor: button.borderColor},
    image: {marginRight: 6},
    title: {...stylePickers.fontStyle(button), flexShrink: 1},
  };
});

export const quickSelectVariables = StyleSheet.generateVariables(({styles: {chatMessage, button}}) => {
  const {quickSelect, pills} = chatMessage.attachment;
  const {size, variant, icon, paddingLeft, paddingRight} = quickSelect.button;
  // The width of a card around its picture: 60 for the icon, 8 and 8 for the padding and a border
  // of 1 would give 60 + 16 + 2 = 78.
  return {
    card: {size, variant},
    pill: {size: pills.button.size, variant: pills.button.variant},
    cardGap: quickSelect.gap,
    leastCardWidth: quickSelect.button.minWidth,
    cardWidth: icon.width + paddingLeft + paddingRight + 2 * button.standard.default.borderWidth,
  };
});
