import type {Attachment, ChatMessage} from '../../core/records';
import {hasNoItems} from '../../core/utils/objects';
import {getAttachmentKind} from '../../state/messages/attachmentKinds';
import {MessagePayload} from '../../state/messages/messagePayload';
import {toPlainText} from '../../ui-foundation/intl/plainText';
import {NOTIFICATION_BODY_LOC_KEYS, type NotificationData} from '../push/messengerNotification';

const TITLE_FIELDS = ['title', 'description', 'formTitle', 'questionTitle'];

type BannerText = Pick<NotificationData, 'body' | 'body_loc_key' | 'body_loc_config'>;

/** `TEXT_POST_BACK` reads "Text post back". */
function wordsOf(type: string): string {
  const words = type.replaceAll('_', ' ').toLowerCase();
  return words.charAt(0).toUpperCase() + words.slice(1);
}

const plainText = (text: unknown): string => (typeof text === 'string' ? toPlainText(text).trim() : '');

const shared = (type: string): BannerText => ({
  body_loc_key: NOTIFICATION_BODY_LOC_KEYS.GENERIC_ATTACHMENT,
  body_loc_config: {type: wordsOf(type)},
});

function describeAttachment(attachment: Attachment): BannerText {
  const {type} = attachment;
  // Answers are named by their type, whatever title they carry.
  if (type && getAttachmentKind(type)?.isAnswer) return shared(type);
  if (type === 'APPOINTMENT') {
    const {numDays} = attachment;
    return numDays
      ? {body_loc_key: NOTIFICATION_BODY_LOC_KEYS.APPOINTMENT_ATTACHMENT, body_loc_config: {numDays}}
      : {body_loc_key: NOTIFICATION_BODY_LOC_KEYS.ATTACHMENT};
  }
  const title = TITLE_FIELDS.map(field => plainText(attachment[field])).find(text => text !== '');
  if (title) return {body: title};
  return type ? shared(type) : {body_loc_key: NOTIFICATION_BODY_LOC_KEYS.ATTACHMENT};
}

/** What a banner says of a message: its text, or words for what it carries. */
export function describeMessage({messagePayload}: ChatMessage): BannerText {
  const body = plainText(MessagePayload.getMessageText(messagePayload));
  if (body) return {body};
  const {attachment, mediaAttachments} = messagePayload ?? {};
  const carried = hasNoItems(attachment) ? mediaAttachments?.[0] : attachment;
  return carried ? describeAttachment(carried) : {body_loc_key: NOTIFICATION_BODY_LOC_KEYS.TEXT_MESSAGE};
}
