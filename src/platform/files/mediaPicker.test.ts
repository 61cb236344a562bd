/*
 * Checks the native picker's camera path: which address a video's picture is made from on each
 * system, and which permission answers keep the camera shut. The mocked functions are handed out
 * through Node's module loader, so the picker gets them wherever it loads its packages.
 */
import Module from 'node:module';
import {afterEach, expect, test, vi} from 'vitest';
import {MessengerDependenciesManager} from '../dependencies';
import {OptionalPermissions} from '../providers/optionalPermissions';
import type {PickedMedia} from '../services';
import {webSettings} from '../webSettings';
import {MediaPicker} from './mediaPicker.native';

/**
 * Percent-encoded on purpose: iOS must get `%20` as a space and `%23` as `#`, while Android gets
 * the address unchanged.
 */
const film = {uri: 'file:///tmp/my%20film%20%232.mov', type: 'video/quicktime'};
const createThumbnail = vi.fn(async (_: {url: string}) => ({path: '/tmp/1.jpeg'}));
const launchCamera = vi.fn(async () => ({assets: [film as PickedMedia]}));

// The optional packages are not here.
vi.spyOn(Module as unknown as {_load: () => unknown}, '_load').mockReturnValue({
  createThumbnail,
  launchCamera,
});

// Clears the recorded calls but keeps the mocked answers; otherwise the exact call counts below
// would include earlier tests.
afterEach(() => vi.clearAllMocks());

test.each([
  ['ios', '/tmp/my film #2.mov'],
  ['android', film.uri],
] as const)('on %s a video gets the picture of %s', async (os, url) => {
  webSettings.set({os});
  expect(await MediaPicker.openCamera()).toEqual({assets: [{...film, thumbnailUrl: '/tmp/1.jpeg'}]});
  expect(createThumbnail.mock.calls).toEqual([[{url, format: 'jpeg'}]]);
});

test.each([
  ['blocked', 0],
  ['granted', 1],
  ['unavailable', 1],
])('on iPhones the camera of who answers "%s" opens %i times', async (answer, times) => {
  webSettings.set({os: 'ios'});
  const permissions = OptionalPermissions as NonNullable<typeof OptionalPermissions>;
  MessengerDependenciesManager.registerImplementation('PERMISSIONS', {
    ...permissions,
    request: async () => answer,
  });
  const {errorCode} = await MediaPicker.openCamera();
  expect([errorCode, launchCamera.mock.calls.length]).toEqual([times ? undefined : 'permission', times]);
});
