/*
 * Draws one answer as a chip with an optional picture and its title, in the colours of the theme.
 * A press hands the whole record, not just the title, to the handler from the parent. The pressed
 * state is read twice, once for the chip and once for the title inside it, so that both change
 * together.
 */
import {memo} from 'react';
import type {QuickReply} from '../../../core/records';
import {A11Y_MESSAGES} from '../../../ui-foundation/a11y/messages';
import {testConstants} from '../../../ui-foundation/a11y/testIds';
import {useFormattedDynamicMessage, useIntl} from '../../../ui-foundation/intl/IntlProvider';
import {Accessibility} from '../../../ui-foundation/kit/accessible/Accessibility';
import {MESSAGE_PICTURE} from '../../../ui-foundation/kit/images/imageCache/cachePath';
import {ThemedNetworkImage} from '../../../ui-foundation/kit/images/ThemedNetworkImage';
import {StyleSheet} from '../../../ui-foundation/kit/styles/StyleSheet';
import {stylePickers} from '../../../ui-foundation/theme/stylePickers';
import {styleVariablesGenerator} from '../../../ui-foundation/theme/tokens';

interface TextQuickReplyProps {
  /**
   * The picture's address is added to the record's type here, and the cast further down takes it
   * off again for onReply.
   */
  quickReply: QuickReply & {imageUrl?: string};
  disabled: boolean;
  /**
   * Has to stay the same function between draws, or memo cannot spare the chip a redraw.
   * QuickReplies passes a callback that changes only with the message, the sender or dispatch.
   */
  onReply: (reply: QuickReply) => void;
}

const styles = StyleSheet.generate(({styles: {chatConversation}}) => {
  const {messageCell, quickReply} = chatConversation;
  // What the theme sets for hovering is used here while the chip is pressed.
  const {hoverStyles} = quickReply;
  // The chip is at most as wide as its container, and the title may shrink, so a long answer
  // leaves the picture its room.
  return {
    chip: {
      minHeight: 30,
      maxWidth: '100%',
      justifyContent: 'center',
      borderWidth: 1,
      borderColor: quickReply.borderColor,
      backgroundColor: quickReply.backgroundColor,
      ...stylePickers.borderRadius(quickReply),
      ...stylePickers.padding(quickReply),
    },
    pressed: {
      borderColor: hoverStyles.borderColor,
      backgroundColor: hoverStyles.backgroundColor,
      ...stylePickers.boxShadow(hoverStyles),
    },
    disabled: {opacity: 0.5},
    content: {flexDirection: 'row', alignItems: 'center', gap: 6},
    image: {...messageCell.assetButtonImage, borderRadius: quickReply.image.borderRadius},
    title: {
      ...styleVariablesGenerator.withDynamicFont('chatConversation.quickReply'),
      color: quickReply.color,
      flexShrink: 1,
    },
    pressedTitle: {color: hoverStyles.color},
  };
});

/** One answer, which goes out as it is written on the chip. */
export const TextQuickReply = memo(function TextQuickReply({
  quickReply,
  disabled,
  onReply,
}: TextQuickReplyProps) {
  const {formatMessage} = useIntl();
  // The title on screen goes through this function, while the id is built from the raw title, with
  // nothing added when there is none.
  const getText = useFormattedDynamicMessage();
  return (
    <Accessibility.Pressable
      data={quickReply as QuickReply}
      disabled={disabled}
      onPress={({data}) => onReply(data)}
      accessibilityConfig={{accessibilityHint: formatMessage(A11Y_MESSAGES.a11y_quickReply)}}
      style={({pressed}) => [styles.chip, pressed && styles.pressed, disabled && styles.disabled]}
    >
      {({pressed}) => (
        <Accessibility.View
          id={`${testConstants.quickReply}${quickReply.title ?? ''}`}
          style={styles.content}
        >
          {quickReply.imageUrl && (
            <ThemedNetworkImage
              {...MESSAGE_PICTURE}
              resource={quickReply}
              mediaId="imageUrl"
              style={styles.image}
            />
          )}
          <Accessibility.Text style={[styles.title, pressed && styles.pressedTitle]}>
            {getText(quickReply, 'title')}
          </Accessibility.Text>
        </Accessibility.View>
      )}
    </Accessibility.Pressable>
  );
});
