/*
 * Thanks the user for submitted contact details by handing a title and the animation props of the
 * frame to SummaryTemplate.
 */
import type {SubmittedTemplateProps} from '../../shell/attachments/attachmentViews';
import {defineMessages} from '../../ui-foundation/intl/formatMessage';
import {useIntl} from '../../ui-foundation/intl/IntlProvider';
import {SummaryTemplate} from './SummaryTemplate';

const messages = defineMessages({postSubmitTitle: 'Thank you for submitting your contact details'});

/** An empty title is the brand's wish; only a missing one is replaced. */
export function ContactDetailsFormSummary({
  attachment,
  shouldAnimate,
  animValue,
  setInitialWidth,
}: SubmittedTemplateProps<{postSubmitTitle?: string}>) {
  const {formatMessage} = useIntl();
  // With ?? an empty string stays as it is, where || would bring back the default. No image is
  // passed, so the template shows its tick.
  return (
    <SummaryTemplate
      title={attachment.postSubmitTitle ?? formatMessage(messages.postSubmitTitle)}
      shouldAnimate={shouldAnimate}
      animValue={animValue}
      setInitialWidth={setInitialWidth}
    />
  );
}
