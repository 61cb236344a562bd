/*
 * Draws a waving hand on a themed tile and presents it to the screen reader as one element with a
 * translated label, so the label is read in place of the raw emoji. Font scaling is off, which
 * keeps the glyph in proportion to its tile.
 */
import {memo} from 'react';
import {type StyleProp, Text, type ViewStyle} from 'react-native';
import {A11Y_MESSAGES} from '../../ui-foundation/a11y/messages';
import {useIntl} from '../../ui-foundation/intl/IntlProvider';
import {Accessibility} from '../../ui-foundation/kit/accessible/Accessibility';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';

/**
 * The container tokens are spread last, so a background among them wins over the card's. The
 * caller's containerStyle comes later still, which is how the home outline recolours the tile.
 */
const styles = StyleSheet.generate(({styles: {card, newConversationCard}}) => ({
  tile: {
    backgroundColor: card.newConversation.hand.backgroundColor,
    ...newConversationCard.emojiContainer,
  },
  text: newConversationCard.emojiText,
}));

/** The hand that greets the user. */
export const Emoji = memo(function Emoji({containerStyle}: {containerStyle?: StyleProp<ViewStyle>}) {
  const {formatMessage} = useIntl();
  return (
    <Accessibility.View
      style={[styles.tile, containerStyle]}
      accessibilityConfig={{
        accessible: true,
        importantForAccessibility: 'yes',
        accessibilityLabel: formatMessage(A11Y_MESSAGES.a11y_wavingHand),
      }}
    >
      <Text allowFontScaling={false} style={styles.text}>
        👋
      </Text>
    </Accessibility.View>
  );
});
