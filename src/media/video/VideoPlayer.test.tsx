// @vitest-environment jsdom
import {cleanup, render, waitFor} from '@testing-library/react';
import {afterEach, expect, test} from 'vitest';
import {MessengerDependenciesManager} from '../../platform/dependencies';
import type {VideoPlayerProps} from '../../platform/providers/contracts';
import {SceneFocusContext} from '../../ui-foundation/contexts/NavigationContext';
import {VideoPlayer} from './VideoPlayer';

afterEach(cleanup);

test('a film falls silent when something opens over it, and waits for the user', async () => {
  let device: VideoPlayerProps | undefined;
  // This player draws nothing and keeps the props of its latest render, so the test can read what
  // a device would be told.
  MessengerDependenciesManager.registerImplementation('VIDEO_PLAYER', (props: VideoPlayerProps) => {
    device = props;
    return null;
  });
  const film = (isOnTop: boolean) => (
    <SceneFocusContext value={isOnTop}>
      <VideoPlayer mediaUrl="https://a.example/film.mp4" onVideoEnd={() => {}} />
    </SceneFocusContext>
  );
  const {rerender} = render(film(true));
  // The view is looked up after a delay, so its first props have to be waited for.
  await waitFor(() => expect(device?.paused).toBe(false));
  // The second round gives the focus back, and the film must still be paused: regaining the focus
  // doesn't resume it.
  for (const isOnTop of [false, true]) {
    rerender(film(isOnTop));
    expect(device?.paused).toBe(true);
  }
});
