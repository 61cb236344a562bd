/*
 * Joins the messenger to the native modules of its host: analytics, log lines and messenger
 * actions go out through hostModules, and a message for a closed messenger becomes a local
 * notification. registerHostHandlers hands these functions to QLRMessengerClient, which refuses
 * them with a line in the log until takeOff has been called, so it has to run after that. The
 * native calls are optional at each step, so a host without a module or method gets nothing and no
 * error is raised.
 */
import {LocalNotificationHandler} from '../../calls/call-kit/LocalNotificationHandler';
import type {HostTracker} from '../../core/analytics/externalEventsTracker';
import type {LogTransport} from '../../core/logger/logger';
import type {LooseRecord} from '../../core/records';
import type {ReInitActionHandler} from '../../core/settingsInUse';
import {hasNoItems} from '../../core/utils/objects';
import {toJson} from '../../core/utils/toJson';
import {hostModules} from '../../platform/host/hostModules';
import {leaveWithCall} from '../../shell/contexts/dismissal';
import {currentClient, type UnreadMessagesCountHandler} from '../../sync/currentClient';
import {ALERT_ACTION_TYPES, showAlert} from '../../ui-foundation/kit/overlays/AlertBox';
import {QLRMessengerClient} from '../client/api';

const sendAction = (name: string, payload?: LooseRecord) =>
  hostModules.QLRMessengerActionsHandler?.handleAction?.(name, payload);

/** The host's own analytics. */
export const analyticsTracker: HostTracker = {
  trackScreen: screen => hostModules.QLRMessengerAnalytics?.trackScreen?.({screen}),
  // The type travels on its own and the other fields as one text: {eventType: 'OPEN', id: 7} calls
  // trackEvent with 'OPEN' and what toJson makes of {id: 7}.
  trackEvent: ({eventType = '', ...event}) =>
    hostModules.QLRMessengerAnalytics?.trackEvent?.(eventType, toJson(event)),
};

/** The host's own log. */
export const logTransport: LogTransport = {
  write: (level, ...items) =>
    hostModules.QLRLoggerTransport?.write?.(
      level,
      items.map(item => (typeof item === 'string' ? item : toJson(item))),
    ),
};

/** A message that arrives while the messenger is closed becomes a notification of the phone. */
function notifyOutside(data: LooseRecord): boolean {
  const {messageId, title, body, description, imageURI, cId} = data;
  const eventType = 'LIVE_CHAT_MOBILE_NOTIFICATION';
  // The type is given twice because readOnAndroid in push.ts falls back to userInfo.eventType when
  // a notification has no et.
  LocalNotificationHandler.handleEvent(eventType, {
    id: messageId,
    title: title as string | undefined,
    description: (body || description) as string | undefined,
    imageURI,
    et: eventType,
    userInfo: {cId, eventType, messageId},
  });
  return true;
}

/** Tells the user to open the chat anew, and closes it when they agree. */
const offerReopening: ReInitActionHandler = (_reason, {intlValues}) => {
  // Without texts there is nothing to show, so no alert appears and the messenger stays open.
  if (hasNoItems(intlValues)) return;
  const {title, description, cancelCta, actionCta} = intlValues;
  showAlert(title, description, [
    {title: cancelCta, type: ALERT_ACTION_TYPES.CANCEL, onPress: () => {}},
    {
      title: actionCta,
      onPress: () => leaveWithCall(currentClient.formatMessage, QLRMessengerClient.closeMessenger),
    },
  ]);
};

/**
 * Only the message of an error crosses to the host: Error('offline') is sent as error: 'offline'.
 * Without an error the key is left out.
 */
const reportUnreadMessages: UnreadMessagesCountHandler = ({error, ...payload}) =>
  sendAction('ON_UPDATE_UNREAD_MESSAGES_COUNT', {...payload, ...(error && {error: error.message})});

export function registerHostHandlers(): void {
  QLRMessengerClient.registerParentNotificationHandler(notifyOutside);
  QLRMessengerClient.registerReInitActionHandler(offerReopening);
  QLRMessengerClient.setMessengerActionHandler(sendAction);
  // The client has one field for this handler, so a later registration takes the place of this
  // one.
  QLRMessengerClient.onUpdateNumberOfOpenConversations(count =>
    sendAction('ON_UPDATE_NO_OF_OPEN_CONVERSATIONS', {count}),
  );
  QLRMessengerClient.registerUnreadMessagesCountHandler(reportUnreadMessages);
}
