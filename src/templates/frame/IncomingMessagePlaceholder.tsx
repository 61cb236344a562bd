/*
 * Draws moving dots in a message bubble, which ChatTemplate puts in the place of a body while a
 * message has no payload.
 */
import {memo} from 'react';
import {A11Y_MESSAGES} from '../../ui-foundation/a11y/messages';
import {testConstants} from '../../ui-foundation/a11y/testIds';
import {useIntl} from '../../ui-foundation/intl/IntlProvider';
import {Accessibility} from '../../ui-foundation/kit/accessible/Accessibility';
import {DotsLoader} from '../../ui-foundation/kit/motion/DotsLoader';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import {ChatTemplateStyles} from './templateStyles';

/**
 * Listed after the shared container style, so these paddings win over the same ones set there.
 */
const styles = StyleSheet.create({bubble: {paddingHorizontal: 12, paddingVertical: 14}});

/** Stands for a message that somebody is still writing. */
export const IncomingMessagePlaceholder = memo(function IncomingMessagePlaceholder() {
  const {formatMessage} = useIntl();
  // The dots hold no text to read out. Being accessible makes the bubble a single element for a
  // screen reader, which speaks the label.
  return (
    <Accessibility.View
      id={testConstants.incomingMessage}
      accessibilityConfig={{
        accessible: true,
        accessibilityLabel: formatMessage(A11Y_MESSAGES.a11y_incomingMessage),
      }}
      style={[ChatTemplateStyles.container, styles.bubble]}
    >
      <DotsLoader />
    </Accessibility.View>
  );
});
