/*
 * Drives AnnouncementQueue with a mocked speech module: `voice.tell` plays the events of the
 * voice, and `spoken` lists the texts handed to `speak`. A queue must be started first, since
 * `subscribe` is what puts its listener into `voice.tell`.
 */
import {afterEach, expect, test, vi} from 'vitest';
import type {SpeechEvent} from '../../../platform/services';
import {AnnouncementQueue} from './AnnouncementQueue';

/**
 * Hoisted because vi.mock is moved above the imports, and its factory needs this object by then.
 */
const voice = vi.hoisted(() => ({speak: vi.fn(), tell: (_event: SpeechEvent) => {}}));
vi.mock('../../../platform/accessibility/speech', () => ({
  speech: {
    speak: voice.speak,
    subscribe: (listener: (event: SpeechEvent) => void) => {
      voice.tell = listener;
      return () => {};
    },
  },
}));
const spoken = () => voice.speak.mock.calls.map(([text]) => text);

afterEach(() => voice.speak.mockClear());

test('each message waits until the one before it has been read, and what has no text is left out', () => {
  const queue = new AnnouncementQueue<string>(text => text || undefined);
  queue.start();
  queue.announce('one');
  voice.tell('start');
  queue.announce('', 'two', 'three');
  expect(spoken()).toEqual(['one']);
  voice.tell('finish');
  expect(spoken()).toEqual(['one', 'two']);
});

test('whoever silences the voice does not want the rest either', () => {
  const queue = new AnnouncementQueue<string>(text => text);
  const stop = queue.start();
  queue.announce('one');
  voice.tell('start');
  queue.announce('two');
  voice.tell('cancel');
  queue.announce('three');
  expect(spoken()).toEqual(['one', 'three']);
  voice.tell('start');
  queue.announce('four');
  // 'four' still waits here, so the late finish would read it if stopping did not drop it.
  stop();
  voice.tell('finish');
  expect(spoken()).toEqual(['one', 'three']);
});
