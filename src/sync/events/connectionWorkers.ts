import {buffers, type EventChannel, eventChannel, type Task} from 'redux-saga';
import {all, call, cancel, delay, fork, put, race, select, take, takeLatest} from 'redux-saga/effects';
import {CustomizationConfig} from '../../core/customisation/customizationConfig';
import type {StoreAction} from '../../core/records';
import {whenIdle} from '../../platform/device/idle';
import type {ActionOf} from '../../state/actions/payloads';
import {STORE_ACTION_TYPES, CHAT_ACTION_TYPES as TYPES} from '../../state/actions/types';
import {getNumberOfOpenConversationFromState} from '../../state/conversations/chatConversationSelectors';
import {CLOSE_INBOX_AFTER, POLL_SLOWLY_AFTER, POLL_SLOWLY_FOR} from '../durations';
import {AppActivityTracker} from '../polling/activityTracker';
import {createPollCursor} from '../polling/cursor';
import {type PollListener, startNotificationPoller} from '../polling/poller';
import {getRTDClient} from '../realtime/rtdClient';
import {type InboxFailure, subscribeToRTDClient} from '../realtime/subscribe';
import {untilLineIsBack} from '../tryAgain';
import {guarded} from '../workers';
import {chatConnectionActions} from './chatConnectionActions';
import {getIsDeviceOnline} from './connectionStatus';
import {NotificationEventRegistry} from './notificationEventRegistry';
import {getNotificationEventFromPusherEvent, type NotificationEvent, type PusherEvent} from './pusherEvent';

type Item = StoreAction | NotificationEvent;
/** What nobody takes any more, since its session has ended, is never read, and doesn't count as known. */
type HandOver = (read: () => Item[]) => void;
/** Starts a source of server events and gives the function that ends it. */
type Source = (handOver: HandOver) => () => unknown;

/** The inbox and the poll bring the same events, and either can be the first. The next session gets none of them again. */
function read(event: PusherEvent): Item[] {
  const registry = NotificationEventRegistry.getInstance();
  if (registry.has(event.id)) return [];
  const notificationEvent = getNotificationEventFromPusherEvent(event);
  if (!notificationEvent) return [];
  if (event.id !== undefined) registry.addEvent(event.id);
  return [notificationEvent];
}

const pollListener =
  (handOver: HandOver): PollListener =>
  (error, events) =>
    handOver(() => [chatConnectionActions.setConnectionStatus(!error), ...events.flatMap(read)]);

/** Runs a source for as long as this worker lives. */
function* listen(start: Source, handle: (items: Item[]) => Generator) {
  // The first screen comes before what may change it.
  yield call(whenIdle);
  const channel: EventChannel<() => Item[]> = eventChannel(
    start as (emit: HandOver) => () => void,
    buffers.expanding(),
  );
  try {
    while (true) {
      const readItems: () => Item[] = yield take(channel);
      yield call(guarded(handle), readItems());
    }
  } finally {
    channel.close();
  }
}

const isStatus = (item: Item) => item.type === TYPES.CONNECTION_STATUS;
const isPollerStart = (item: Item) => item.type === TYPES.INIT_POLLER_CONNECTION;

/** What comes together stays together: one action for all new events of a poll. */
function* batchHandler(items: Item[]) {
  for (const status of items.filter(isStatus)) yield put(status);
  const events = items.filter(item => !isStatus(item));
  if (events.length > 0) yield put({type: TYPES.NOTIFICATION_EVENTS_RECEIVED, payload: {events}});
}

/** Ends once the app has been in the background for that long. */
function* untilAwayFor(time: number) {
  let isBack: unknown = true;
  while (isBack) {
    yield take(TYPES.APP_DEACTIVATED);
    [isBack] = yield race([take(TYPES.APP_ACTIVATED), delay(time)]);
  }
}

