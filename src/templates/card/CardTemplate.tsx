/*
 * Draws a card from top to bottom: picture, header with title and description, then a grid of
 * buttons. Texts pass through toText first, so a missing one becomes the empty string and its part
 * is left out. A caller may take over the description with renderDescription, and CardDescription
 * is exported so that such a renderer can still draw the usual text. Whether a button can be
 * pressed follows from the button, the card and the disabled prop together, and a press goes to
 * handleButtonClick.
 */
import type {ReactNode} from 'react';
import {type StyleProp, type TextStyle, View, type ViewStyle} from 'react-native';
import type {TemplateButton} from '../../core/records';
import {useMediaAttachmentWidth} from '../../shell/attachments/messageWidths';
import {BUTTON_ACTION_TYPES, POSTBACK_TYPES} from '../../state/templates/buttonActions';
import {isAttachmentDisabled} from '../../sync/landing';
import {A11Y_MESSAGES} from '../../ui-foundation/a11y/messages';
import {testConstants} from '../../ui-foundation/a11y/testIds';
import {useIntl} from '../../ui-foundation/intl/IntlProvider';
import {ButtonGrid} from '../../ui-foundation/kit/buttons/ButtonGrid';
import {filterUnwantedHTMLAttributes} from '../../ui-foundation/kit/htmlText';
import {CardButton} from './CardButton';
import {CardImage} from './CardImage';
import {type CardFields, toText} from './cardFields';
import {cardStyles, getButtonConstraints, styleVariables} from './cardStyles';
import {TemplateText} from './TemplateText';
import type {HandleButtonClick} from './useHandleButtonClick';

interface CardTemplateProps {
  card: CardFields;
  /** None of the buttons can be pressed now. */
  disabled?: boolean;
  shouldShowImage?: boolean;
  handleButtonClick?: HandleButtonClick;
  /** Draws the description in place of the card. */
  renderDescription?: (card: {description: string}) => ReactNode;
  /**
   * Comes last in the style array, so it wins over the card's own container style and even over
   * its maxWidth.
   */
  containerStyle?: StyleProp<ViewStyle>;
  buttonLabelStyle?: StyleProp<TextStyle>;
  buttonLabelContainerStyle?: StyleProp<ViewStyle>;
}

export function CardDescription({description}: {description: string}) {
  const {formatMessage} = useIntl();
  // An empty text leaves no box behind, whose top margin would otherwise stay as a gap under the
  // title.
  if (!description) return null;
  return (
    <TemplateText
      id={testConstants.cardDescription}
      text={description}
      label={desc => formatMessage(A11Y_MESSAGES.a11y_cardDescription, {desc})}
      textStyle={cardStyles.description}
      style={cardStyles.descriptionBox}
    />
  );
}

/** A picture, a title, a text and buttons, each of which may be missing. */
export function CardTemplate({card, ...props}: CardTemplateProps) {
  const {shouldShowImage = true, handleButtonClick, renderDescription} = props;
  const {previewImageUrl} = card;
  const {formatMessage} = useIntl();
  const maxWidth = useMediaAttachmentWidth();
  const title = toText(card.title);
  const description = toText(card.description);

  // One reason is enough. The flags of the card and the disabled prop lock all its buttons, while
  // a button's own flag locks just that button. The last condition concerns buttons that attach
  // media and is read during drawing, so a change in it shows with the next render.
  const isDisabled = ({disabled, postBackHandlerType}: TemplateButton): boolean =>
    Boolean(disabled || props.disabled || card.shouldFreeze || card.submitted) ||
    (postBackHandlerType === POSTBACK_TYPES.ATTACH_MEDIA_POST_BACK && isAttachmentDisabled());

  // The header is also drawn when both texts are empty but a renderDescription was given, since
  // that may have something of its own to show, such as a checkbox. The grid gets the width that
  // remains inside the card, not maxWidth itself.
  return (
    <View style={[cardStyles.container, {maxWidth}, props.containerStyle]}>
      {shouldShowImage && Boolean(previewImageUrl) && <CardImage url={toText(previewImageUrl)} />}
      {Boolean(title || description || renderDescription) && (
        <View style={cardStyles.header}>
          {title !== '' && (
            <TemplateText
              id={testConstants.cardTitle}
              text={filterUnwantedHTMLAttributes(title)}
              label={plain => formatMessage(A11Y_MESSAGES.a11y_cardTitle, {title: plain})}
              textStyle={cardStyles.title}
              style={cardStyles.titleBox}
            />
          )}
          {renderDescription ? (
            renderDescription({description})
          ) : (
            <CardDescription description={description} />
          )}
        </View>
      )}
      <ButtonGrid
        buttons={card.buttons}
        columnCount={card.otherConfigs?.buttonGroup?.columnCount}
        layoutConstraints={getButtonConstraints(card.buttons)}
        expectedWidth={maxWidth - styleVariables.spaceBesideButtons}
        containerStyle={cardStyles.buttons}
        renderButton={(button, gridProps) => {
          // A button that opens a URL looks like a link, with its own text style and a transparent
          // border. The caller's label styles follow in the arrays and so win over these.
          const isLink = button.type === BUTTON_ACTION_TYPES.OPEN_URL;
          return (
            <CardButton
              button={button}
              onPress={handleButtonClick}
              disabled={isDisabled(button)}
              selected={Boolean(card.showSubmittedContent) && button.id === card.clickedButtonId}
              labelStyle={[isLink && cardStyles.link, props.buttonLabelStyle]}
              labelContainerStyle={[isLink && cardStyles.linkContainer, props.buttonLabelContainerStyle]}
              {...gridProps}
            />
          );
        }}
      />
    </View>
  );
}
