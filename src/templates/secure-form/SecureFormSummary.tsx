/*
 * Replaces a submitted secure form with a line of thanks and notes with the drafts that the
 * message was answered. The texts, the picture and the choice to hide it come from the attachment;
 * the drawing and the animation are left to SummaryTemplate.
 */
import {useEffect} from 'react';
import type {LooseRecord} from '../../core/records';
import type {SubmittedTemplateProps} from '../../shell/attachments/attachmentViews';
import {drafts} from '../../sync/sending/drafts';
import {defineMessages} from '../../ui-foundation/intl/formatMessage';
import {useIntl} from '../../ui-foundation/intl/IntlProvider';
import {toText} from '../card/cardFields';
import {SummaryTemplate} from '../summary/SummaryTemplate';

interface ThanksFields {
  postSubmitTitle?: string;
  postSubmitImageUrl?: string;
  otherConfigs?: {postSubmitHideImage?: boolean} & LooseRecord;
}

const messages = defineMessages({securedFormSummaryTitle: 'Thank you for submitting the form'});

/** Thanks in the place of a secure form that was sent. */
export function SecureFormSummary({
  messageId,
  attachment,
  shouldAnimate,
  animValue,
  setInitialWidth,
}: SubmittedTemplateProps<ThanksFields>) {
  const {postSubmitTitle, postSubmitImageUrl, otherConfigs} = attachment;
  const {formatMessage} = useIntl();
  // Runs when the summary appears and again for another messageId, not on each render.
  useEffect(() => drafts.note('ANSWERED', {messageId}), [messageId]);
  // An empty title is replaced by the default just like a missing one, because || is used here;
  // ContactDetailsFormSummary keeps an empty one.
  return (
    <SummaryTemplate
      title={postSubmitTitle || formatMessage(messages.securedFormSummaryTitle)}
      image={toText(postSubmitImageUrl)}
      hideImage={otherConfigs?.postSubmitHideImage}
      shouldAnimate={shouldAnimate}
      animValue={animValue}
      setInitialWidth={setInitialWidth}
    />
  );
}
