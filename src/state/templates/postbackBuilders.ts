/*
 * Turns a press on a template's button into the attachment that answers it, and for some types
 * also into the text shown as the user's message. buildPostbackAttachment first fills a base
 * record with what answers have in common: the type, the button, the message, the section and the
 * payload. The action type then picks a function from a map, which copies that base into a more
 * specific builder and adds its own members from the params. Each params member is read only by
 * the types that need it.
 */
import type {
  Attachment as AttachmentRecord,
  FormField,
  LooseRecord,
  TemplateButton,
} from '../../core/records';
import {Attachment} from '../messages/attachment';
import {createFormSummary} from './formSummary';
import type {PostbackOptions, PostbackParams} from './postbackOptions';

/** The attachment of an answer: which button was pressed in which message, and what was entered. */
export class PostbackBuilder extends Attachment {
  constructor(attachment?: AttachmentRecord) {
    // Written after the spread, so an answer is marked as a template whatever the given record
    // says. The subclasses place their type in the same way.
    super({...attachment, templateType: true});
  }
  setMessageId = (messageId: string | undefined) => this.set('messageId', messageId);
  setSection = (section: string | undefined) => this.set('section', section);
  setButtonId = (buttonId: string | undefined) => this.set('buttonId', buttonId);
  setPayload = (payload: unknown) => this.set('payload', payload);
}

export class FormPostbackBuilder extends PostbackBuilder {
  constructor(attachment?: AttachmentRecord) {
    super({...attachment, type: 'FORM_POST_BACK'});
  }
  setFilledForm = (filledForm: LooseRecord) => this.set('filledForm', filledForm);
}

export class ContactDetailsPostbackBuilder extends PostbackBuilder {
  constructor(attachment?: AttachmentRecord) {
    super({...attachment, type: 'CONTACT_DETAILS_POST_BACK'});
  }
  setFilledForm = (filledForm: LooseRecord) => this.set('filledForm', filledForm);
  setFilledFormSummary = (summary: string | undefined) => this.set('filledFormSummary', summary);
}

export class SecureFormPostbackBuilder extends PostbackBuilder {
  constructor(attachment?: AttachmentRecord) {
    super({...attachment, type: 'SECURE_FORM_POST_BACK'});
  }
  setMaskedData = (maskedData: unknown) => this.set('maskedData', maskedData);
  /**
   * The kind of value decides the member. A string such as 'f1' is stored as secureFormId, and
   * anything else, such as a record of tokens by field name, as fieldNameVsToken.
   */
  setFieldNameVsToken = (formId: unknown) =>
    this.set(typeof formId === 'string' ? 'secureFormId' : 'fieldNameVsToken', formId);
}

export class AppointmentPostbackBuilder extends PostbackBuilder {
  constructor(attachment?: AttachmentRecord) {
    super({...attachment, type: 'APPOINTMENT_POST_BACK'});
  }
  setSelectedSlot = (slot: unknown) => this.set('selectedSlot', slot);
  setSlots = (slots: unknown) => this.set('slots', slots);
  /**
   * Milliseconds since 1970, as toTime gives them.
   */
  setSelectedDate = (time: number | undefined) => this.set('selectedDate', time);
}

export class TextPostbackBuilder extends PostbackBuilder {
  constructor(attachment?: AttachmentRecord) {
    super({...attachment, type: 'TEXT_POST_BACK'});
  }
  setText = (text: string | undefined) => this.set('text', text);
}

/** Keeps the type of the record that it starts from. */
export class LinkPostbackBuilder extends PostbackBuilder {
  setText = (text: string | undefined) => this.set('text', text);
  setPageTitle = (title: unknown) => this.setGiven('pageTitle', title);
  setPageUrl = (url: unknown) => this.setGiven('pageUrl', url);
}

export class FeedbackPostbackBuilder extends PostbackBuilder {
  constructor(attachment?: AttachmentRecord) {
    super({...attachment, type: 'FEEDBACK_POST_BACK'});
  }
  setFeebackValues = (rating: unknown) => this.set('feedbackRating', rating);
  setFeedbackComment = (comment: unknown) => this.set('feedbackComment', comment);
  setFeedbackType = (type: unknown) => this.set('feedbackType', type);
}

/**
 * Adds nothing but its type: the answer consists of the members that all postbacks share. The same
 * goes for AttachMediaPostbackBuilder.
 */
export class SurveyPostbackBuilder extends PostbackBuilder {
  constructor(attachment?: AttachmentRecord) {
    super({...attachment, type: 'SURVEY_POST_BACK'});
  }
}

export class AttachMediaPostbackBuilder extends PostbackBuilder {
  constructor(attachment?: AttachmentRecord) {
    super({...attachment, type: 'ATTACH_MEDIA_POST_BACK'});
  }
}

