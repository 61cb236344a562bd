/*
 * Maps the type of an attachment to the icon, icon size and text that stand for it. The table is
 * built once when the module loads; getAttachmentEntry looks a type up and supplies the fallback,
 * and getAttachmentLabel takes the text from that result.
 */
import {ownValue} from '../../state/ownValue';
import {defineMessages} from '../../ui-foundation/intl/formatMessage';
import type {MessageDescriptor} from '../../ui-foundation/intl/types';

export interface AttachmentLabel {
  /** A glyph of the messenger's icon font. */
  icon: string;
  size: number;
  /**
   * A descriptor and not a finished text, so the table does not depend on a language; whoever
   * shows it does the formatting.
   */
  message: MessageDescriptor;
}

/**
 * These keys are not the attachment types: FEEDBACK_FORM uses feedbackSurvey, and two types share
 * carousel.
 */
const messages = defineMessages({
  image: 'Image',
  video: 'Video',
  card: 'Card',
  carousel: 'Carousel',
  progressBar: 'Progress Bar',
  audio: 'Audio',
  document: 'Document',
  contactDetailsForm: 'Contact Details Form',
  form: 'Form',
  feedbackSurvey: 'Feedback Survey',
  secureForm: 'Secure Form',
  survey: 'Survey',
  cobrowseInvite: 'Co-browse invite',
  quickSelectCard: 'Quick Select Card',
  quickSelectPills: 'Quick Select Pills',
  disclaimerCard: 'Disclaimer Card',
  appointment: 'Appointment',
  faq: 'Frequently Asked Questions',
  productCard: 'Product Card',
  productShowcaseCard: 'Product Showcase Card',
  productBanner: 'Product Banner',
  productList: 'Product List',
  attachment: 'Attachment',
});

/**
 * Gives an entry the common icon and size, so that such entries differ only in their message.
 */
const clip = (message: MessageDescriptor): AttachmentLabel => ({icon: 'attachment', size: 13, message});

/** What stands for a message without a text, by the type of its attachment. */
export const ATTACHMENT_LABELS: Readonly<Record<string, AttachmentLabel>> = {
  IMAGE: {icon: 'solidcamera', size: 11, message: messages.image},
  VIDEO: clip(messages.video),
  CARD: clip(messages.card),
  CAROUSEL: clip(messages.carousel),
  RICH_TEXT_CAROUSEL: clip(messages.carousel),
  PROGRESS_BAR: clip(messages.progressBar),
  AUDIO: clip(messages.audio),
  DOCUMENT: clip(messages.document),
  CONTACT_DETAILS_FORM: clip(messages.contactDetailsForm),
  FORM: clip(messages.form),
  FEEDBACK_FORM: clip(messages.feedbackSurvey),
  SECURE_FORM: clip(messages.secureForm),
  SURVEY: clip(messages.survey),
  CO_BROWSE_INVITE: clip(messages.cobrowseInvite),
  QUICK_SELECT_CARD: clip(messages.quickSelectCard),
  QUICK_SELECT_PILLS: clip(messages.quickSelectPills),
  DISCLAIMER_CARD: clip(messages.disclaimerCard),
  APPOINTMENT: clip(messages.appointment),
  FAQ: clip(messages.faq),
  PRODUCT_CARD: clip(messages.productCard),
  PRODUCT_SHOWCASE_CARD: clip(messages.productShowcaseCard),
  PRODUCT_BANNER: clip(messages.productBanner),
  PRODUCT_LIST: clip(messages.productList),
  DEFAULT: clip(messages.attachment),
};

/**
 * An undefined type or one without an entry gets DEFAULT, so callers need no check of their own:
 * the icon 'attachment' at size 13 with "Attachment".
 */
export const getAttachmentEntry = (type: string | undefined): AttachmentLabel =>
  ownValue(ATTACHMENT_LABELS, type) ?? ATTACHMENT_LABELS.DEFAULT;

export const getAttachmentLabel = (type: string | undefined): MessageDescriptor =>
  getAttachmentEntry(type).message;
