/*
 * Checks how the provider built by createZoomProvider shields the app from the package: an event
 * with a null payload still reaches its listener, leaving also holds for a join under way, and a
 * refusal given as an answer becomes a rejection.
 */
import {expect, test, vi} from 'vitest';
import type {ZoomHandle, ZoomJoinSettings, ZoomSdk} from './sdk';
import {createZoomProvider} from './zoomProvider';

test('the end of a meeting is heard, although its event carries nothing', () => {
  const addListener = (_: string, tell: (payload: never) => void) => {
    tell(null as never);
    return {remove() {}};
  };
  const sdk = {EventType: {}, VideoAspect: {}} as ZoomSdk;
  const onLeave = vi.fn();
  createZoomProvider(sdk, () => ({addListener})).addListener('onSessionLeave', onLeave);
  expect(onLeave).toHaveBeenCalledOnce();
});

test('a call that is over connects nobody, and whoever was just connecting is taken out again', async () => {
  const joinSession = vi.fn(async () => {});
  const leaveSession = vi.fn();
  const provider = createZoomProvider({VideoAspect: {}} as ZoomSdk, () => ({joinSession, leaveSession}));
  const settings = {sessionName: 'v'} as ZoomJoinSettings;

  const connecting = provider.joinSession(settings);
  // Leaves while the join is still pending. Once the join resolves, the provider leaves again,
  // which makes two calls.
  provider.leaveSession();
  await connecting;
  expect(leaveSession).toHaveBeenCalledTimes(2);
  // This attempt fails before it reaches the package, so the count of joins below stays at one.
  await expect(provider.joinSession(settings)).rejects.toThrow();
  expect(joinSession).toHaveBeenCalledTimes(1);
});

test.each([
  [false, false],
  ['ZoomVideoSDKError_Wrong_Usage', false],
  ['ZoomVideoSDKError_Success', true],
  [true, true],
])('the camera changes when the package answers %j: %s', async (answer, hasChanged) => {
  const videoHelper = {switchCamera: async () => answer} as ZoomHandle['videoHelper'];
  const {videoHelper: camera} = createZoomProvider({VideoAspect: {}} as ZoomSdk, () => ({videoHelper}));
  // Turns the outcome into a boolean: resolved means changed, rejected means refused.
  const change = camera.switchCamera().then(
    () => true,
    () => false,
  );
  expect(await change).toBe(hasChanged);
});
