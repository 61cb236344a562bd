import {expect, test, vi} from 'vitest';
import {registerHostModules} from '../../platform/host/findHostModule.web';
import {emitHostEvent} from '../../platform/host/hostEvents.web';
import {emitVoipPush} from '../../platform/voipPush.web';
import {webSettings} from '../../platform/webSettings.web';
import {type CurrentClient, setCurrentClient} from '../../sync/currentClient';
import {VoipPushNotificationsManager} from './VoipPushNotificationsManager';

test('a call that comes by push rings, is picked up, and is forgotten when it ends', () => {
  const displayIncomingCall = vi.fn();
  const endCall = vi.fn();
  const handleVoipPushNotification = vi.fn();
  webSettings.set({os: 'ios'});
  registerHostModules({QLRCallKit: {displayIncomingCall, endCall}});
  setCurrentClient({handleVoipPushNotification} as unknown as CurrentClient);
  const manager = new VoipPushNotificationsManager();
  manager.init();
  manager.init();

  const call = {
    et: 'VIDEO_CALL_MOBILE_NOTIFICATION',
    type: 'VIDEO_CALL_STARTING',
    callUUID: 'c1',
    audioOnly: 'true',
  };
  const callKit = (event: string) => emitHostEvent('QLRCallKit', event, {callUUID: 'c1'});
  emitVoipPush('notification', {...call, et: 'OTHER'});
  emitVoipPush('notification', call);
  expect(displayIncomingCall.mock.calls.map(([id, , , hasVideo]) => [id, hasVideo])).toEqual([['c1', false]]);

  callKit('answerCall');
  callKit('endCall');
  callKit('endCall');
  expect(handleVoipPushNotification.mock.calls).toEqual([
    [{data: {...call, callPicked: true}}],
    [{data: {...call, callPicked: true, callEnded: true}}],
  ]);
  expect(endCall).toHaveBeenCalledTimes(2);
});
