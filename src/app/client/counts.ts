/*
 * Answers the host's questions about open conversations, unread messages and the state of the
 * user's session. Unread messages are counted at once from the store; the other two answers may
 * wait for the server. Those two remember the session in which they were asked and are dropped if
 * it is over by the time they are ready.
 */
import {chatSession} from '../../core/chatSession';
import {InternalEventEmitter} from '../../core/events/internalEvents';
import {fetchNoOfOpenConversations} from '../../core/rest/queries';
import {getAuthSessionPayload} from '../../core/rest/sessionStatus';
import {to} from '../../core/utils/to';
import {
  areConversationsKnown,
  getNumberOfOpenConversationFromState,
} from '../../state/conversations/chatConversationSelectors';
import {getConversations, getTotalUnreadCount} from '../../state/conversations/selectors';
import {HandshakeDetails} from '../../state/handshakeDetails';
import {conversationService} from '../../sync/conversations/conversationService';
import type {UnreadMessagesCount} from '../../sync/currentClient';
import {
  getUnreadMessagesCountFailurePayload,
  getUnreadMessagesCountSuccessPayload,
} from '../../sync/unread/unreadCountWorker';
import {emitMessengerEvents} from './hostReports';
import type {MessengerClient} from './MessengerClient';

async function countOpenConversations({store}: MessengerClient): Promise<number> {
  if (!store) return 0;
  const state = store.getState();
  // The server is asked only as long as the store doesn't know the conversations yet.
  return areConversationsKnown(state)
    ? getNumberOfOpenConversationFromState(state)
    : fetchNoOfOpenConversations();
}

/** The answer goes to the host's handler. */
export async function getNumberOfOpenConversations(client: MessengerClient): Promise<void> {
  // Taken before the wait: read afterwards, it could be a newer session, and the check below would
  // let an answer about the former one through.
  const session = chatSession.get();
  // `to` gives an error beside the value instead of throwing it, so a failed count reaches the
  // handler as 0.
  const [count = 0] = await to(countOpenConversations(client));
  if (!session.isOver) client.openConversationsCountHandler?.(count);
}

export function getUnreadMessagesCount(client: MessengerClient): number | UnreadMessagesCount {
  const {_didTakeOff, isBootFailed, store, unreadMessagesCountHandler} = client;
  if (!_didTakeOff || isBootFailed || !store) {
    // The handler and the caller get the same failure object, so a caller must tell it from a
    // number.
    const failure = getUnreadMessagesCountFailurePayload({error: new Error('Messenger is not initialised.')});
    unreadMessagesCountHandler?.(failure);
    return failure;
  }
  const unreadMessagesCount = getTotalUnreadCount(getConversations(store.getState().chatConversations));
  unreadMessagesCountHandler?.(getUnreadMessagesCountSuccessPayload({unreadMessagesCount}));
  return unreadMessagesCount;
}

/** Settles once the session that the client begins is there, or has failed. */
async function untilBooted({phase}: MessengerClient): Promise<void> {
  // In another phase the event may have passed already, and waiting for it might never end.
  if (phase !== 'starting') return;
  const events = InternalEventEmitter.getInstance();
  await new Promise<void>(resolve => {
    const finish = () => {
      // Both listeners go, whichever event came, or the other one would stay registered after each
      // call.
      events.off('BOOT_COMPLETE', finish);
      events.off('BOOT_FAILED', finish);
      resolve();
    };
    events.on('BOOT_COMPLETE', finish);
    events.on('BOOT_FAILED', finish);
  });
}

/** The answer is the event `AUTH_SESSION_STATUS`. An app that hears of no valid session may sign its user out. */
export async function getAuthSessionStatus(client: MessengerClient): Promise<void> {
  const session = chatSession.get();
  await untilBooted(client);
  // Read after the wait, since a boot under way may only then have brought the handshake details.
  const token = HandshakeDetails.getChatSessionToken(client.handshakeDetails) ?? '';
  const [timeToExpire = 0] = await to(conversationService.isSessionActive(token));
  if (session.isOver) return;
  emitMessengerEvents('AUTH_SESSION_STATUS', getAuthSessionPayload(timeToExpire));
}
