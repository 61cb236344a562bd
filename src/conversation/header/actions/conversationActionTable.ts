import {ACTION, type AnalyticsAction} from '../../../core/analytics/actions';
import {EVENT_TYPES, type ExternalEventType} from '../../../core/events/externalEvents';
import {ICON_NAMES} from '../../../ui-foundation/icons/names';

/** What the header of a conversation can offer. The values are the types of the brand's configuration. */
export const CONVERSATION_SCREEN_ACTION_TYPES = {
  DELETE_CONVERSATION: 'DELETE',
  CLOSE_CONVERSATION: 'CLOSE',
  SAVE_TRANSCRIPT: 'SAVE',
  NEW_CONVERSATION: 'NEW_CONVERSATION',
  VIDEO_CALL: 'VIDEO_CALL',
  AUDIO_CALL: 'AUDIO_CALL',
  CHANGE_LOCALE: 'CHANGE_LOCALE',
} as const;

export type ConversationActionType =
  (typeof CONVERSATION_SCREEN_ACTION_TYPES)[keyof typeof CONVERSATION_SCREEN_ACTION_TYPES];

interface ActionEntry {
  icon: string;
  tracked?: AnalyticsAction;
  /** What the host hears of the outcome. */
  successEvent?: ExternalEventType;
  failureEvent?: ExternalEventType;
}

export const conversationActionTable: Readonly<Record<ConversationActionType, ActionEntry>> = {
  DELETE: {
    icon: ICON_NAMES.DELETE,
    tracked: ACTION.CONVERSATION_DELETED,
    successEvent: EVENT_TYPES.CONVERSATION_DELETED,
    failureEvent: EVENT_TYPES.CONVERSATION_DELETE_FAILED,
  },
  CLOSE: {
    icon: ICON_NAMES.CLOSE_CONVERSATION,
    tracked: ACTION.CONVERSATION_CLOSED,
    successEvent: EVENT_TYPES.CONVERSATION_CLOSED,
    failureEvent: EVENT_TYPES.CONVERSATION_CLOSE_FAILED,
  },
  SAVE: {icon: ICON_NAMES.DOWNLOAD, tracked: ACTION.CONVERSATION_EXPORTED},
  NEW_CONVERSATION: {icon: 'chat-trigger-bubble'},
  VIDEO_CALL: {icon: 'video'},
  AUDIO_CALL: {icon: 'phone'},
  CHANGE_LOCALE: {icon: ICON_NAMES.LANGUAGE},
};

export const isConversationAction = (type: string | undefined): type is ConversationActionType =>
  type !== undefined && Object.hasOwn(conversationActionTable, type);
