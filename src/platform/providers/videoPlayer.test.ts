/*
 * Checks that a registered host player counts as available even when the package is absent.
 */
import {expect, test, vi} from 'vitest';
import {MessengerDependenciesManager} from '../dependencies';
import {videoPlayerProvider} from './videoPlayer';

// With both exports replaced, availability can come only from the registration.
vi.mock('./optionalVideo', () => ({OptionalVideo: undefined, isVideoViewAvailable: () => false}));

const Player = () => null;

test("the host's own player needs nothing of the package", () => {
  // Has to precede the registration, which changes the answer.
  expect(videoPlayerProvider.isComponentAvailable()).toBe(false);
  MessengerDependenciesManager.registerImplementation('VIDEO_PLAYER', Player);
  expect(videoPlayerProvider.isComponentAvailable()).toBe(true);
  expect(videoPlayerProvider.getComponent()).toBe(Player);
});
