// @vitest-environment jsdom
import {renderHook} from '@testing-library/react';
import {Provider} from 'react-redux';
import {afterEach, expect, test, vi} from 'vitest';
import {requestFailure, startWorkers} from '../../../tests/node/workers';
import {conversationLoadWorker} from '../../sync/conversations/loadWorkers';
import {newestMessagesWorker} from '../../sync/conversations/refreshWorker';
import {notificationEventsWorker} from '../../sync/events/orderedRelease';
import {useMessageHistory} from './useMessageHistory';

afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

/**
 * Names the message by its id only, so its content has to be fetched.
 */
const event = {type: 'NEW_MESSAGE', payload: {conversationId: '1', messageId: 'missed'}};

// The last column says whether the page of newest messages is refused too, or just the single
// message.
test.each([
  ['a message', '@chat/NOTIFICATION_EVENTS_RECEIVED', {events: [event]}, false],
  ['the newest page', '@conversation/NEWEST_MESSAGES_LOAD', {conversationId: '1'}, true],
])(
  '%s that the server has refused for minutes comes when the conversation is opened the next time',
  async (_, type, payload, isPageRefused) => {
    vi.useFakeTimers();
    vi.spyOn(console, 'warn').mockImplementation(() => {});
    const [known, missed] = ['known', 'missed'].map((id, index) => ({
      id,
      creationTime: index + 1,
      messagePayload: {text: id},
    }));
    let isRefusing = true;
    // The single message is refused to the end of the test, so "missed" can only come with a page.
    const refuse = () => Promise.reject(requestFailure('', 403));
    const {store, dispatch, messages, requests, state} = startWorkers(
      [notificationEventsWorker, newestMessagesWorker, conversationLoadWorker],
      {
        '/livechat/conversation/fetchMessage': refuse,
        '/livechat/conversation/fetchMessages': () =>
          isRefusing && isPageRefused ? refuse() : {results: isRefusing ? [known] : [known, missed]},
        '/livechat/conversation/chatUsers': () => [],
      },
    );
    // One visit: opens the hook with the messages the store has now, waits ten minutes so that
    // repeated tries can run out, leaves, and returns how many requests that took.
    const visit = async () => {
      const before = requests.length;
      const {messages} = state().chatConversations.conversationParts['1'];
      const {unmount} = renderHook(
        () => useMessageHistory({conversationId: '1', messages, shouldLoadMessages: true}),
        {wrapper: ({children}) => <Provider store={store}>{children}</Provider>},
      );
      await vi.advanceTimersByTimeAsync(600_000);
      unmount();
      return requests.length - before;
    };
    // Marks the list as loaded. The hook then asks for the newest messages only if the list lacks
    // them, not for a first page.
    dispatch('@conversation/CONVERSATION_LOADED', {
      conversationId: '1',
      conversationMessagesResponse: {results: [known]},
    });
    dispatch(type, payload);
    await vi.advanceTimersByTimeAsync(600_000);

    // A visit during the refusal gives up after eight requests, and must leave the list marked as
    // lacking its newest messages for the next one.
    if (isPageRefused) expect(await visit()).toBe(8);
    isRefusing = false;
    expect(messages()).toHaveLength(1);
    expect(await visit()).toBe(1);
    expect(messages().map(({id}) => id)).toEqual(['known', 'missed']);
    // Nothing is lacking any more, so opening the conversation again costs no request.
    expect(await visit()).toBe(0);
  },
);
