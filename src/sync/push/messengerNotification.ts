import type {ConversationId, LooseRecord, MessageId} from '../../core/records';
import {namesOf} from '../../core/utils/names';

/** What a push notification carries, and what is made here for a message that arrives while the app is open. */
export interface NotificationData extends LooseRecord {
  id?: MessageId;
  title?: string;
  creationTime?: number;
  body?: string;
  /** Names a localised text that stands in when there is no `body`. */
  body_loc_key?: string;
  body_loc_config?: LooseRecord;
  imageURI?: string;
  cId?: ConversationId;
  et?: string;
  userInfo?: {cId?: ConversationId; eventType?: string; messageId?: MessageId} & LooseRecord;
  messageId?: MessageId;
}

export interface MessengerNotification extends LooseRecord {
  et?: string;
  data?: NotificationData;
}

/** The values of `et` that mark a notification as the messenger's own. */
export const NOTIFICATION_EVENT_TYPES = namesOf(
  'LIVE_CHAT_MOBILE_NOTIFICATION',
  'VIDEO_CALL_MOBILE_NOTIFICATION',
);

/** The values of `eventType` in a notification's `userInfo`. */
export const PUSH_NOTIFICATION_EVENT_TYPES = namesOf('CHAT_MESSAGE', 'VIDEO_CALL_STARTING');

/** Internal events that hand a push to the messenger while it is on screen. */
export const PUSH_EVENT_KEY = 'PUSH_EVENT_KEY';
export const VOIP_PUSH_EVENT_KEY = 'VOIP_PUSH_EVENT_KEY';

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

export interface NotificationText {
  id: string;
  defaultMessage: string;
}

/** Look a key up with `getNotificationText`: keys come from outside. */
export const NOTIFICATION_LOC_KEYS_TO_INTL_OBJECT: Readonly<Record<string, NotificationText>> = {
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

export function getNotificationText(key: string | undefined): NotificationText | undefined {
  return key && Object.hasOwn(NOTIFICATION_LOC_KEYS_TO_INTL_OBJECT, key)
    ? NOTIFICATION_LOC_KEYS_TO_INTL_OBJECT[key]
    : undefined;
}
