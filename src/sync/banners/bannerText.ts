/*
 * Turns a chat message into the line that its banner shows, in two steps that can lie apart. The
 * first picks either ready text or a key with values, without knowing the user's language. The
 * second looks the key up and formats it with the formatter it is given. Between the two, the type
 * of an attachment travels as English words, which the second step turns back into a type to find
 * its label.
 */
import type {Attachment, ChatMessage} from '../../core/records';
import {hasNoItems} from '../../core/utils/objects';
import {getAttachmentKind} from '../../state/messages/attachmentKinds';
import {getReadableText} from '../../state/messages/messageText';
import {ownValue} from '../../state/ownValue';
import {toPlainText} from '../../ui-foundation/intl/plainText';
import type {IntlFormatter, MessageDescriptor} from '../../ui-foundation/intl/types';
import type {NotificationData} from '../push/messengerNotification';

/**
 * These values are the keys of the table below. One that is changed here only finds no text there,
 * and the banner gets no words.
 */
export const NOTIFICATION_BODY_LOC_KEYS = {
  IMAGE_ATTACHMENT: 'image_attachment',
  VIDEO_ATTACHMENT: 'video_attachment',
  AUDIO_ATTACHMENT: 'audio_attachment',
  DOCUMENT_ATTACHMENT: 'document_attachment',
  ATTACHMENT: 'attachment_message',
  TEXT_MESSAGE: 'text_message',
  GENERIC_ATTACHMENT: 'generic_attachment',
  APPOINTMENT_ATTACHMENT: 'appointment_attachment',
} as const;

/** `getBannerText` looks a key up: keys come from outside. */
export const NOTIFICATION_LOC_KEYS_TO_INTL_OBJECT: Readonly<Record<string, MessageDescriptor>> = {
  image_attachment: {id: 'imageAttachment', defaultMessage: 'Image has been shared with you'},
  video_attachment: {id: 'videoAttachment', defaultMessage: 'Video has been shared with you'},
  audio_attachment: {id: 'audioAttachment', defaultMessage: 'Audio has been shared with you'},
  document_attachment: {id: 'documentAttachment', defaultMessage: 'Document has been shared with you'},
  attachment_message: {id: 'attachmentMessage', defaultMessage: 'Attachment has been shared with you'},
  text_message: {id: 'textMessage', defaultMessage: 'Text has been shared with you'},
  generic_attachment: {id: 'genericAttachment', defaultMessage: '{type} shared'},
  appointment_attachment: {
    id: 'appointmentAttachment',
    defaultMessage: 'Book an appointment in next {numDays} days',
  },
};

/**
 * The order is the priority: the first field with readable text names the attachment.
 */
const TITLE_FIELDS = ['title', 'description', 'formTitle', 'questionTitle'];

/**
 * `describeMessage` sets either `body` or a key, never both.
 */
type BannerBody = Pick<NotificationData, 'body' | 'body_loc_key' | 'body_loc_config'>;

/** `TEXT_POST_BACK` reads "Text post back". */
function wordsOf(type: string): string {
  const words = type.replaceAll('_', ' ').toLowerCase();
  return words.charAt(0).toUpperCase() + words.slice(1);
}

/** The type whose words these are, in the user's language. */
function nameType(words: unknown, formatMessage: IntlFormatter['formatMessage']): unknown {
  // Undoes `wordsOf`: "Text post back" becomes `TEXT_POST_BACK` again. This works only for types
  // in capitals with underscores.
  const type = typeof words === 'string' ? words.toUpperCase().replaceAll(' ', '_') : undefined;
  const label = getAttachmentKind(type)?.label;
  return label ? formatMessage(label.message) : words;
}

/** What a banner says, in the user's language. */
export function getBannerText(
  {body, body_loc_key: key, body_loc_config: config}: BannerBody,
  formatMessage: IntlFormatter['formatMessage'],
): string | undefined {
  const text = ownValue<MessageDescriptor>(NOTIFICATION_LOC_KEYS_TO_INTL_OBJECT, key);
  // Ready text wins over the key. With an unknown key the result is whatever `body` holds, which
  // can be undefined.
  if (body || !text) return body;
  // `type` comes after the spread, so that the translated label replaces the English words.
  return formatMessage(text, config && {...config, type: nameType(config.type, formatMessage)});
}

/**
 * Fields of an attachment can hold anything, so what is no string counts as empty.
 */
const plainText = (text: unknown): string => (typeof text === 'string' ? toPlainText(text).trim() : '');

const shared = (type: string): BannerBody => ({
  body_loc_key: NOTIFICATION_BODY_LOC_KEYS.GENERIC_ATTACHMENT,
  body_loc_config: {type: wordsOf(type)},
});

function describeAttachment(attachment: Attachment): BannerBody {
  const {type} = attachment;
  // Answers are named by their type, whatever title they carry.
  if (type && getAttachmentKind(type)?.isAnswer) return shared(type);
  // An appointment returns in either case, so its title is never looked at.
  if (type === 'APPOINTMENT') {
    const {numDays} = attachment;
    // Zero days count as not given, so no banner speaks of the next 0 days.
    return numDays
      ? {body_loc_key: NOTIFICATION_BODY_LOC_KEYS.APPOINTMENT_ATTACHMENT, body_loc_config: {numDays}}
      : {body_loc_key: NOTIFICATION_BODY_LOC_KEYS.ATTACHMENT};
  }
  // Markup is removed before the choice, so a title that consists of nothing else is passed over.
  const title = TITLE_FIELDS.map(field => plainText(attachment[field])).find(text => text !== '');
  if (title) return {body: title};
  return type ? shared(type) : {body_loc_key: NOTIFICATION_BODY_LOC_KEYS.ATTACHMENT};
}

/** What a banner says of a message: its text, or words for what it carries. */
export function describeMessage(message: ChatMessage): BannerBody {
  // Trimmed, so that blanks alone fall through to what the message carries.
  const body = getReadableText(message).trim();
  if (body) return {body};
  const {attachment, mediaAttachments} = message.messagePayload ?? {};
  // The first file speaks for the message when the attachment is missing or has no entries.
  const carried = hasNoItems(attachment) ? mediaAttachments?.[0] : attachment;
  return carried ? describeAttachment(carried) : {body_loc_key: NOTIFICATION_BODY_LOC_KEYS.TEXT_MESSAGE};
}
