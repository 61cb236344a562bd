// @vitest-environment jsdom
import {act, cleanup, render} from '@testing-library/react';
import {Provider} from 'react-redux';
import {combineReducers, createStore} from 'redux';
import {afterEach, beforeEach, expect, test, vi} from 'vitest';
import {ACTION} from '../core/analytics/actions';
import {externalEventsTracker} from '../core/analytics/externalEventsTracker';
import {InternalEventEmitter} from '../core/events/internalEvents';
import {restClient} from '../core/rest/restClient';
import type {ChatSettings} from '../core/types';
import {whenIdle} from '../platform/device/idle';
import {chatReducer} from '../state/chat/chatReducer';
import {type CurrentClient, setCurrentClient} from '../sync/currentClient';
import {AppContext} from '../ui-foundation/contexts/AppContext';
import {ApplicationConfigContext} from '../ui-foundation/contexts/ApplicationConfigContext';
import {AnalyticsEventProvider} from './AnalyticsEventProvider';
import {useGlobalAnalytics, useTrackAnalyticsEvent} from './contexts/globalAnalytics';

/**
 * Shared by all tests, so its recorded calls are cleared after each one.
 */
const hostTracker = {trackEvent: vi.fn(), trackScreen: vi.fn()};
/**
 * Keeps the server's tracker off the network and records what it would have sent.
 */
const post = vi.spyOn(restClient, 'post').mockResolvedValue({} as never);
/**
 * Takes the same way as a host that swaps its tracker while the messenger is open.
 */
const emitTracker = (tracker: object) =>
  act(() => InternalEventEmitter.getInstance().emit('ON_CHANGE_EXTERNAL_ANALYTICS_TRACKER', tracker));

let store: ReturnType<typeof createTestStore>;
/**
 * Screen fills these while it is drawn, which lets a test report events from outside React.
 */
let analytics: ReturnType<typeof useGlobalAnalytics>;
let track: ReturnType<typeof useTrackAnalyticsEvent>;

const createTestStore = () => createStore(combineReducers({chat: chatReducer}));
/**
 * Writes straight to the store, as no provider is mounted yet. The _eventType is needed: without
 * it the event would be taken off the queue and reach no tracker.
 */
const enqueue = (label: string) =>
  store.dispatch({
    type: '@analyticsEvents/ENQUEUE_ANALYTICS_EVENT',
    payload: {_eventType: 'EVENT', action: ACTION.BUTTON_CLICKED, label},
  } as never);

function Screen() {
  analytics = useGlobalAnalytics();
  track = useTrackAnalyticsEvent();
  return null;
}

const showMessenger = async (settings: ChatSettings = {}, isServerTracking = false) => {
  const externalEventsTrackerInUse = externalEventsTracker.getTracker(hostTracker);
  // Has to come before the wait below, because the provider reads the settings and the host's
  // tracker from the current client when it sets up its trackers.
  setCurrentClient({
    chatClientSettings: settings,
    externalEventsTracker: externalEventsTrackerInUse,
  } as unknown as CurrentClient);
  const view = render(
    <Provider store={store}>
      <ApplicationConfigContext value={{otherConfigs: {settings: {analyticsEnabled: isServerTracking}}}}>
        <AppContext value={() => ({device: 'Phone', timeZone: 'Europe/Oslo'})}>
          <AnalyticsEventProvider getCurrentScene={() => 'Home-1'}>
            <Screen />
          </AnalyticsEventProvider>
        </AppContext>
      </ApplicationConfigContext>
    </Provider>,
  );
  // The trackers are set up once the device is idle; before that, events stay in the queue.
  await act(whenIdle);
  return view;
};

beforeEach(() => {
  store = createTestStore();
});

afterEach(() => {
  // Goes first, since unmounting can still deliver events: their calls must be recorded before the
  // mocks are cleared, or they would count in the next test.
  cleanup();
  vi.clearAllMocks();
  setCurrentClient(undefined);
});

