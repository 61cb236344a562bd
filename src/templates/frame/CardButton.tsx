/*
 * Draws a card's button as a line of text in the link colour, with a picture before it if the
 * button has one. A press goes to the owner's handler with the button's id; nothing is opened
 * here.
 */
import type {StyleProp, ViewStyle} from 'react-native';
import type {TemplateButton} from '../../core/records';
import {BUTTON_ACTION_TYPES} from '../../state/templates/buttonActions';
import {accessibilityRoles} from '../../ui-foundation/a11y/roles';
import {testConstants} from '../../ui-foundation/a11y/testIds';
import {Accessibility} from '../../ui-foundation/kit/accessible/Accessibility';
import {touchAreaOfLine} from '../../ui-foundation/kit/accessible/touchArea';
import type {PressRecord} from '../../ui-foundation/kit/accessible/types';
import {MESSAGE_PICTURE} from '../../ui-foundation/kit/images/imageCache/cachePath';
import {ThemedNetworkImage} from '../../ui-foundation/kit/images/ThemedNetworkImage';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';

interface CardButtonProps {
  /**
   * The whole button is handed to ThemedNetworkImage as its resource, with "imageUrl" as the
   * mediaId, which is why the picture sits on the button record.
   */
  button?: TemplateButton & {imageUrl?: string};
  /**
   * The press data holds the id alone, undefined for a button without one. The owner has to find
   * the rest of the button by it.
   */
  handleButtonClick: (press: PressRecord<{buttonId?: string}>) => void;
  disabled?: boolean;
  containerStyles?: StyleProp<ViewStyle>;
}

/**
 * The title may shrink, so that a long one stays in the row beside its picture. The disabled style
 * is applied after containerStyles, so its opacity wins over one given there.
 */
const styles = StyleSheet.generate(({on, styles: theme, textTypes}) => ({
  content: {flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 6},
  image: {...theme.chatConversation.messageCell.assetButtonImage},
  disabled: {opacity: 0.5},
  title: {...textTypes.caption_light, flexShrink: 1, color: on.template(theme.link.color)},
}));

/** The button of a product or an information card: it looks like a link. */
export function CardButton({button, handleButtonClick, disabled, containerStyles}: CardButtonProps) {
  // The title is the visible text, the spoken label and part of the test id, so a button with a
  // missing or empty one is not drawn.
  if (!button?.title) return null;
  const {id, title, type, imageUrl} = button;
  // This changes what a screen reader announces and nothing else: both roles call the same
  // handler.
  const isLink = type === BUTTON_ACTION_TYPES.OPEN_URL;
  return (
    <Accessibility.Button
      id={testConstants.cardButton + title}
      data={{buttonId: id}}
      hitSlop={touchAreaOfLine}
      onPress={handleButtonClick}
      disabled={disabled}
      style={[containerStyles, disabled && styles.disabled]}
      accessibilityConfig={{
        accessibilityRole: isLink ? accessibilityRoles.link : accessibilityRoles.button,
        accessibilityLabel: title,
        accessibilityState: {disabled},
      }}
    >
      <Accessibility.View style={styles.content}>
        {imageUrl && (
          <ThemedNetworkImage
            {...MESSAGE_PICTURE}
            resource={button}
            mediaId="imageUrl"
            style={styles.image}
          />
        )}
        <Accessibility.Text style={styles.title}>{title}</Accessibility.Text>
      </Accessibility.View>
    </Accessibility.Button>
  );
}