function* trackActivity(tracker: AppActivityTracker) {
  while (true) {
    const {type}: StoreAction = yield take([TYPES.APP_ACTIVATED, TYPES.APP_DEACTIVATED]);
    tracker.setAppActive(type === TYPES.APP_ACTIVATED);
  }
}

/** Inbox and poller side by side. */
function* realtimeConnectionWorker() {
  const tracker = new AppActivityTracker();
  const {getLastActiveTimeDifference} = tracker;
  // Before the list of conversations is asked for, so that nothing falls between that and the first poll.
  const cursor = createPollCursor();

  const inbox: Source = handOver =>
    subscribeToRTDClient(event => {
      if (event) handOver(() => read(event));
    });
  const poll =
    (enableBackOff: boolean): Source =>
    handOver =>
      startNotificationPoller(pollListener(handOver), {cursor, enableBackOff, getLastActiveTimeDifference});

  function* pollWorker() {
    while (true) {
      yield race([call(listen, poll(false), batchHandler), call(untilAwayFor, POLL_SLOWLY_AFTER)]);
      const [, , isBack]: unknown[] = yield race([
        call(listen, poll(true), batchHandler),
        delay(POLL_SLOWLY_FOR),
        take(TYPES.APP_ACTIVATED),
      ]);
      if (!isBack) yield take(TYPES.APP_ACTIVATED);
    }
  }

  yield fork(trackActivity, tracker);
  // A new start ends what the one before has opened.
  yield takeLatest(TYPES.CONNECTION_INIT, function* () {
    yield all([
      race([call(listen, inbox, batchHandler), call(untilAwayFor, CLOSE_INBOX_AFTER)]),
      call(pollWorker),
    ]);
  });
}

/** The poller starts only when conversations are open, or when the inbox has failed them. */
function* delayedPollerConnectionWorker() {
  const registry = NotificationEventRegistry.getInstance();
  const cursor = createPollCursor();

  const inbox: Source = handOver =>
    subscribeToRTDClient((event, failure?: InboxFailure) => {
      if (event) handOver(() => read(event));
      else if (failure?.shouldInitPoller) handOver(() => [chatConnectionActions.initPollerConnection()]);
    });
  const poll: Source = handOver =>
    startNotificationPoller(pollListener(handOver), {cursor, getLastActiveTimeDifference: () => 0});

  function* handleItems(items: Item[]) {
    yield call(
      batchHandler,
      items.filter(item => !isPollerStart(item)),
    );
    if (!items.some(isPollerStart)) return;
    const isOnline: boolean = yield select(getIsDeviceOnline);
    const openConversations: number = yield select(getNumberOfOpenConversationFromState);
    if (isOnline && openConversations > 0) yield put(chatConnectionActions.initPollerConnection());
  }

  yield takeLatest(TYPES.CONNECTION_INIT, function* () {
    yield race([call(listen, inbox, handleItems), take(TYPES.APP_DEACTIVATED)]);
  });

  yield take(TYPES.INIT_POLLER_CONNECTION);
  while (true) {
    registry.updatePollingStatus(true);
    try {
      yield race([call(listen, poll, handleItems), take(TYPES.APP_DEACTIVATED)]);
    } finally {
      registry.updatePollingStatus(false);
    }
  }
}

/** Where a poll gets through, the inbox does not wait for its next try. */
export function* inboxReconnectWorker() {
  while (true) {
    yield* untilLineIsBack();
    getRTDClient()?.reconnectNow();
  }
}

export function* sessionConnectionWorker() {
  while (true) {
    const {payload}: ActionOf<'@@init'> = yield take(STORE_ACTION_TYPES.INIT_STORE);
    const isPollerDelayed = CustomizationConfig.getDelayInitializePoller(
      payload.applicationConfig?.otherConfigs,
    );
    const connectionStrategyWorker = isPollerDelayed
      ? delayedPollerConnectionWorker
      : realtimeConnectionWorker;
    const connection: Task = yield fork(guarded(connectionStrategyWorker));
    yield take(TYPES.SESSION_EXPIRED);
    yield cancel(connection);
  }
}
