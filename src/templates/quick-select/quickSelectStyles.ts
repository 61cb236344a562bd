import type {ButtonSize, ButtonVariant} from '../../ui-foundation/kit/buttonTypes';
import {StyleSheet} from '../../ui-foundation/kit/StyleSheet';
import type {StyleNode} from '../../ui-foundation/kit/styleTypes';
import {stylePickers} from '../../ui-foundation/theme/stylePickers';

const frameOf = (button: StyleNode) => ({
  ...stylePickers.padding(button),
  ...stylePickers.borderRadius(button),
  gap: button.gap,
});

const buttonConfig = ({size, variant}: StyleNode) => ({
  size: size as unknown as ButtonSize,
  variant: variant as unknown as ButtonVariant,
});

export const quickSelectStyles = StyleSheet.generate(({styles: {chatMessage}}) => {
  const {quickSelect, pills} = chatMessage.attachment;
  const {width, height} = quickSelect.button.icon;
  return {
    cardButton: {...frameOf(quickSelect.button), flexGrow: 1, flexDirection: 'column'},
    cardBorder: {borderColor: quickSelect.button.borderColor},
    cardImage: {width, height, borderRadius: 0},
    cardTitle: {...stylePickers.fontStyle(quickSelect.button), minWidth: width},

    pills: {flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'flex-start', gap: pills.gap},
    pillButton: frameOf(pills.button),
    pillBorder: {borderColor: pills.button.borderColor},
    pillImage: {marginRight: 6},
    pillTitle: {...stylePickers.fontStyle(pills.button), flexShrink: 1},
  };
});

export const quickSelectVariables = StyleSheet.generateVariables(({styles: {chatMessage, button}}) => {
  const {quickSelect, pills} = chatMessage.attachment;
  const {icon, paddingLeft = 0, paddingRight = 0} = quickSelect.button;
  return {
    card: buttonConfig(quickSelect.button),
    pill: buttonConfig(pills.button),
    cardGap: quickSelect.gap,
    cardWidth: icon.width + paddingLeft + paddingRight + 2 * button.standard.default.borderWidth,
  };
});
