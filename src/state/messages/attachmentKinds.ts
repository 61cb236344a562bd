import type {Attachment} from '../../core/records';
import {namesOf} from '../../core/utils/names';
import type {IconName} from '../../ui-foundation/icons/names';
import {defineMessages} from '../../ui-foundation/intl/formatMessage';
import type {MessageDescriptor} from '../../ui-foundation/intl/types';
import {ownValue} from '../ownValue';

export interface AttachmentLabel {
  /** A glyph of the messenger's icon font. */
  icon: IconName;
  size: number;
  message: MessageDescriptor;
}

/** What the messenger knows of one type of attachment. The view of a type stands in `AttachmentViews`. */
export interface AttachmentKind {
  /** Stands for a message without a text. */
  label?: AttachmentLabel;
  /** Whether the conversation has a row for a message with nothing else in it. */
  isShown?: (attachment: Attachment) => boolean;
  /** A screen reader names it, and says that the user can go there. */
  isSpoken?: boolean;
  /** The user's answer to a template. */
  isAnswer?: boolean;
  /** Its view raises actions, and is given what it needs for that. */
  isInteractive?: boolean;
  /** Tells how a call or a shared screen went: nobody says it, and it answers nothing. */
  isRecord?: boolean;
  /** Asks what the user thinks of the conversation, also when that is closed. */
  asksForFeedback?: boolean;
  /** What its view stands in; files bring a frame of their own. */
  frame?: 'container' | 'callTemplateContainer' | 'transparentContainer' | 'secureFormPostBackContainer';
}

