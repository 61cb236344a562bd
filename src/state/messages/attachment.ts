import type {Attachment as AttachmentRecord} from '../../core/records';
import {namesOf} from '../../core/utils/names';

export const MEDIA_ATTACHMENT_TYPES = ['IMAGE', 'VIDEO', 'AUDIO', 'DOCUMENT'] as const;

/** The answers to templates, but for the one that brings files along. */
export const ANSWER_TYPES = [
  'TEXT_POST_BACK',
  'START_VIDEO_CALL',
  'START_AUDIO_CALL',
  'ACCEPT_CO_BROWSE',
  'DENY_CO_BROWSE',
  'LOCATION_POST_BACK',
  'CONTACT_DETAILS_POST_BACK',
  'FORM_POST_BACK',
  'FEEDBACK_POST_BACK',
  'SECURE_FORM_POST_BACK',
  'APPOINTMENT_POST_BACK',
  'SURVEY_POST_BACK',
] as const;

export const ATTACHMENT_TYPES = namesOf(
  ...MEDIA_ATTACHMENT_TYPES,
  'TEXT',

  'FORM',
  'CONTACT_DETAILS_FORM',
  'FEEDBACK_FORM',
  'SECURE_FORM',

  'CARD',
  'CAROUSEL',
  'RICH_TEXT_CAROUSEL',
  'QUICK_SELECT_CARD',
  'QUICK_SELECT_PILLS',
  'DISCLAIMER_CARD',
  'INFO_CARD',

  'PRODUCT_CARD',
  'PRODUCT_SHOWCASE_CARD',
  'PRODUCT_BANNER',
  'PRODUCT_LIST',

  'PROGRESS_BAR',
  'APPOINTMENT',
  'FAQ',
  'SURVEY',
  'VIDEO_CHAT',
  'CO_BROWSE_INVITE',
  'CO_BROWSE',
  'QUILLMAR_ENTITIES',

  ...ANSWER_TYPES,
  'ATTACH_MEDIA_POST_BACK',

  'PERSISTENT_MENU',
  'GEO_LOCATION',
);

export const LIVE_STREAM_CHAT_ATTACHMENT_TYPES = namesOf(
  'PROMOTIONAL_BANNER',
  'JOIN_STREAM_FORM',
  'JOIN_STREAM_POST_BACK',
);

/** Builds an attachment on a copy: the record it starts from never changes. */
export class Attachment {
  protected attachment: AttachmentRecord;

  constructor(attachment: AttachmentRecord = {}) {
    this.attachment = attachment;
  }

  set(field: string, value: unknown): this {
    this.attachment = {...this.attachment, [field]: value};
    return this;
  }

  protected setGiven(field: string, value: unknown): this {
    return value ? this.set(field, value) : this;
  }

  setType(type: string): this {
    return this.set('type', type);
  }

  setIsTemplateType(templateType: unknown): this {
    return this.set('templateType', templateType);
  }

  build(): AttachmentRecord {
    return this.attachment;
  }

  static getType(attachment: AttachmentRecord | undefined) {
    return attachment?.type;
  }

  /** The field's presence alone tells, whatever its value. */
  static isTemplateType(attachment: AttachmentRecord | undefined): boolean {
    return attachment?.templateType != null;
  }
}
