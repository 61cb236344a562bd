import {answersTap} from '../../platform/accessibility/accessibility';
import type {AccessibilitySettings} from '../../ui-foundation/a11y/settings';
import {Accessibility} from '../../ui-foundation/kit/accessible/Accessibility';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';

/** Lies behind the content of a card and tells a screen reader what the card is. */
export const CardLabel = ({accessibilityLabel}: Pick<AccessibilitySettings, 'accessibilityLabel'>) => (
  <Accessibility.View
    style={StyleSheet.absoluteFill}
    {...answersTap()}
    accessibilityConfig={{accessible: true, accessibilityLabel}}
  />
);
