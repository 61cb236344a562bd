/*
 * Draws a single card, with a click handler built from the same attachment that is drawn and the
 * `onAction` it was given.
 */
import type {InteractiveTemplateProps} from '../../shell/attachments/attachmentViews';
import {CardTemplate} from './CardTemplate';
import type {CardFields} from './cardFields';
import {useHandleButtonClick} from './useHandleButtonClick';

export function CardAttachment({onAction, attachment, disabled}: InteractiveTemplateProps<CardFields>) {
  const handleButtonClick = useHandleButtonClick({onAction, cardAttachment: attachment});
  return <CardTemplate card={attachment} disabled={disabled} handleButtonClick={handleButtonClick} />;
}
