/*
 * Builds the attachments of media and location messages and later puts upload tokens into them.
 * The make functions turn the properties of a picked file, or a position, into a plain record by
 * way of a builder for that kind. Once an upload has given a token, the update functions start a
 * builder from the message's attachment, set the token and return a message rebuilt around the
 * result.
 */
import type {Attachment as AttachmentRecord, ChatMessage, FileAttachment} from '../../core/records';
import {Attachment, MEDIA_ATTACHMENT_TYPES} from '../messages/attachment';
import {MessageBuilder} from '../messages/messageBuilder';
import {MessagePayload} from '../messages/messagePayload';

export class MediaAttachmentBuilder extends Attachment {
  /**
   * The setters are arrow functions held in instance fields. A subclass that changes one has to
   * declare a field as well, since a method on its prototype would be hidden by the inherited
   * field.
   */
  setUrl = (url: string | undefined) => this.setGiven('url', url);
  setFileToken = (token: string | undefined) => this.setGiven('fileToken', token);
  setTitle = (title: string | undefined) => this.setGiven('title', title);
  setHeight = (height: number | undefined) => this.set('height', height);
  setWidth = (width: number | undefined) => this.set('width', width);
}

export class ImageAttachmentBuilder extends MediaAttachmentBuilder {
  constructor(attachment?: AttachmentRecord) {
    // Type comes after the spread, so the builder's own kind replaces the one in a given record.
    // The other builders with a fixed type do the same.
    super({...attachment, type: 'IMAGE'});
  }
}

export class VideoAttachmentBuilder extends MediaAttachmentBuilder {
  constructor(attachment?: AttachmentRecord) {
    super({...attachment, type: 'VIDEO'});
  }
  setPreviewImageUrl = (url: string | undefined) => this.set('previewImageUrl', url);
  setPreviewImageToken = (token: string | undefined) => this.setGiven('previewFileToken', token);
}

export class DocumentAttachmentBuilder extends MediaAttachmentBuilder {
  constructor(attachment?: AttachmentRecord) {
    super({...attachment, type: 'DOCUMENT'});
  }
  /**
   * Goes through set, where the inherited setter goes through setGiven. Audio does the same, while
   * images and videos keep the inherited one.
   */
  override setTitle = (title: string | undefined) => this.set('title', title);
  setDocumentType = (documentType: string | undefined) => this.set('documentType', documentType);
}

export class AudioAttachmentBuilder extends MediaAttachmentBuilder {
  constructor(attachment?: AttachmentRecord) {
    super({...attachment, type: 'AUDIO'});
  }
  override setTitle = (title: string | undefined) => this.set('title', title);
  setMimeType = (mimeType: string | undefined) => this.set('mimeType', mimeType);
}

export class LocationAttachmentBuilder extends Attachment {
  constructor(attachment?: AttachmentRecord) {
    // A location counts as a template, which the media builders don't say of theirs.
    super({...attachment, type: 'GEO_LOCATION', templateType: true});
  }
  setLatitude = (latitude: number | undefined) => this.set('latitude', latitude);
  setLongitude = (longitude: number | undefined) => this.set('longitude', longitude);
  setAccuracy = (accuracy: number | string | undefined) => this.set('accuracy', accuracy);
}

export const getUrl = (attachment: FileAttachment | undefined) => attachment?.url;
export const getPreviewImageUrl = (attachment: FileAttachment | undefined) => attachment?.previewImageUrl;

/** What a media message is made from, as it is read from the picked file. */
export interface AttachmentProperties {
  url?: string;
  title?: string;
  height?: number;
  width?: number;
  previewImageUrl?: string;
  documentType?: string;
  mimeType?: string;
}

export interface GeoLocation {
  latitude?: number;
  longitude?: number;
  /** Metres. The location picker writes them as a text. */
  accuracy?: number | string;
}

export const makeImageAttachment = ({height, width, url, title}: AttachmentProperties): FileAttachment =>
  new ImageAttachmentBuilder().setHeight(height).setWidth(width).setUrl(url).setTitle(title).build();

export const makeVideoAttachment = (properties: AttachmentProperties): FileAttachment =>
  new VideoAttachmentBuilder()
    .setUrl(properties.url)
    .setHeight(properties.height)
    .setWidth(properties.width)
    .setPreviewImageUrl(properties.previewImageUrl)
    .setTitle(properties.title)
    .build();

/**
 * Makes an image attachment in its own right: the preview's address becomes its url, and it takes
 * the height and width given for the video. The title isn't passed on.
 */
export const makePreviewImageAttachmentFromVideoAttachment = ({
  height,
  width,
  previewImageUrl: url,
}: AttachmentProperties): FileAttachment => makeImageAttachment({height, width, url});

export const makeDocumentAttachment = ({url, title, documentType}: AttachmentProperties): FileAttachment =>
  new DocumentAttachmentBuilder().setUrl(url).setTitle(title).setDocumentType(documentType).build();

export const makeAudioAttachment = ({url, title, mimeType}: AttachmentProperties): FileAttachment =>
  new AudioAttachmentBuilder().setUrl(url).setTitle(title).setMimeType(mimeType).build();

/**
 * The accuracy is handed over as it comes, number or text, without conversion.
 */
export const makeLocationAttachment = ({latitude, longitude, accuracy}: GeoLocation): AttachmentRecord =>
  new LocationAttachmentBuilder().setLatitude(latitude).setLongitude(longitude).setAccuracy(accuracy).build();

/**
 * Both builders start from the existing records, so the attachment is the one member that is set
 * here.
 */
function withAttachment(chatMessage: ChatMessage, attachment: AttachmentRecord): ChatMessage {
  const payload = new MessagePayload(chatMessage.messagePayload).setAttachment(attachment).build();
  return new MessageBuilder(chatMessage).setMessagePayload(payload).build();
}

interface TokenUpdate {
  chatMessage: ChatMessage;
  token: string | undefined;
}

/**
 * The cast lets includes take any string or undefined, where the listed names alone would
 * otherwise be accepted.
 */
const isMediaType = (type: string | undefined) =>
  (MEDIA_ATTACHMENT_TYPES as readonly unknown[]).includes(type);

/** The uploaded file's token takes the place of its local address. */
export function updateMediaAttachmentToken({chatMessage, token}: TokenUpdate): ChatMessage {
  const attachment = chatMessage.messagePayload?.attachment;
  // A message without a media attachment comes back as the same object, so callers needn't check
  // the kind first.
  if (!attachment || !isMediaType(attachment.type)) return chatMessage;
  // Destructuring leaves url out of the new record. The general builder is used because it sets no
  // type: an image with url 'a' and title 'b' becomes, with token 't', an image with title 'b' and
  // fileToken 't'.
  const {url, ...uploaded} = new MediaAttachmentBuilder(attachment).setFileToken(token).build();
  return withAttachment(chatMessage, uploaded);
}

/**
 * Meant for messages that hold a video. The kind isn't checked as it is above, and the builder
 * writes the type VIDEO over whatever the attachment had. The url and previewImageUrl stay in the
 * record, and the token is stored beside them.
 */
export function updatePreviewImageAttachmentToken({chatMessage, token}: TokenUpdate): ChatMessage {
  const attachment = chatMessage.messagePayload?.attachment;
  return withAttachment(
    chatMessage,
    new VideoAttachmentBuilder(attachment).setPreviewImageToken(token).build(),
  );
}
