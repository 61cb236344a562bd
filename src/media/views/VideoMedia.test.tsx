// @vitest-environment jsdom
import {cleanup, fireEvent, render, screen} from '@testing-library/react';
import {afterEach, expect, test, vi} from 'vitest';
import {openUrl} from '../../platform/network/openUrl';
import {VideoMedia} from './VideoMedia';
import {PLAYER_TYPE} from './videoKinds';

// Keeps a press from opening a real address, and lets the calls be counted.
vi.mock('../../platform/network/openUrl', () => ({openUrl: vi.fn()}));
afterEach(() => {
  cleanup();
  // The mock is shared by all cases, so a call left over from one would be counted in the next.
  vi.clearAllMocks();
});

const {FULL_SCREEN, INLINE, DISABLED} = PLAYER_TYPE;
const film = 'https://a.example/film.mp4';
/**
 * The word "youtube" in the address is enough for `getVideoType`, so this one is not native and
 * its INLINE is ignored.
 */
const page = 'https://youtube.example/watch';

test.each([
  ['plays a film in its place', film, INLINE, {plays: 1, opens: 0}],
  ['opens a film elsewhere', film, FULL_SCREEN, {plays: 0, opens: 1}],
  ['does nothing', film, DISABLED, {plays: 0, opens: 0}],
  ['opens the page of another site, which cannot be played here', page, INLINE, {plays: 0, opens: 1}],
])('the play button %s', (_, source, playerType, expected) => {
  const onVideoPlay = vi.fn();
  render(<VideoMedia mediaItem={{source}} onTap playerType={playerType} onVideoPlay={onVideoPlay} />);
  // DISABLED silences the press but leaves a button to click. Without `onTap` there would be no
  // button, and `getByRole` would throw.
  fireEvent.click(screen.getByRole('button'));
  expect({plays: onVideoPlay.mock.calls.length, opens: vi.mocked(openUrl).mock.calls.length}).toEqual(
    expected,
  );
});
