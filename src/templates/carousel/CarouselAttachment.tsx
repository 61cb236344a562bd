/*
 * Chooses how a list of cards is shown: several go into a Carousel, a single one is drawn at the
 * width of a media attachment, and an empty or missing list shows no card. A press reaches
 * onAction in two ways: from the button grid through handleButtonClick, and from elements inside
 * the texts through PressActionContext.
 */
import type {StyleProp, ViewStyle} from 'react-native';
import type {Attachment} from '../../core/records';
import type {InteractiveTemplateProps} from '../../shell/attachments/attachmentViews';
import {useMediaAttachmentWidth} from '../../shell/attachments/messageWidths';
import type {CardFields} from '../card/cardFields';
import {useHandleButtonClick} from '../card/useHandleButtonClick';
import {PressActionContext} from './actionElements';
import {Carousel} from './Carousel';
import {CarouselItem} from './CarouselItem';

interface CarouselFields extends CardFields {
  cardAttachmentList?: Attachment[];
}

interface CarouselAttachmentProps extends InteractiveTemplateProps<CarouselFields> {
  /** For a carousel of one card. */
  itemContainerStyle?: StyleProp<ViewStyle>;
  /** In the texts of its cards any element can stand for a button. */
  isRichText?: boolean;
}

/** Cards side by side. They can be pressed as long as none has been answered. */
export function CarouselAttachment(carousel: CarouselAttachmentProps) {
  const {attachment, itemContainerStyle, isRichText, onAction} = carousel;
  const {cardAttachmentList: cards = [], submitted, shouldFreeze} = attachment;
  const bubbleWidth = useMediaAttachmentWidth();
  const handleButtonClick = useHandleButtonClick({onAction, cardAttachment: attachment});
  // The flags sit on the attachment that holds the cards, so one answer locks the whole carousel.
  const disabled = Boolean(carousel.disabled || submitted || shouldFreeze);
  const press = (id: string) => onAction({type: id, payload: {}});

  // The carousel adds index, focus and width to these. A lone card gets just a width and relies on
  // the defaults of CarouselItem, which treat it as the first of its kind and in focus.
  const shared = {carousel: attachment, isRichText, disabled, handleButtonClick, totalItems: cards.length};
  // An undefined context value is what disables the elements in the texts; they do not see the
  // disabled prop.
  return (
    <PressActionContext value={disabled ? undefined : press}>
      {cards.length > 1 ? (
        <Carousel
          cards={cards}
          renderCard={(card, place) => <CarouselItem {...shared} {...place} card={card} />}
        />
      ) : (
        cards.map(card => (
          <CarouselItem
            key={card.id as string}
            {...shared}
            card={card}
            width={bubbleWidth}
            containerStyle={itemContainerStyle}
          />
        ))
      )}
    </PressActionContext>
  );
}

/**
 * The flag follows the spread, so it wins over an isRichText in the props.
 */
export const RichTextCarouselTemplate = (carousel: CarouselAttachmentProps) => (
  <CarouselAttachment {...carousel} isRichText />
);
