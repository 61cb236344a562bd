/*
 * Drives one VoipPushNotificationsManager through emitted pushes and call screen events, and
 * checks what reaches the mocked host module and the mocked client. The manager is shared by the
 * tests and remembers calls between them, so a call left over from one test is still known in the
 * next.
 */
import {beforeEach, expect, test, vi} from 'vitest';
import {InternalEventEmitter} from '../../core/events/internalEvents';
import {registerHostModules} from '../../platform/host/findHostModule.web';
import {emitHostEvent} from '../../platform/host/hostEvents.web';
import {emitVoipPush} from '../../platform/notifications/voipPush.web';
import {webSettings} from '../../platform/webSettings.web';
import {type CurrentClient, setCurrentClient} from '../../sync/currentClient';
import {VoipPushNotificationsManager} from './VoipPushNotificationsManager';

const displayIncomingCall = vi.fn();
const endCall = vi.fn();
const handleVoipPushNotification = vi.fn();
const onUpdateVoipPusherToken = vi.fn();
const call = {
  et: 'VIDEO_CALL_MOBILE_NOTIFICATION',
  type: 'VIDEO_CALL_STARTING',
  callUUID: 'c1',
  audioOnly: 'true',
};

// Must come before init(), which does nothing on other systems.
webSettings.set({os: 'ios'});
registerHostModules({QLRCallKit: {displayIncomingCall, endCall}});
setCurrentClient({handleVoipPushNotification, onUpdateVoipPusherToken} as unknown as CurrentClient);
const manager = new VoipPushNotificationsManager();
manager.init();
// The second init() must subscribe nothing; otherwise each event would be handled twice and the
// counts below would double.
manager.init();
beforeEach(() => vi.clearAllMocks());

test('a call that comes by push rings, is picked up, and is forgotten when it ends', () => {
  const callKit = (event: string) => emitHostEvent('QLRCallKit', event, {callUUID: 'c1'});
  emitVoipPush('notification', {...call, et: 'OTHER'});
  emitVoipPush('notification', call);
  // The push with the other `et` rings nothing, so one call remains. Its audioOnly is the text
  // 'true', hence hasVideo is false.
  expect(displayIncomingCall.mock.calls.map(([id, , , hasVideo]) => [id, hasVideo])).toEqual([['c1', false]]);

  callKit('answerCall');
  callKit('endCall');
  callKit('endCall');
  expect(handleVoipPushNotification.mock.calls).toEqual([
    [{data: {...call, callPicked: true}}],
    [{data: {...call, callPicked: true, callEnded: true}}],
  ]);
  // The second end finds no remembered call, so the client hears of one end only, while the call
  // screen is told each time.
  expect(endCall).toHaveBeenCalledTimes(2);
});

test('a call that has started the app, and was answered before the messenger could listen, is picked up', () => {
  emitVoipPush('didLoadWithEvents', [
    {name: 'register', data: 'token'},
    {name: 'notification', data: call},
  ]);
  // The push queue has to come first: an answer to a call not yet remembered would end it instead
  // of picking it up.
  emitHostEvent('QLRCallKit', 'didLoadWithEvents', [
    {name: 'QLRCallKitPerformAnswerCallAction', data: {callUUID: 'c1'}},
  ]);
  expect(onUpdateVoipPusherToken).toHaveBeenCalledWith({voipPusherToken: 'token'});
  expect(handleVoipPushNotification).toHaveBeenCalledWith({data: {...call, callPicked: true}});
});

test('a call that still rings when its user leaves is taken from the screen, and nobody else declines it', () => {
  emitVoipPush('notification', call);
  InternalEventEmitter.getInstance().emit('SESSION_ENDED', {hasUserLeft: false});
  expect(endCall).not.toHaveBeenCalled();
  InternalEventEmitter.getInstance().emit('SESSION_ENDED', {hasUserLeft: true});
  expect(endCall).toHaveBeenCalledWith('c1');
  // Withdrawing forgets the call before ending it, so this late report finds nothing to pass to
  // the client.
  emitHostEvent('QLRCallKit', 'endCall', {callUUID: 'c1'});
  expect(handleVoipPushNotification).not.toHaveBeenCalled();
});
