import type {Attachment, LooseRecord, MessageId, QuickReply, TemplateButton} from '../../core/records';
import {safelyParseJSON} from '../../core/utils/json';
import {namesOf} from '../../core/utils/names';
import {isPlainRecord} from '../../core/utils/objects';
import {toPlainText} from '../../ui-foundation/intl/plainText';
import {getActionDetails} from './buttonActions';

/** The answer to a template, as the pressed button gives it. */
export interface TemplatePostback {
  attachment?: Attachment;
  postbackType?: string;
  /** The pressed button. */
  postbackId?: string;
  messageId?: MessageId;
  /** What the user entered or chose. */
  values?: unknown;
  additional?: {section?: string} & LooseRecord;
  appContext?: LooseRecord;
}

export interface QuickReplyPostback {
  messageId?: MessageId;
  quickReply?: QuickReply;
}

export interface PostbackParams extends LooseRecord {
  messageId?: MessageId;
  buttonId?: string;
  payload?: unknown;
  section?: string;
  text?: string;
}

export interface PostbackOptions {
  type: string;
  params: PostbackParams;
}

export const QUICK_REPLY_TYPES = namesOf('TEXT', 'LOCATION', 'PHONE_NUMBER');

interface Answer {
  attachment: Attachment;
  button: TemplateButton | undefined;
  values: LooseRecord;
  postback: TemplatePostback;
}

type MakeParams = (answer: Answer) => LooseRecord;

const formParams: MakeParams = ({attachment, postback}) => ({
  formId: attachment.form?.formId,
  formFields: attachment.form?.fields,
  formValues: postback.values,
  submit: attachment.postSubmit ?? attachment.submit,
  showSubmittedContent: attachment.showSubmittedContent,
  additional: postback.additional,
});

/** Markup goes from each text by itself: in the JSON around them a "<" or a quotation mark would take more along. */
function cleanMaskedData(maskedData: unknown): string {
  const clean = (text: unknown) => toPlainText(text).trim();
  const summary = safelyParseJSON<unknown>(String(maskedData), null);
  if (!isPlainRecord(summary)) return clean(maskedData);
  return JSON.stringify(summary, (_, value) => (typeof value === 'string' ? clean(value) : value));
}

const secureFormParams: MakeParams = ({values}) => ({
  formData: cleanMaskedData(values.maskedData),
  formId: values.secureFormId,
});

const appointmentParams: MakeParams = ({values}) => ({
  selectedSlot: values.selectedSlot,
  slots: values.slots,
  selectedDate: values.selectedDate,
  slotDisplayText: values.displayText,
});

const feedbackParams: MakeParams = ({attachment, values}) => ({
  feedbackRating: values.feedbackRating,
  feedbackComment: values.feedbackComment,
  feedbackType: attachment.feedbackType,
});

const textParams: MakeParams = ({button}) => ({text: button?.postbackTitle ?? button?.title ?? ''});

const coBrowseParams: MakeParams = answer => ({
  ...textParams(answer),
  pageUrl: answer.postback.appContext?.pageUrl,
  pageTitle: answer.postback.appContext?.pageTitle,
});

const buttonTemplateParams: [postbackType: string, MakeParams][] = [
  ['TEXT_POST_BACK', textParams],
  ['START_VIDEO_CALL', textParams],
  ['ACCEPT_CO_BROWSE', coBrowseParams],
  ['DENY_CO_BROWSE', coBrowseParams],
  ['ATTACH_MEDIA_POST_BACK', ({values}) => values],
];

const BUTTON_TEMPLATES = [
  'QUICK_SELECT_CARD',
  'QUICK_SELECT_PILLS',
  'CARD',
  'CO_BROWSE_INVITE',
  'CAROUSEL',
  'PERSISTENT_MENU',
  'RICH_TEXT_CAROUSEL',
];

/** By template and postback type; any other pair has the common params alone. */
const paramsByPair = new Map<string, MakeParams>([
  ['CONTACT_DETAILS_FORM/CONTACT_DETAILS_POST_BACK', formParams],
  ['FORM/FORM_POST_BACK', formParams],
  ['SECURE_FORM/SECURE_FORM_POST_BACK', secureFormParams],
  ['APPOINTMENT/APPOINTMENT_POST_BACK', appointmentParams],
  ['FEEDBACK_FORM/FEEDBACK_POST_BACK', feedbackParams],
  ...BUTTON_TEMPLATES.flatMap(template =>
    buttonTemplateParams.map(([type, params]) => [`${template}/${type}`, params] as [string, MakeParams]),
  ),
]);

export function getPostbackOptionsForTemplate(postback: TemplatePostback): PostbackOptions | undefined {
  const {attachment = {}, postbackType, postbackId, messageId} = postback;
  if (!postbackType) return undefined;
  const button = getActionDetails(postbackId, attachment);
  const values = (postback.values ?? {}) as LooseRecord;
  const makeParams = paramsByPair.get(`${attachment.type}/${postbackType}`);
  return {
    type: postbackType,
    params: {
      messageId,
      buttonId: postbackId,
      payload: button?.payload,
      section: postback.additional?.section || 'TEMPLATE',
      ...makeParams?.({attachment, button, values, postback}),
    },
  };
}

/** Only a text is answered with a postback; a place or a phone number is not. */
export function getPostbackOptionsForQuickReply(postback: QuickReplyPostback): PostbackOptions | undefined {
  const {messageId, quickReply} = postback;
  if (quickReply?.type !== QUICK_REPLY_TYPES.TEXT) return undefined;
  const {id, payload, title} = quickReply;
  return {
    type: 'TEXT_POST_BACK',
    params: {messageId, buttonId: id, payload, section: 'QUICK_REPLY', text: title},
  };
}
