import type {Attachment as AttachmentRecord} from '../../core/records';
import {namesOf} from '../../core/utils/names';

export const MEDIA_ATTACHMENT_TYPES = ['IMAGE', 'VIDEO', 'AUDIO', 'DOCUMENT'] as const;

/** Kinds that come from live streams; the messenger shows them as unsupported. */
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
