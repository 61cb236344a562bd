/*
 * Wraps the record of what a message says, so that it can be edited without changing the record it
 * came from. The constructor works on a deep copy, the setters write into that copy and return the
 * wrapper for chaining, and the build step gives out a plain record. Cloning is the same path with
 * no setter in between. The static readers need no wrapper: they take a plain record and pass on
 * undefined when there is none.
 */
import type {
  Attachment,
  FileAttachment,
  LooseRecord,
  MessagePayload as PayloadRecord,
  TextEntity,
} from '../../core/records';
import {compactObject} from '../../core/utils/objects';

type Payload = PayloadRecord | undefined;

/**
 * Copies arrays and plain objects at every depth; primitives, null and instances of classes such
 * as Date come back as they are and stay shared. A cycle in the data would never end.
 */
function copyDeep<Value>(value: Value): Value {
  if (Array.isArray(value)) return value.map(copyDeep) as Value;
  if (!value || Object.getPrototypeOf(value) !== Object.prototype) return value;
  return Object.fromEntries(Object.entries(value).map(([key, field]) => [key, copyDeep(field)])) as Value;
}

export class MessagePayload {
  private readonly payload: PayloadRecord;

  constructor(payload: PayloadRecord = {}) {
    this.payload = copyDeep(payload);
  }

  /**
   * Stores the value itself, not a copy, so an object given here stays shared with the caller.
   */
  set(field: string, value: unknown): this {
    (this.payload as LooseRecord)[field] = value;
    return this;
  }

  setMessageType(messageType: number | undefined): this {
    return this.set('messageType', messageType);
  }

  setMessageText(text: string | undefined): this {
    return this.set('text', text);
  }

  setMessageDisableManualResponse(disabled: boolean | undefined): this {
    return this.set('disableManualResponse', disabled);
  }

  setTextEntities(textEntities: TextEntity[] | undefined): this {
    return this.set('textEntities', textEntities);
  }

  setAttachment(attachment: Attachment | undefined): this {
    return this.set('attachment', attachment);
  }

  setMaskingDetails(maskingDetails: LooseRecord | undefined): this {
    return this.set('maskingDetails', maskingDetails);
  }

  /**
   * Undefined keeps the list that is already there, whereas in the other setters it overwrites the
   * field.
   */
  setMediaAttachments(mediaAttachments: FileAttachment[] | undefined): this {
    return mediaAttachments ? this.set('mediaAttachments', mediaAttachments) : this;
  }

  /** Leaves out what is absent; empty texts, 0 and false stay. */
  build(): PayloadRecord {
    return compactObject(this.payload);
  }

  static clone(payload: Payload): PayloadRecord {
    return new MessagePayload(payload).build();
  }

  /**
   * Only these four fields count, so a payload with nothing but quick replies is empty. So is one
   * with the text "", but an empty array of events is truthy and makes it not empty.
   */
  static isEmpty(payload: Payload): boolean {
    return !(payload?.text || payload?.attachment || payload?.events || payload?.mediaAttachments);
  }

  static getMessageType = (payload: Payload) => payload?.messageType;
  static getMessageText = (payload: Payload) => payload?.text;
  static getTextEntities = (payload: Payload) => payload?.textEntities;
  static getIsRichText = (payload: Payload) => payload?.richText;
  static getIsMarkdownText = (payload: Payload) => payload?.markdownText;
  static getAttachment = (payload: Payload) => payload?.attachment;
  static getMediaAttachments = (payload: Payload) => payload?.mediaAttachments;
  static getEvents = (payload: Payload) => payload?.events;
  static getQuickReplies = (payload: Payload) => payload?.quickReplies;
  static getPreviewUrls = (payload: Payload) => payload?.previewUrls;
  static getFeedbackRating = (payload: Payload) => payload?.feedbackRating;
  static shouldDisableManualResponse = (payload: Payload) => payload?.disableManualResponse;
}
