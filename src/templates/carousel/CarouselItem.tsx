/*
 * Draws one card: a label for screen readers, the picture, the texts and the buttons, with a veil
 * on top while the card is not in focus. The content comes from card, while carousel supplies the
 * column count and which button was chosen. Buttons of the grid report through handleButtonClick;
 * elements inside the texts find their handler in PressActionContext, which has to be provided
 * further up. Coming into focus also moves the screen reader to the label.
 */
import {useRef} from 'react';
import {type StyleProp, View, type ViewStyle} from 'react-native';
import type {Attachment} from '../../core/records';
import {answersTap} from '../../platform/accessibility/accessibility';
import {A11Y_MESSAGES} from '../../ui-foundation/a11y/messages';
import {testConstants} from '../../ui-foundation/a11y/testIds';
import {useUpdateEffect} from '../../ui-foundation/contexts/hooks';
import {useIntl} from '../../ui-foundation/intl/IntlProvider';
import {stripHtml} from '../../ui-foundation/intl/stripHtml';
import {Accessibility} from '../../ui-foundation/kit/accessible/Accessibility';
import {QLRAccessibilityGroup} from '../../ui-foundation/kit/accessible/AccessibilityGroup';
import {useSetAccessibilityFocus} from '../../ui-foundation/kit/accessible/accessibilityFocus';
import {ButtonGrid} from '../../ui-foundation/kit/buttons/ButtonGrid';
import {filterUnwantedHTMLAttributes} from '../../ui-foundation/kit/htmlText';
import {MESSAGE_PICTURE} from '../../ui-foundation/kit/images/imageCache/cachePath';
import {useImageDimensions} from '../../ui-foundation/kit/images/useImageDimensions';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import {CardButton} from '../card/CardButton';
import {type CardFields, toText} from '../card/cardFields';
import {getButtonConstraints} from '../card/cardStyles';
import {TemplateText} from '../card/TemplateText';
import type {HandleButtonClick} from '../card/useHandleButtonClick';
import {ChatTemplateStyles} from '../frame/templateStyles';
import {getActionText} from './actionElements';
import {carouselStyles as styles, carouselVariables as variables} from './carouselStyles';

interface CarouselItemProps {
  card: Attachment;
  /** Holds what is the same for all cards: whether they are answered, and how their buttons stand. */
  carousel: CardFields;
  /** In its texts any element can stand for a button. */
  isRichText?: boolean;
  /**
   * Counted from 0; the spoken position is one higher, so index 2 of 5 cards is announced with
   * number 3 and total 5.
   */
  index?: number;
  totalItems?: number;
  /** The whole card is on the screen. */
  focus?: boolean;
  disabled: boolean;
  /**
   * The width that the button grid reckons from, after taking off spaceBesideButtons.
   */
  width: number;
  handleButtonClick: HandleButtonClick;
  containerStyle?: StyleProp<ViewStyle>;
}

/**
 * The picture of a card, left out as long as its dimensions are not known, so no empty box takes
 * up room before that.
 */
function CardPicture({url}: {url: string}) {
  const {formatMessage} = useIntl();
  const {imageDimensions} = useImageDimensions({url, ...MESSAGE_PICTURE});
  if (!imageDimensions) return null;
  // A side of 0 counts as 1, which keeps the ratio finite. The image style fixes the height to
  // that of the box, and the ratio gives the width: a picture of 400 by 200 has ratio 2 and is 320
  // wide in a box with 160 of free height.
  const aspectRatio = (imageDimensions.width || 1) / (imageDimensions.height || 1);
  return (
    <View style={styles.imageBox}>
      <Accessibility.NetworkImage
        {...MESSAGE_PICTURE}
        source={{uri: url}}
        resizeMode="contain"
        style={[styles.image, {aspectRatio}]}
        accessibilityConfig={{accessibilityLabel: formatMessage(A11Y_MESSAGES.a11y_image)}}
      />
    </View>
  );
}

/** One card of a carousel. */
export function CarouselItem({
  card,
  carousel,
  isRichText,
  index = 0,
  totalItems = 1,
  focus = true,
  disabled,
  width,
  handleButtonClick,
  containerStyle,
}: CarouselItemProps) {
  const {formatMessage} = useIntl();
  const setAccessibilityFocus = useSetAccessibilityFocus();
  const label = useRef<View>(null);
  const content = useRef<View>(null);
  // Depends on focus alone, so other changes to the card do not pull the screen reader back to its
  // label. Losing focus moves nothing.
  useUpdateEffect(() => {
    if (focus) setAccessibilityFocus(label);
  }, [focus]);

  const title = filterUnwantedHTMLAttributes(card.title);
  const description = toText(card.description);
  // Makes button elements in the texts pressable, and in rich-text cards also those matched by the
  // ACTION renderer.
  const actionText = getActionText(isRichText);
  // Hidden buttons go before the constraints are reckoned, so a long word in one of them cannot
  // affect how the visible ones are laid out.
  const buttons = card.buttons?.filter(({hidden}) => !hidden);
  // Adds the heading level to the spoken title, because the text itself is drawn without one: the
  // plain title, a comma, then the message for level 3.
  const heading = (plain: string) =>
    `${plain}, ${formatMessage(A11Y_MESSAGES.a11y_headingLevel, {level: 3})}`;

  // The label fills the card without taking up room and precedes the content, so the content is
  // painted over it; the veil comes last and covers both. The group is given the two refs in the
  // same order, label first. Setting collapsable to false keeps the content view from being
  // flattened out of the native tree, where its ref needs it. The constraints are those of a plain
  // card, except for the gap, which the carousel's own theme values replace.
  return (
    <QLRAccessibilityGroup
      fieldsRefs={[label, content]}
      style={[ChatTemplateStyles.container, styles.card, containerStyle]}
    >
      <Accessibility.View
        ref={label}
        style={StyleSheet.absoluteFill}
        {...answersTap()}
        accessibilityConfig={{
          accessible: true,
          accessibilityLabel: formatMessage(A11Y_MESSAGES.a11y_carouselItem, {
            number: index + 1,
            total: totalItems,
          }),
        }}
      />
      <View ref={content} collapsable={false}>
        {Boolean(card.previewImageUrl) && <CardPicture url={toText(card.previewImageUrl)} />}
        {Boolean(title || description) && (
          <View style={styles.content}>
            {title !== '' && (
              <TemplateText
                {...actionText}
                id={testConstants.carouselTitle + stripHtml(title)}
                text={title}
                label={heading}
                textStyle={styles.title}
                style={styles.titleBox}
              />
            )}
            {description !== '' && (
              <TemplateText
                {...actionText}
                id={testConstants.carouselDescription + stripHtml(description)}
                text={description}
                textStyle={styles.description}
                style={styles.descriptionBox}
              />
            )}
          </View>
        )}
        <ButtonGrid
          buttons={buttons}
          columnCount={carousel.otherConfigs?.buttonGroup?.columnCount}
          layoutConstraints={{...getButtonConstraints(buttons), gap: variables.gap}}
          expectedWidth={width - variables.spaceBesideButtons}
          containerStyle={styles.buttons}
          renderButton={(button, gridProps) => (
            <CardButton
              button={button}
              testId={testConstants.carouselButton + toText(button.title)}
              onPress={handleButtonClick}
              disabled={disabled || Boolean(button.disabled)}
              selected={Boolean(carousel.showSubmittedContent) && button.id === carousel.clickedButtonId}
              {...gridProps}
            />
          )}
        />
      </View>
      {!focus && <View style={styles.dimmed} />}
    </QLRAccessibilityGroup>
  );
}