const messages = defineMessages({
  image: 'Image',
  video: 'Video',
  card: 'Card',
  carousel: 'Carousel',
  progressBar: 'Progress Bar',
  audio: 'Audio',
  document: 'Document',
  location: 'Location',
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

const clip = (message: MessageDescriptor): AttachmentLabel => ({icon: 'attachment', size: 13, message});

const always = () => true;
const asTemplate = ({templateType}: Attachment) => Boolean(templateType);

const ENTITY_CONTENT_TYPES: readonly unknown[] = ['KNOWLEDGE_BASE_CONTENT', 'GUIDED_WORKFLOW_CONTENT'];

const answer = {isAnswer: true} satisfies AttachmentKind;
const template = {isShown: asTemplate, isSpoken: true, frame: 'container'} satisfies AttachmentKind;
const interactive = {...template, isInteractive: true} satisfies AttachmentKind;
const bare = {...interactive, frame: 'transparentContainer'} satisfies AttachmentKind;
const carousel = {
  ...bare,
  label: clip(messages.carousel),
  isShown: attachment => asTemplate(attachment) && Boolean(attachment.cardAttachmentList?.length),
} satisfies AttachmentKind;

const kinds = {
  IMAGE: {label: {icon: 'solidcamera', size: 11, message: messages.image}, isShown: always},
  VIDEO: {label: clip(messages.video), isShown: always},
  AUDIO: {label: clip(messages.audio), isShown: always},
  DOCUMENT: {label: clip(messages.document), isShown: always},
  GEO_LOCATION: {...template, label: clip(messages.location)},

  CARD: {...interactive, label: clip(messages.card)},
  CAROUSEL: carousel,
  RICH_TEXT_CAROUSEL: carousel,
  QUICK_SELECT_CARD: {...bare, label: clip(messages.quickSelectCard)},
  QUICK_SELECT_PILLS: {...bare, label: clip(messages.quickSelectPills)},
  INFO_CARD: interactive,
  PRODUCT_CARD: {...interactive, label: clip(messages.productCard)},
  PRODUCT_SHOWCASE_CARD: {...interactive, label: clip(messages.productShowcaseCard)},
  PRODUCT_BANNER: {...interactive, label: clip(messages.productBanner)},
  PRODUCT_LIST: {...interactive, label: clip(messages.productList)},
  QUILLMAR_ENTITIES: {
    ...interactive,
    isShown: attachment => asTemplate(attachment) && ENTITY_CONTENT_TYPES.includes(attachment.entityType),
  },

  CONTACT_DETAILS_FORM: {...interactive, label: clip(messages.contactDetailsForm)},
  FEEDBACK_FORM: {...interactive, label: clip(messages.feedbackSurvey), asksForFeedback: true},
  SECURE_FORM: {...interactive, label: clip(messages.secureForm)},
  SURVEY: {...interactive, label: clip(messages.survey), asksForFeedback: true},

  VIDEO_CHAT: {...template, isRecord: true, frame: 'callTemplateContainer'},
  CO_BROWSE: {...interactive, isRecord: true, frame: 'callTemplateContainer'},
  CO_BROWSE_INVITE: {...interactive, label: clip(messages.cobrowseInvite)},

  FORM: {label: clip(messages.form), isSpoken: true},
  PROGRESS_BAR: {label: clip(messages.progressBar), isSpoken: true},
  APPOINTMENT: {label: clip(messages.appointment), isSpoken: true},
  FAQ: {label: clip(messages.faq)},
  DISCLAIMER_CARD: {label: clip(messages.disclaimerCard)},
  PERSISTENT_MENU: {},
  TEXT: {},

  TEXT_POST_BACK: answer,
  START_VIDEO_CALL: answer,
  START_AUDIO_CALL: answer,
  ACCEPT_CO_BROWSE: answer,
  DENY_CO_BROWSE: answer,
  LOCATION_POST_BACK: answer,
  CONTACT_DETAILS_POST_BACK: answer,
  FORM_POST_BACK: answer,
  FEEDBACK_POST_BACK: answer,
  SECURE_FORM_POST_BACK: {...template, ...answer, frame: 'secureFormPostBackContainer'},
  APPOINTMENT_POST_BACK: answer,
  SURVEY_POST_BACK: answer,
  /** Brings files along, and is named by them. */
  ATTACH_MEDIA_POST_BACK: {isShown: always},
} satisfies Record<string, AttachmentKind>;

export type AttachmentType = keyof typeof kinds;

type KindsWith<Field> = {
  [Type in AttachmentType]: (typeof kinds)[Type] extends Field ? Type : never;
}[AttachmentType];

/** Each of these needs a view: `app/entry/views.ts` lists them. */
export type ShownType = Exclude<KindsWith<{isShown: unknown}>, 'ATTACH_MEDIA_POST_BACK'>;

/** Each of these needs a way to be answered: `templateAnswers.ts` lists them. */
export type AnswerableType =
  | Exclude<KindsWith<{isInteractive: true}>, 'QUILLMAR_ENTITIES' | 'CO_BROWSE'>
  | 'APPOINTMENT'
  | 'FORM'
  | 'PERSISTENT_MENU'
  | 'PROGRESS_BAR'
  | 'VIDEO_CHAT';

export const ATTACHMENT_TYPES = namesOf(...(Object.keys(kinds) as AttachmentType[]));

/** Nothing for a type that the messenger does not know. */
export const getAttachmentKind = (type: string | undefined): AttachmentKind | undefined =>
  ownValue<AttachmentKind>(kinds, type);

export const ATTACHMENT_LABELS: Readonly<Record<string, AttachmentLabel>> = {
  DEFAULT: clip(messages.attachment),
  ...Object.fromEntries(
    Object.entries<AttachmentKind>(kinds).flatMap(([type, {label}]) => (label ? [[type, label]] : [])),
  ),
};

export const getAttachmentLabel = (type: string | undefined): AttachmentLabel =>
  ownValue(ATTACHMENT_LABELS, type) ?? ATTACHMENT_LABELS.DEFAULT;

/** Whether a message that carries nothing else has a row in the conversation. */
export const isAttachmentShown = (attachment: Attachment | undefined): boolean =>
  Boolean(attachment && getAttachmentKind(attachment.type)?.isShown?.(attachment));

/** Whether a screen reader names what a message carries. It names more than the conversation shows. */
export const isAttachmentSupported = ({type, templateType}: Attachment): boolean =>
  templateType == null || Boolean(getAttachmentKind(type)?.isSpoken);
