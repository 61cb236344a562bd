import type {Attachment} from '../../core/records';

/** Whether a form has made way for its summary. Other templates look the same before and after an answer. */
export function isAttachmentSubmitted({type, submitted, showSubmittedContent}: Attachment): boolean {
  switch (type) {
    case 'CONTACT_DETAILS_FORM':
      return submitted === true && !showSubmittedContent;
    case 'FEEDBACK_FORM':
    case 'SECURE_FORM':
      return submitted === true;
    default:
      return false;
  }
}
