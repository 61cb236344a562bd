// @vitest-environment jsdom
import {renderHook} from '@testing-library/react';
import type {ReactNode} from 'react';
import {Provider} from 'react-redux';
import {createStore} from 'redux';
import {afterEach, beforeEach, expect, test, vi} from 'vitest';
import {rootReducer} from '../../../state/rootReducer';
import {type CurrentClient, setCurrentClient} from '../../../sync/currentClient';
import {ApplicationConfigContext} from '../../../ui-foundation/contexts/ApplicationConfigContext';
import {publishReplyPeek} from '../../composer/replyPeek';
import {useTypingEvents} from './useTypingEvents';

// Nothing is really published: the mock records the calls, and `peeks` reads them back.
vi.mock('../../composer/replyPeek', () => ({publishReplyPeek: vi.fn()}));

/**
 * Peeks are switched on, and the single masking rule needs sixteen digits in a row to match.
 */
const applicationConfig = {
  otherConfigs: {userPreferences: {replySneakPeek: true}},
  maskingConfigs: [{id: 'card', regex: '\\d{16}', maskWith: 'X'}],
};
const sendUserTypingEvent = vi.fn();
const peeks = () => vi.mocked(publishReplyPeek).mock.calls.map(([{text}]) => text);

const wrapper = ({children}: {children: ReactNode}) => (
  <Provider store={createStore(rootReducer as never)}>
    <ApplicationConfigContext value={applicationConfig}>{children}</ApplicationConfigContext>
  </Provider>
);
const open = () => renderHook(() => useTypingEvents({conversationId: 'c', sendUserTypingEvent}), {wrapper});

// Fake timers let a test step through the interval between peeks without waiting for it.
beforeEach(() => {
  vi.useFakeTimers();
  setCurrentClient({applicationConfig} as unknown as CurrentClient);
});
// The mocks are shared by the tests, so their recorded calls are cleared for the next one.
afterEach(() => {
  vi.clearAllMocks();
  vi.useRealTimers();
});

test('the agent hears that the user types until they stop or leave, and sees the text once a second', () => {
  const {result, unmount} = open();
  // Three changes without any time between them give three typing events but start only one timer.
  for (const text of ['H', 'He', 'Hel']) result.current(text);
  expect(sendUserTypingEvent.mock.calls).toEqual([
    [true, 'c'],
    [true, 'c'],
    [true, 'c'],
  ]);
  expect(peeks()).toEqual([]);
  // The timer was started by 'H', yet 'Hel' is published, because the text is read when the timer
  // fires.
  vi.advanceTimersByTime(1000);
  result.current(' Hello ');
  vi.advanceTimersByTime(5000);
  expect(peeks()).toEqual(['Hel', 'Hello']);

  // Emptying the input cancels the timer that 'Hello!' has started, so that text does not appear
  // among the peeks and an empty one follows at once.
  result.current('Hello!');
  result.current('');
  vi.advanceTimersByTime(5000);
  expect(sendUserTypingEvent).toHaveBeenLastCalledWith(false, 'c');
  expect(peeks()).toEqual(['Hel', 'Hello', '']);
  // Leaving does the same for 'B': its timer is cancelled, and the last peek is empty.
  result.current('B');
  unmount();
  expect(sendUserTypingEvent).toHaveBeenLastCalledWith(false, 'c');
  vi.advanceTimersByTime(5000);
  expect(peeks()).toEqual(['Hel', 'Hello', '', '']);
});

test('what must not be sent is not shown while it is typed either, not even in part', () => {
  const {result} = open();
  // The first number has only fifteen digits, split by spaces, so the rule misses it and its
  // digits are replaced all the same. The second text has 495 + 16 = 511 characters, and the cut
  // at 500 leaves five of the masked ones.
  for (const text of ['My card: 4111 1111 1111 111', `${'a'.repeat(495)}4111111111111111`]) {
    result.current(text);
    // Lets the peek of this text go out before the next text replaces it.
    vi.advanceTimersByTime(1000);
  }
  expect(peeks()).toEqual(['My card: XXXX XXXX XXXX XXX', `${'a'.repeat(495)}XXXXX`]);
});
