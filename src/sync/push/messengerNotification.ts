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
