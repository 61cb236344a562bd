/*
 * Ties each header action of the home screen to its icon, its fallback label, and what is reported
 * and shown when it has run. The action types serve at once as the brand's configured values and
 * as the keys of the table, so a configured string can be looked up directly once the type guard
 * has accepted it. The code that builds the menu reads icons and texts from the table, and the
 * handler that runs an action receives the same table as its reports.
 */
import {ACTION} from '../../core/analytics/actions';
import {EVENT_TYPES} from '../../core/events/externalEvents';
import {changeLocaleLabel} from '../../shell/header/configuredActions';
import type {ActionReports} from '../../shell/header/runAction';
import {ICON_NAMES, type IconName} from '../../ui-foundation/icons/names';
import {defineMessages} from '../../ui-foundation/intl/formatMessage';
import type {MessageDescriptor} from '../../ui-foundation/intl/types';

const messages = defineMessages({
  conversationsClosed: 'All conversations have been closed',
  conversationsDeleted: 'All conversations have been deleted',
  close: 'Close',
  deleteMessage: 'Delete',
  endSession: 'End Session',
});

/** What the home screen's header can offer. The values are the types of the brand's configuration. */
export const ACTION_TYPES = {
  CLOSE_ALL: 'CLOSE_ALL',
  DELETE_ALL: 'DELETE_ALL',
  CLEAR_SESSION: 'CLEAR_SESSION',
  CHANGE_LOCALE: 'CHANGE_LOCALE',
} as const;

/**
 * Taken from the keys, which must stay equal to the values, since configured values are compared
 * with keys.
 */
export type HomeActionType = keyof typeof ACTION_TYPES;

interface ActionEntry extends ActionReports {
  icon: IconName;
  /** Where the brand has none. */
  label: MessageDescriptor;
  /** What the user reads afterwards, unless the brand has a text of its own. */
  successMessage?: MessageDescriptor;
}

/**
 * The Record type makes a new action type a compile error until it has an entry here.
 */
export const homeActionTable: Readonly<Record<HomeActionType, ActionEntry>> = {
  CLOSE_ALL: {
    icon: ICON_NAMES.CLOSE_CONVERSATION,
    label: messages.close,
    tracked: ACTION.CONVERSATIONS_CLOSED,
    successEvent: EVENT_TYPES.ALL_CONVERSATIONS_CLOSED,
    failureEvent: EVENT_TYPES.ALL_CONVERSATIONS_CLOSE_FAILED,
    successMessage: messages.conversationsClosed,
  },
  DELETE_ALL: {
    icon: ICON_NAMES.DELETE,
    label: messages.deleteMessage,
    tracked: ACTION.CONVERSATIONS_DELETED,
    successEvent: EVENT_TYPES.ALL_CONVERSATIONS_DELETED,
    failureEvent: EVENT_TYPES.ALL_CONVERSATIONS_DELETE_FAILED,
    successMessage: messages.conversationsDeleted,
  },
  CLEAR_SESSION: {
    icon: ICON_NAMES.TIMER,
    label: messages.endSession,
    successEvent: EVENT_TYPES.ANONYMOUS_SESSION_CLEARED,
    failureEvent: EVENT_TYPES.ANONYMOUS_SESSION_CLEAR_FAILED,
  },
  CHANGE_LOCALE: {icon: ICON_NAMES.LANGUAGE, label: changeLocaleLabel},
};

/**
 * Only own keys count, so "SAVE" is refused, and so is "toString", which a plain "in" check would
 * accept from the prototype.
 */
export const isHomeAction = (type: string | undefined): type is HomeActionType =>
  type !== undefined && Object.hasOwn(homeActionTable, type);
