/*
 * Drives a session over a fake handle to check that leaving is final, even while a join is under
 * way.
 */
import {expect, test, vi} from 'vitest';
import type {ZoomJoinSettings, ZoomSdk} from './sdk';
import {createZoomSession} from './zoomSession';

test('a call that is over connects nobody, and whoever was just connecting is taken out again', async () => {
  const joinSession = vi.fn(async () => {});
  const leaveSession = vi.fn();
  const session = createZoomSession({VideoAspect: {}} as ZoomSdk, () => ({joinSession, leaveSession}));
  const settings = {sessionName: 'v'} as ZoomJoinSettings;

  const connecting = session.joinSession(settings);
  session.leaveSession();
  await connecting;
  // One call comes from the hang-up itself, the other from joinSession when its await returns.
  expect(leaveSession).toHaveBeenCalledTimes(2);
  await expect(session.joinSession(settings)).rejects.toThrow();
  expect(joinSession).toHaveBeenCalledTimes(1);
});
