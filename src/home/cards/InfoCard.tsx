/*
 * Draws a card with a picture, title, description and buttons in one of two shapes: a banner above
 * the texts, or an icon beside them. The layout, the number of supported buttons and whether the
 * picture can be shown decide what appears. With a single button in the icon layout the whole card
 * becomes that button; otherwise the frame is passive and a grid can hold the buttons. Both shapes
 * share one body, whose measured width is passed on to size the icon.
 */
import {memo, useMemo, useState} from 'react';
import {View} from 'react-native';
import {isModernSkin} from '../../core/skins';
import {hiddenFromScreenReader} from '../../platform/accessibility/accessibility';
import {useSkin} from '../../shell/contexts/skin';
import {A11Y_MESSAGES} from '../../ui-foundation/a11y/messages';
import {testConstants} from '../../ui-foundation/a11y/testIds';
import {RichText} from '../../ui-foundation/html/RichText';
import {Icon} from '../../ui-foundation/icons/Icon';
import {useFormattedDynamicMessage, useIntl} from '../../ui-foundation/intl/IntlProvider';
import {toPlainText} from '../../ui-foundation/intl/plainText';
import {Accessibility} from '../../ui-foundation/kit/accessible/Accessibility';
import {filterUnwantedHTMLAttributes} from '../../ui-foundation/kit/htmlText';
import {useImageDimensions} from '../../ui-foundation/kit/images/useImageDimensions';
import {useIsRTL} from '../../ui-foundation/kit/styles/rtl';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import {stylePickers} from '../../ui-foundation/theme/stylePickers';
import {CardButtonGrid} from './CardButtonGrid';
import {CardLabel} from './CardLabel';
import {isSupportedButton, useCardButtonActions} from './cardButtons';
import {cardStyles, cardVariables} from './cardStyles';
import type {HomeCard} from './cardTypes';
import {InfoCardImage} from './InfoCardImage';

/** The other layouts, "CONTENT", "BANNER" and "CONTENT_IMAGE_BANNER", put the picture above the texts. */
const ICON_LAYOUT = 'CONTENT_ICON_BANNER';

const styles = StyleSheet.generate(({styles, colors, on, textTypes}) => ({
  /** The shadow needs a frame that does not clip, the picture one that does. */
  clipped: {...stylePickers.borderRadius(styles.card), overflow: 'hidden'},
  iconRow: {flexDirection: 'row', alignItems: 'center', gap: 8},
  fill: {flex: 1},
  description: {
    ...textTypes.body_XS_light,
    color: on.card(colors.grey),
    textAlign: 'left',
  },
  descriptionBox: {paddingTop: 8, paddingBottom: 4},
}));

const variables = StyleSheet.generateVariables(({colors, on}) => ({
  chevronColor: on.card(colors.iconPrimary),
}));

interface InfoCardOptions {
  layout?: string;
  image?: {width?: number};
  buttons?: {columnCount?: number};
}

interface InfoCardProps extends HomeCard {
  additional?: InfoCardOptions;
}

/**
 * A picture waits until its size is known, except an SVG, which is shown unmeasured. So "a.png"
 * appears only once measured, "a.svg" at once, and a missing or empty address never. The type
 * guard lets the image receive a plain string.
 */
const hasPicture = (url: string | undefined, isMeasured: boolean): url is string =>
  Boolean(url) && (isMeasured || Boolean(url?.endsWith('.svg')));

/** A picture, texts and buttons that the brand has put on the home screen. */
export const InfoCard = memo(function InfoCard(card: InfoCardProps) {
  const {imageUrl, adaptedButtons} = card;
  const {layout, image, buttons: buttonOptions} = card.additional ?? {};
  const getText = useFormattedDynamicMessage();
  const {formatMessage} = useIntl();
  const isRTL = useIsRTL();
  const isModern = isModernSkin(useSkin());
  const {imageDimensions} = useImageDimensions({url: imageUrl});
  // Stays 0 until the first layout, which gives an icon no height until then. At 300 an icon may
  // be 120 wide: one of 100 by 50 with a wanted width of 200 gets a height of 120 / 2 = 60.
  const [width, setWidth] = useState(0);
  // Unsupported buttons go before anything is counted, so one supported and one unsupported button
  // make a one-button card.
  const buttons = useMemo(() => adaptedButtons?.filter(isSupportedButton) ?? [], [adaptedButtons]);
  const {onAction} = useCardButtonActions(buttons);
  // Must stay below the hooks, since React needs the same hooks in the same order on each render,
  // even if the skin changes.
  if (!isModern) return null;

  const isIcon = layout === ICON_LAYOUT;
  const isOneButton = isIcon && buttons.length === 1;
  const isPictureShown = hasPicture(imageUrl, Boolean(imageDimensions));
  // With several buttons, the icon layout shows the grid only while its picture is shown. The
  // other layouts do not depend on the picture.
  const hasButtonGrid = !isOneButton && (!isIcon || isPictureShown);
  const title = getText(card, 'title');
  const description = getText(card, 'description');
  // Boolean matters here: a bare count of 0 would reach the JSX, and React Native cannot draw a
  // number outside a text.
  const hasContent = Boolean(title || description || buttons.length);
  const name = formatMessage(A11Y_MESSAGES.a11y_infoCard);
  // The title may hold markup, which a screen reader should not read out. Without a title the
  // general name stands alone.
  const accessibilityLabel = title ? `${toPlainText(title)}, ${name}` : name;

  // The width is measured on this view, which both shapes share, so the handler is needed only
  // once.
  const body = (
    <View
      onLayout={({nativeEvent}) => setWidth(nativeEvent.layout.width)}
      style={[styles.clipped, isIcon && [cardStyles.content, styles.iconRow]]}
    >
      {isPictureShown && (
        <InfoCardImage
          url={imageUrl}
          natural={imageDimensions}
          isIcon={isIcon}
          iconWidth={image?.width}
          cardWidth={width}
        />
      )}
      {hasContent && (
        <View testID={testConstants.infoCardBox} style={isIcon ? styles.fill : cardStyles.content}>
          {title && (
            <RichText
              id={testConstants.infoCardTitle}
              richText={filterUnwantedHTMLAttributes(title)}
              textStyle={cardStyles.title}
              linkColor={cardVariables.linkColor}
            />
          )}
          {description && (
            <RichText
              id={testConstants.infoCardDescription}
              richText={filterUnwantedHTMLAttributes(description)}
              textStyle={styles.description}
              linkColor={cardVariables.linkColor}
              style={styles.descriptionBox}
            />
          )}
          {hasButtonGrid && (
            <CardButtonGrid buttons={buttons} columnCount={buttonOptions?.columnCount} onAction={onAction} />
          )}
        </View>
      )}
      {isOneButton && (
        <View {...hiddenFromScreenReader(true)}>
          <Icon
            name={isRTL ? 'solid_chevron_left' : 'solid_chevron_right'}
            size={12}
            color={variables.chevronColor}
          />
        </View>
      )}
    </View>
  );

  // The first button is certain to exist, because this case asks for exactly one. The chevron in
  // the body shows that the card can be pressed, and is hidden from screen readers.
  if (isOneButton) {
    return (
      <Accessibility.Pressable
        style={cardStyles.frame}
        onPress={() => onAction(buttons[0].id)}
        accessibilityConfig={{accessibilityLabel}}
      >
        {body}
      </Accessibility.Pressable>
    );
  }
  // The label comes before the body so that it lies beneath it and leaves the buttons within
  // reach.
  return (
    <View style={cardStyles.frame}>
      <CardLabel accessibilityLabel={accessibilityLabel} />
      {body}
    </View>
  );
});
