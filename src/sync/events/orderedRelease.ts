/*
 * Turns batches of notification events into actions for the store. Messages and typing events take
 * a slot in a queue on arrival, fetch what they need side by side, and go on when the queue
 * releases them; typing then passes through a channel to its own worker. What fails goes into a
 * second channel and is tried again without a slot. Queue, channels and drawing state belong to
 * one run of the main worker, so a cancelled run takes them with it.
 */
import {buffers, type Channel, channel} from 'redux-saga';
import {all, call, fork, put, select} from 'redux-saga/effects';
import {logError} from '../../core/crash/crashReporting';
import type {ChatMessage, ConversationId, LooseRecord, UserId} from '../../core/records';
import {isPassingFailure} from '../../core/rest/requestError';
import {serverClock} from '../../core/rest/serverClock';
import {whenIdle} from '../../platform/device/idle';
import {CHAT_ACTION_TYPES} from '../../state/actions/types';
import {getAlternateUserIds} from '../../state/conversations/messageList';
import {
  areConversationMessageItemsLoaded,
  getConversationMessageItem,
} from '../../state/conversations/messagesReducer';
import {getConversationMessagesById} from '../../state/conversations/selectors';
import {isEventTypeOfMessage} from '../../state/messages/predicates';
import type {RootState} from '../../state/rootState';
import {conversationActions} from '../conversations/actionCreators';
import {
  enableToggleCall,
  fetchConversationMessage,
  sendCustomExternalEvent,
  updateConversation,
  updateConversationMessage,
} from '../conversations/serverUpdates';
import {mayStillCome, tryTogether} from '../tryAgain';
import {resolveExistingUsers, resolveNewUsers} from '../users/resolveUsers';
import {guarded, onEvery} from '../workers';
import {assignmentEventsHandler} from './assignmentEvents';
import {incomingTypingWorker, type TypingEvent} from './incomingTyping';
import {OrderedQueue, type Slot} from './orderedQueue';
import {INBOX_EVENT_TYPES, type InboxEventType, type NotificationEvent} from './pusherEvent';

const {NEW_MESSAGE, MESSAGE_UPDATED, CHAT_USER_START_TYPING, CHAT_USER_STOP_TYPING} = INBOX_EVENT_TYPES;
/**
 * Decides in `handleEvents` which events take a slot in the queue.
 */
const ORDERED_TYPES: string[] = [NEW_MESSAGE, CHAT_USER_START_TYPING, CHAT_USER_STOP_TYPING];

interface OrderedPayload extends LooseRecord {
  conversationId?: ConversationId;
  messageId?: string;
  chatMessage?: ChatMessage;
  sender?: UserId;
  actionTime?: number;
}
type OrderedEvent = NotificationEvent<OrderedPayload>;
type MessageSlot = Slot<OrderedEvent, ChatMessage>;

type UnorderedHandler = (event: NotificationEvent) => Generator;

/** The first line is released in order; the others have workers of their own, which may stand in other folders. */
type HandledOtherwise =
  | ('NEW_MESSAGE' | 'CHAT_USER_START_TYPING' | 'CHAT_USER_STOP_TYPING')
  | (
      | 'UI_CONTROL'
      | 'LOCK_CONVERSATIONS'
      | 'UNLOCK_CONVERSATIONS'
      | 'USER_SESSION_EXPIRED'
      | 'CO_BROWSE_STATUS'
    )
  | ('VIDEO_CALL_STARTING' | 'VIDEO_CALL_ENDED' | 'VIDEO_CALL_OFFER_ACCEPTED' | 'VIDEO_CALL_DECLINED');

/**
 * The `satisfies` clause makes the compiler ask for a handler for each inbox type that is not
 * listed as handled otherwise, so a new type has to be entered in one of the two places.
 */
const unorderedHandlers: Record<string, UnorderedHandler> = {
  [INBOX_EVENT_TYPES.EXTERNAL_EVENT]: sendCustomExternalEvent,
  [INBOX_EVENT_TYPES.MESSAGE_UPDATED]: updateConversationMessage,
  [INBOX_EVENT_TYPES.CHAT_USER_UPDATED]: ({payload: {chatUserId, conversationId}}) =>
    resolveExistingUsers({sender: chatUserId, conversationId} as {sender: UserId}),
  [INBOX_EVENT_TYPES.CONVERSATION_UPDATED]: updateConversation,
  [INBOX_EVENT_TYPES.CALL_TOGGLE]: enableToggleCall,
} satisfies Record<Exclude<InboxEventType, HandledOtherwise>, UnorderedHandler>;

