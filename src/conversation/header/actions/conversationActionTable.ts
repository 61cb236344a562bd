/*
 * Describes the actions that a conversation's header knows, keyed by the type that stands in the
 * brand's configuration. Each row gives an icon, a fallback label and, for some, what to report
 * when the action is run. The type union is derived from the constants, the table must cover that
 * union, and the guard at the end checks configured strings against the table.
 */
import {ACTION} from '../../../core/analytics/actions';
import {EVENT_TYPES} from '../../../core/events/externalEvents';
import {changeLocaleLabel} from '../../../shell/header/configuredActions';
import type {ActionReports} from '../../../shell/header/runAction';
import {A11Y_MESSAGES} from '../../../ui-foundation/a11y/messages';
import {ICON_NAMES, type IconName} from '../../../ui-foundation/icons/names';
import {defineMessages} from '../../../ui-foundation/intl/formatMessage';
import type {MessageDescriptor} from '../../../ui-foundation/intl/types';

const messages = defineMessages({close: 'Close', deleteMessage: 'Delete', video: 'Video', audio: 'Audio'});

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

/**
 * Built from the values, not the keys: 'DELETE' belongs to it, 'DELETE_CONVERSATION' does not.
 */
export type ConversationActionType =
  (typeof CONVERSATION_SCREEN_ACTION_TYPES)[keyof typeof CONVERSATION_SCREEN_ACTION_TYPES];

interface ActionEntry extends ActionReports {
  icon: IconName;
  /** Where the brand has none. */
  label: MessageDescriptor;
}

/**
 * The Record type demands a row for each action type, so a value added to the constants above does
 * not compile until it has an icon and a label here.
 */
export const conversationActionTable: Readonly<Record<ConversationActionType, ActionEntry>> = {
  DELETE: {
    icon: ICON_NAMES.DELETE,
    label: messages.deleteMessage,
    tracked: ACTION.CONVERSATION_DELETED,
    successEvent: EVENT_TYPES.CONVERSATION_DELETED,
    failureEvent: EVENT_TYPES.CONVERSATION_DELETE_FAILED,
  },
  CLOSE: {
    icon: ICON_NAMES.CLOSE_CONVERSATION,
    label: messages.close,
    tracked: ACTION.CONVERSATION_CLOSED,
    successEvent: EVENT_TYPES.CONVERSATION_CLOSED,
    failureEvent: EVENT_TYPES.CONVERSATION_CLOSE_FAILED,
  },
  SAVE: {
    icon: ICON_NAMES.DOWNLOAD,
    label: A11Y_MESSAGES.a11y_download,
    tracked: ACTION.CONVERSATION_EXPORTED,
  },
  NEW_CONVERSATION: {icon: 'chat-trigger-bubble', label: A11Y_MESSAGES.a11y_liveChat},
  VIDEO_CALL: {icon: 'video', label: messages.video},
  AUDIO_CALL: {icon: 'phone', label: messages.audio},
  CHANGE_LOCALE: {icon: ICON_NAMES.LANGUAGE, label: changeLocaleLabel},
};

/**
 * Looks at own keys alone, so that an inherited name such as 'toString' is not taken for an
 * action. An action without a type gives false.
 */
export const isConversationAction = (type: string | undefined): type is ConversationActionType =>
  type !== undefined && Object.hasOwn(conversationActionTable, type);