interface PostbackContent {
  attachment: AttachmentRecord;
  /** What the user sees as their own message. */
  text?: string;
}

/**
 * The base already carries the type and the common members, so a function adds only what is
 * special to its answer.
 */
type BuildPostback = (base: AttachmentRecord, params: PostbackParams) => PostbackContent;

/**
 * Shared by plain forms and contact details, which differ in the builder alone. With
 * showSubmittedContent the text is just the title of the submit button; otherwise it is a summary
 * of the visible fields, in which createFormSummary masks secrets such as passwords.
 */
function formContent(builder: FormPostbackBuilder | ContactDetailsPostbackBuilder, params: PostbackParams) {
  const values = params.formValues as LooseRecord | undefined;
  const text = params.showSubmittedContent
    ? (params.submit as TemplateButton | undefined)?.title
    : createFormSummary(
        values,
        params.formFields as FormField[] | undefined,
        params.additional as LooseRecord,
      );
  // The filled form takes the values as they were entered. Masking belongs to the summary text.
  return {attachment: builder.setFilledForm({formId: params.formId, plainFieldValues: values}).build(), text};
}

function toTime(date: unknown): number | undefined {
  // The loose comparison catches both null and undefined. Without it, null would become 0, the
  // start of 1970. A Date, a text or a number of milliseconds is converted: '1970-01-02' gives
  // 86400000. Text that can't be read as a date gives NaN.
  return date == null ? undefined : new Date(date as Date | string | number).getTime();
}

/**
 * Serves both accepting and declining. LinkPostbackBuilder sets no type, so the one in the base
 * survives and tells the two apart. The text goes beside the attachment and isn't stored in it.
 */
const coBrowseContent: BuildPostback = (base, {pageTitle, pageUrl, text}) => ({
  attachment: new LinkPostbackBuilder(base).setPageTitle(pageTitle).setPageUrl(pageUrl).build(),
  text,
});

/**
 * A new kind of answer needs an entry here, or buildPostbackAttachment returns undefined for it.
 * Secure forms, feedback, surveys and media requests give no text. As this is a Map, a lookup
 * finds just the listed keys, where a plain object would also find inherited names such as
 * 'constructor'.
 */
const postbackContents = new Map<string, BuildPostback>([
  [
    'CONTACT_DETAILS_POST_BACK',
    (base, params) => formContent(new ContactDetailsPostbackBuilder(base), params),
  ],
  ['FORM_POST_BACK', (base, params) => formContent(new FormPostbackBuilder(base), params)],
  [
    'SECURE_FORM_POST_BACK',
    (base, {formData, formId}) => ({
      attachment: new SecureFormPostbackBuilder(base)
        .setMaskedData(formData)
        .setFieldNameVsToken(formId)
        .build(),
    }),
  ],
  [
    'APPOINTMENT_POST_BACK',
    (base, {selectedSlot, slots, selectedDate, slotDisplayText}) => ({
      attachment: new AppointmentPostbackBuilder(base)
        .setSelectedSlot(selectedSlot)
        .setSlots(slots)
        .setSelectedDate(toTime(selectedDate))
        .build(),
      text: slotDisplayText as string | undefined,
    }),
  ],
  [
    'TEXT_POST_BACK',
    (base, {text}) => ({attachment: new TextPostbackBuilder(base).setText(text).build(), text}),
  ],
  ['ACCEPT_CO_BROWSE', coBrowseContent],
  ['DENY_CO_BROWSE', coBrowseContent],
  [
    'FEEDBACK_POST_BACK',
    (base, {feedbackRating, feedbackComment, feedbackType}) => ({
      attachment: new FeedbackPostbackBuilder(base)
        .setFeebackValues(feedbackRating)
        .setFeedbackComment(feedbackComment)
        .setFeedbackType(feedbackType)
        .build(),
    }),
  ],
  ['SURVEY_POST_BACK', base => ({attachment: new SurveyPostbackBuilder(base).build()})],
  ['ATTACH_MEDIA_POST_BACK', base => ({attachment: new AttachMediaPostbackBuilder(base).build()})],
]);

/** Nothing for an action type that is not answered with content of its own. */
export function buildPostbackAttachment({type, params}: PostbackOptions): PostbackContent | undefined {
  // The type has to go in here, because the entries for co-browsing rely on finding it in the
  // base.
  const base = new PostbackBuilder({type})
    .setButtonId(params.buttonId)
    .setMessageId(params.messageId)
    .setSection(params.section)
    .setPayload(params.payload)
    .build();
  // A type without an entry, such as OPEN_URL or DIAL, gives undefined, and the base is dropped.
  return postbackContents.get(type)?.(base, params);
}