/** A place whose message could not be had was kept for the order alone. */
function* putNewConversationMessage({data: message}: Pick<MessageSlot, 'data'>) {
  if (!message) return;
  // Called and not forked, so the handler has returned before the message itself is put.
  if (isEventTypeOfMessage(message)) yield call(assignmentEventsHandler, message);
  const {usersMap}: RootState = yield select();
  yield put(conversationActions.receiveMessage(message, getAlternateUserIds(usersMap, message.sender ?? '')));
}

const updateTypingStatus = (isTyping: boolean) =>
  function* (events: OrderedEvent[], typing: Channel<TypingEvent>) {
    const {usersMap}: RootState = yield select();
    for (const {payload} of events) {
      // A sign without a time counts as made now, and so gets the full time of an indicator.
      const {conversationId, sender = '', actionTime = serverClock.now()} = payload;
      const [userId] = getAlternateUserIds(usersMap, sender);
      // Without a known id or a conversation there is no key to track the sign by, so it is left
      // out.
      if (userId && conversationId) yield put(typing, {isTyping, conversationId, userId, actionTime});
    }
  };
const updateChatUsersStartTypingStatus = updateTypingStatus(true);
const updateChatUsersStopTypingStatus = updateTypingStatus(false);

/** Messages first, then who started typing, then who stopped. */
function* consumeOrderedNotificationEvents(slots: MessageSlot[], typing: Channel<TypingEvent>) {
  const ofType = (wanted: string) => slots.map(({event}) => event).filter(({type}) => type === wanted);
  // The forks start in slot order and are attached, so this generator does not end before they do.
  for (const slot of slots) yield fork(guarded(putNewConversationMessage), slot);
  yield call(updateChatUsersStartTypingStatus, ofType(CHAT_USER_START_TYPING), typing);
  yield call(updateChatUsersStopTypingStatus, ofType(CHAT_USER_STOP_TYPING), typing);
}

function* fetchWhatIsMissing(event: OrderedEvent) {
  if (event.type === NEW_MESSAGE) {
    const message: ChatMessage | undefined = yield call(fetchConversationMessage, event);
    return message;
  }
  const {conversationId, sender} = event.payload;
  // The user is looked up before the slot is released, so that the indicator can find its sender.
  // A stop needs no lookup.
  if (event.type === CHAT_USER_START_TYPING) yield call(resolveNewUsers, {conversationId, sender});
  return undefined;
}

/** The conversation of the message that an event is about. */
const whereMessageIs = ({type, payload}: NotificationEvent) =>
  type === NEW_MESSAGE || type === MESSAGE_UPDATED ? (payload as OrderedPayload).conversationId : undefined;

/** A message that the server refuses to give alone comes with its conversation. */
function* loadInstead(conversationId: ConversationId) {
  yield put(conversationActions.fetchAllConversations(true));
  const {chatConversations}: RootState = yield select();
  // A conversation whose messages are not loaded yet gets only the request for the list.
  if (areConversationMessageItemsLoaded(getConversationMessagesById(chatConversations, conversationId))) {
    yield put(conversationActions.fetchNewestMessages(conversationId));
  }
}

/**
 * Messages and typing events reach the screens in the order in which the server sent them, however long each takes to
 * fetch. All other events follow once the messages of their batch are there.
 */
