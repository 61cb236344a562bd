// @vitest-environment jsdom
import {act, cleanup, render} from '@testing-library/react';
import {useEffect, useImperativeHandle} from 'react';
import {afterEach, beforeEach, expect, test, vi} from 'vitest';
import {MessengerDependenciesManager} from '../../platform/dependencies';
import type {VideoPlayerProps} from '../../platform/providers/contracts';
import {TextToSpeechProvider} from './TextToSpeechProvider';
import {useAudioMessagePlayer} from './useAudioMessagePlayer';

/** The device's player as it was drawn last, and the jumps that were asked of it. */
let device: VideoPlayerProps;
const jump = vi.fn();
/** Each new player loads its source once. */
const loadStarts = vi.fn();

/**
 * Keeps the props of its latest render in `device`, so that a test can fire the player's callbacks
 * by hand. Its effect runs once per mount, so loadStarts counts new players, not renders.
 */
function DevicePlayer({ref, ...props}: VideoPlayerProps) {
  device = props;
  useImperativeHandle(ref, () => ({seek: jump}));
  useEffect(() => loadStarts(), []);
  return null;
}

type Player = ReturnType<typeof useAudioMessagePlayer>;
const players: Record<string, Player> = {};
const player = (id: string) => players[id] as Player;

/**
 * Publishes the hook's latest result under the message's id. A test has to call player(id) again
 * after each step, as an earlier result keeps the old state and closures.
 */
function Message({id}: {id: string}) {
  players[id] = useAudioMessagePlayer({messageId: id, audioUrl: `https://a.example/${id}.mp3`});
  return null;
}

const does = (step: () => void) => act(() => step());
const passes = (milliseconds: number) => act(() => vi.advanceTimersByTime(milliseconds));
const stateOf = (id: string) => {
  const {isPlaying, isLoading} = player(id);
  return isPlaying ? 'playing' : isLoading ? 'loading' : 'still';
};

/**
 * Plays a successful load in order: the wait begins, the length arrives, and the jump to the start
 * position ends. Off iOS it is this last event that lifts the pause.
 */
function load(duration = 30) {
  does(() => device.onLoadStart?.());
  does(() => device.onLoad?.({duration}));
  does(() => device.onSeek?.({currentTime: 0, seekTime: 0}));
}

beforeEach(() => {
  // The loading delay is a setTimeout, so the fake clock has to be in place before anything is
  // rendered or pressed.
  vi.useFakeTimers();
  jump.mockClear();
  MessengerDependenciesManager.registerImplementation('VIDEO_PLAYER', DevicePlayer);
  render(
    <TextToSpeechProvider>
      <Message id="a" />
      <Message id="b" />
    </TextToSpeechProvider>,
  );
});

afterEach(() => {
  cleanup();
  vi.useRealTimers();
});

test('waiting shows only when it lasts longer than half a second', () => {
  does(() => player('a').playAudio());
  // After 499 ms the 500 ms timer has not fired. load() restarts it and then settles on playing,
  // which cancels it, so the next 600 ms change nothing.
  passes(499);
  load();
  passes(600);
  expect(stateOf('a')).toBe('playing');
  does(() => device.onBuffer?.({isBuffering: true}));
  passes(500);
  expect(stateOf('a')).toBe('loading');
  does(() => device.onBuffer?.({isBuffering: false}));
  expect(stateOf('a')).toBe('playing');
});

test('a message that another one interrupted goes on where it was', () => {
  does(() => player('a').playAudio());
  load();
  does(() => device.onProgress?.({currentTime: 12}));
  does(() => player('b').playAudio());
  expect([stateOf('a'), player('a').seek, device.source.uri]).toEqual([
    'still',
    12,
    'https://a.example/b.mp3',
  ]);
  load();
  does(() => device.onProgress?.({currentTime: 3}));
  expect([player('a').seek, player('b').seek]).toEqual([12, 3]);
  does(() => player('a').playAudio());
  // The player holds b's address by now, so a needs a new source, and its kept 12 seconds become a
  // startPosition of 12,000 milliseconds.
  expect(device.source).toEqual({uri: 'https://a.example/a.mp3', startPosition: 12_000});
});

test('a message that has played to its end starts again, without loading again', () => {
  does(() => player('a').playAudio());
  load();
  does(() => device.onEnd?.());
  // The end moves the progress to the full 30 seconds. As that reaches the duration, the next
  // press asks for 0, and with the same address it does so by a jump instead of a new source.
  expect([stateOf('a'), player('a').seek, device.paused]).toEqual(['still', 30, true]);
  does(() => player('a').playAudio());
  expect(jump).toHaveBeenLastCalledWith(0);
});

test('a failure stays a failure while the player goes on waiting', () => {
  does(() => player('a').playAudio());
  load();
  does(() => device.onError?.(new Error('lost')));
  // Buffering starts the timer again, but when it fires it leaves FAILED as it is.
  does(() => device.onBuffer?.({isBuffering: true}));
  passes(600);
  expect([stateOf('a'), player('a').isError]).toEqual(['still', true]);
});

test('what could not be loaded is loaded anew at the next press', () => {
  does(() => player('a').playAudio());
  does(() => device.onError?.(new Error('offline')));
  // The error made the player forget its address, so the same one is mounted anew. Clearing the
  // count first leaves just that second mount to be counted.
  loadStarts.mockClear();
  does(() => player('a').playAudio());
  expect(loadStarts).toHaveBeenCalledTimes(1);
  load();
  expect(stateOf('a')).toBe('playing');
});
