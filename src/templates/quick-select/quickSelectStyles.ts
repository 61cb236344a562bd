import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import {stylePickers} from '../../ui-foundation/theme/stylePickers';

const frameOf = (button: {gap: number}) => ({
  ...stylePickers.padding(button),
  ...stylePickers.borderRadius(button),
  gap: button.gap,
});

export const quickSelectStyles = StyleSheet.generate(({styles: {chatMessage}}) => {
  const {quickSelect, pills} = chatMessage.attachment;
  const {width, height} = quickSelect.button.icon;
  return {
    cardButton: {...frameOf(quickSelect.button), flexGrow: 1, flexDirection: 'column'},
    cardBorder: {borderColor: quickSelect.button.borderColor},
    cardImage: {width, height, borderRadius: 0},
    cardTitle: {...stylePickers.fontStyle(quickSelect.button), minWidth: width, maxWidth: '100%'},

    pills: {flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'flex-start', gap: pills.gap},
    pillButton: frameOf(pills.button),
    pillBorder: {borderColor: pills.button.borderColor},
    pillImage: {marginRight: 6},
    pillTitle: {...stylePickers.fontStyle(pills.button), flexShrink: 1},
  };
});

export const quickSelectVariables = StyleSheet.generateVariables(({styles: {chatMessage, button}}) => {
  const {quickSelect, pills} = chatMessage.attachment;
  const {size, variant, icon, paddingLeft, paddingRight} = quickSelect.button;
  return {
    card: {size, variant},
    pill: {size: pills.button.size, variant: pills.button.variant},
    cardGap: quickSelect.gap,
    cardWidth: icon.width + paddingLeft + paddingRight + 2 * button.standard.default.borderWidth,
  };
});