export function* notificationEventsWorker() {
  const queue = new OrderedQueue<OrderedEvent, ChatMessage>();
  const typing = channel<TypingEvent>();
  yield fork(incomingTypingWorker, typing);

  // An event asks for its conversation once, however often it is tried again. Held weakly, so that
  // finished events can be freed.
  const refused = new WeakSet<NotificationEvent>();
  // The buffer grows as needed, so no failed event is lost while earlier ones are being tried.
  const missed = channel<NotificationEvent>(buffers.expanding());
  yield fork(tryTogether<NotificationEvent>, missed, function* (events, failed) {
    // A further failure goes into the `failed` channel given here and not back into `missed`.
    yield all(events.map(event => call(guarded(handleLateEvent), event, failed)));
  });

  /** An event whose message is lost on the way holds back nobody, and is handled again once the server answers. */
  function* attempt<Event extends NotificationEvent>(
    step: (event: Event) => Generator,
    event: Event,
    failed = missed,
  ) {
    // A failure ends as `undefined` and never throws to the caller, which can therefore release
    // the slot in either case.
    try {
      const result: unknown = yield call(step, event);
      return result;
    } catch (error) {
      logError(error);
      const mayCome = mayStillCome(error, event);
      const conversationId = whereMessageIs(event);
      // Only for events about a message, only for a refusal and not for a passing failure, and
      // only the first time.
      if (conversationId && !isPassingFailure(error) && !refused.has(event)) {
        refused.add(event);
        yield call(loadInstead, conversationId);
      }
      // Either the event gets another try, or its conversation is told that newest messages were
      // missed. Other events that can no longer come end here.
      if (mayCome) yield put(failed, event);
      else if (conversationId) yield put(conversationActions.missNewestMessages(conversationId));
      return undefined;
    }
  }

  /** While the screens show a message, those that come gather, and are drawn together. */
  let showing: Promise<void> | undefined;
  function* untilDrawn() {
    // With no drawing under way this goes on at once. Otherwise all who wait wake together:
    // `showing` is already cleared by then, the first of them starts the next drawing, and the
    // others leave it as it is and are shown in the same go.
    yield showing;
    showing ??= whenIdle().then(() => {
      showing = undefined;
    });
  }

  function* resolveOrderedNotificationEvent(slot: MessageSlot) {
    const message: ChatMessage | undefined = yield call(attempt, fetchWhatIsMissing, slot.event);
    if (message) yield* untilDrawn();
    // Runs without a message too: a slot that is never resolved would hold back all behind it. The
    // call can release several slots or none.
    yield call(consumeOrderedNotificationEvents, queue.resolve(slot, message), typing);
  }

  function* handleOrderedNotificationReceiveEvent(events: OrderedEvent[]) {
    // All slots are taken before the first fetch begins, so the order of arrival is fixed whatever
    // answers first.
    const slots = events.map(event => queue.append(event));
    yield all(slots.map(slot => call(guarded(resolveOrderedNotificationEvent), slot)));
  }

  function* handleUnorderedNotificationEvents(events: NotificationEvent[], failed = missed) {
    // Types without a handler here are passed over, as other workers read the same batches.
    // `hasOwn` keeps a type that is named like an inherited property from finding a function.
    const known = events.filter(({type}) => Object.hasOwn(unorderedHandlers, type));
    yield all(known.map(event => call(attempt, unorderedHandlers[event.type], event, failed)));
  }

  /** It has lost its place in the order, and holds back nobody. */
  function* handleLateEvent(event: NotificationEvent, failed: Channel<NotificationEvent>) {
    if (event.type === NEW_MESSAGE) {
      const {conversationId, messageId} = event.payload as OrderedPayload;
      // Read anew at each try, because the message can have reached the store since the last one.
      // In that case no fetch is made.
      const {chatConversations}: RootState = yield select();
      const messages = getConversationMessagesById(chatConversations, conversationId);
      // It can have come with its page, and is still to be counted.
      const data: ChatMessage | undefined =
        getConversationMessageItem(messages, messageId) ??
        (yield call(attempt, fetchConversationMessage, event, failed));
      if (data) yield* untilDrawn();
      yield call(putNewConversationMessage, {data});
    } else yield call(handleUnorderedNotificationEvents, [event], failed);
  }

  function* handleEvents(events: NotificationEvent[]) {
    const isOrdered = ({type}: NotificationEvent) => ORDERED_TYPES.includes(type);
    // Waits until each ordered event of the batch has been fetched or has failed, before the
    // others are touched.
    yield call(handleOrderedNotificationReceiveEvent, events.filter(isOrdered));
    // The rest can be about a message that still waits to be shown.
    yield showing;
    yield call(
      handleUnorderedNotificationEvents,
      events.filter(event => !isOrdered(event)),
    );
  }

  // All batches share the queue above, so the order also holds from one batch to the next.
  yield onEvery<{events: NotificationEvent[]}>(
    CHAT_ACTION_TYPES.NOTIFICATION_EVENTS_RECEIVED,
    ({payload: {events}}) => handleEvents(events),
  );
}