test('what was queued before the messenger was shown is delivered in order', async () => {
  // A hundred is well above the 50 nested updates at which React gives up, so delivering one event
  // per drawing would not pass.
  const labels = Array.from({length: 100}, (_, index) => String(index));
  labels.forEach(enqueue);
  await showMessenger();
  expect(hostTracker.trackEvent.mock.calls.map(([event]) => event.eventId)).toEqual(labels);
  expect(store.getState().chat.analyticsEvents).toEqual([]);
});

// Both trackers get the same event and shape it differently. The host keeps the action as
// eventType and finds the details under additional, joined by the conversation's id. For the
// server the details are spread over the body, so there eventType is 'own'.
test('the host receives ids and the conversation, the server labels and the details on top', async () => {
  await showMessenger({}, true);
  act(() => {
    analytics.trackEvent?.({
      action: ACTION.KB_ARTICLE_CLICKED,
      label: 'Help',
      conversationId: 'c1',
      additional: {eventType: 'own', folder: 7},
    });
    analytics.trackScreen?.('Home');
  });
  expect(hostTracker.trackEvent).toHaveBeenCalledWith({
    eventId: 'Help',
    eventType: 'KB_ARTICLE_CLICKED',
    additional: {eventType: 'own', folder: 7, conversationId: 'c1'},
  });
  expect(hostTracker.trackScreen).toHaveBeenCalledWith('Home');
  // Comparing the whole list of calls also shows that the screen was not posted to the server.
  expect(post.mock.calls).toEqual([
    [
      '/livechat/prompt/browse/event',
      {
        conversationId: 'c1',
        device: 'Phone',
        timeZone: 'Europe/Oslo',
        eventType: 'own',
        eventId: 'Help',
        sourceType: 'LIVE_CHAT',
        folder: 7,
      },
    ],
  ]);
});

test('a tracker that fails does not hold up the queue, and one that is removed hears nothing more', async () => {
  hostTracker.trackEvent.mockImplementationOnce(() => {
    throw new Error('host');
  });
  await showMessenger();
  act(() => track({action: ACTION.BUTTON_CLICKED}));
  act(() => track({action: ACTION.BUTTON_CLICKED}));
  // Two calls for two events: the one that failed was taken off the queue all the same, as a retry
  // would have made a third call.
  expect(hostTracker.trackEvent).toHaveBeenCalledTimes(2);
  // An empty object counts as no tracker.
  emitTracker({});
  act(() => track({action: ACTION.BUTTON_CLICKED}));
  expect(hostTracker.trackEvent).toHaveBeenCalledTimes(2);
  // With the trackers set up, the queue is emptied even when none of them is there to listen.
  expect(store.getState().chat.analyticsEvents).toEqual([]);
});

test('with analytics switched off nothing is delivered, not even to a tracker that comes later', async () => {
  await showMessenger({disableAnalytics: true}, true);
  // The provider still hears this and stores the tracker, but it never becomes ready, so nothing
  // is handed over.
  emitTracker(externalEventsTracker.getTracker(hostTracker));
  act(() => track({action: ACTION.BUTTON_CLICKED, params: {label: 'a'}}));
  expect(hostTracker.trackEvent).not.toHaveBeenCalled();
  expect(post).not.toHaveBeenCalled();
  // The event waits in the queue instead of being dropped. It also shows what the hook adds: the
  // label out of params, and the scene from getCurrentScene.
  expect(store.getState().chat.analyticsEvents).toMatchObject([{label: 'a', currentScene: 'Home-1'}]);
});

test('what is reported while the messenger closes still reaches the trackers', async () => {
  const {unmount} = await showMessenger();
  // Both steps share one act, so the view may be gone before its effect on the queue has run; the
  // cleanup at unmount then delivers the rest.
  act(() => {
    analytics.trackEvent?.({action: ACTION.CONVERSATION_WINDOW_CLOSED});
    unmount();
  });
  // Exactly once: an event leaves the queue before the next one is looked for, so the effect and
  // the cleanup cannot both deliver it.
  expect(hostTracker.trackEvent).toHaveBeenCalledTimes(1);
});
