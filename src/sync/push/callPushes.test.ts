import {afterEach, expect, test, vi} from 'vitest';
import {InternalEventEmitter} from '../../core/events/internalEvents';
import {restClient} from '../../core/rest/restClient';
import {setVideoCallStart} from '../../state/native/videoCall';
import {rootReducer} from '../../state/rootReducer';
import {appServices} from '../appServices';
import {type CurrentClient, setCurrentClient} from '../currentClient';
import {type CallPush, handleVideoCallNotification} from './callPushes';

afterEach(() => {
  setCurrentClient(undefined);
  vi.restoreAllMocks();
});

const LEAVE = '/video-chat/conversation/leave/';
const isShown = {showVideoCall: [{conversationId: 'v', caseId: '1', audioOnly: true}]};
const isOpened = {navigate: ['ExistingConversationView', {conversationId: '1'}]};

test.each<[string, CallPush, {isInCall?: boolean}, object]>([
  [
    'a picked call is shown over its conversation',
    {cId: '1', callPicked: true},
    {},
    {...isShown, ...isOpened},
  ],
  ['a ringing call is left to the call kit', {cId: '1'}, {}, {}],
  ['the end of the running call hides it', {callEnded: true}, {isInCall: true}, {hideVideoCall: []}],
  ['the end of a call that only rang declines it', {callEnded: true}, {}, {post: [`${LEAVE}v`]}],
  [
    'the end of another call leaves the running one alone',
    {callEnded: true, videoConversationId: 'w'},
    {isInCall: true},
    {post: [`${LEAVE}w`]},
  ],
  [
    'an id cannot lead the request elsewhere',
    {callEnded: true, videoConversationId: '../../livechat/conversation/deleteAll'},
    {},
    {post: [`${LEAVE}..%2F..%2Flivechat%2Fconversation%2FdeleteAll`]},
  ],
])('%s', async (_, data, {isInCall}, expected) => {
  const calls: Record<string, unknown[]> = {};
  const note =
    (name: string) =>
    (...args: unknown[]) => {
      calls[name] = args;
    };
  Object.assign(appServices, {
    navigate: note('navigate'),
    showVideoCall: note('showVideoCall'),
    hideVideoCall: note('hideVideoCall'),
  });
  vi.spyOn(restClient, 'post').mockImplementation((async (path: string) => note('post')(path)) as never);
  const actions = isInCall ? [setVideoCallStart({conversationId: 'v'})] : [];
  const state = actions.reduce(rootReducer, rootReducer(undefined, {type: ''}));
  setCurrentClient({isBootCompleted: true, store: {getState: () => state}} as unknown as CurrentClient);

  handleVideoCallNotification({
    type: 'VIDEO_CALL_STARTING',
    videoConversationId: 'v',
    audioOnly: 'true',
    ...data,
  });
  await vi.waitFor(() => expect(calls).toMatchObject(expected));
  expect(Object.keys(calls).sort()).toEqual(Object.keys(expected).sort());
});

test('a call that is declined before there is a session is declined once there is one', async () => {
  const post = vi.spyOn(restClient, 'post').mockResolvedValue({} as never);
  setCurrentClient({isBootCompleted: false} as unknown as CurrentClient);
  handleVideoCallNotification({type: 'VIDEO_CALL_STARTING', callEnded: true, videoConversationId: 'v'});
  await new Promise(resolve => setTimeout(resolve, 20));
  expect(post).not.toHaveBeenCalled();
  InternalEventEmitter.getInstance().emit('BOOT_COMPLETE');
  await vi.waitFor(() => expect(post.mock.lastCall?.[0]).toBe(`${LEAVE}v`));
});

const STARTING = {videoConversationId: 'v', conversationId: '1', type: 'VIDEO'};

test.each([
  ['that rings is declined', {cId: '1'}, 'VIDEO_CALL_STARTING', 1],
  ['that another device has answered goes on there', {cId: '1'}, 'VIDEO_CALL_CONNECTED', 0],
  ['that only the inbox has placed is looked for there', {}, 'VIDEO_CALL_OFFER_ACCEPTED', 0],
])('a call %s', async (_, data, state, declined) => {
  const attachment = {type: 'VIDEO_CHAT', videoChatConversationId: 'v', currentState: {state}};
  const results = [{messagePayload: {messageText: 'Hello'}}, {messagePayload: {attachment}}];
  const get = vi.spyOn(restClient, 'get').mockResolvedValue({data: {results}} as never);
  const post = vi.spyOn(restClient, 'post').mockResolvedValue({} as never);
  const store = {getState: () => rootReducer(undefined, {type: '@call/CALL_INCOMING', payload: STARTING})};
  setCurrentClient({isBootCompleted: true, store} as unknown as CurrentClient);
  handleVideoCallNotification({
    type: 'VIDEO_CALL_STARTING',
    callEnded: true,
    videoConversationId: 'v',
    ...data,
  });
  await vi.waitFor(() => expect(get).toHaveBeenCalled());
  await new Promise(resolve => setTimeout(resolve, 20));
  expect(post).toHaveBeenCalledTimes(declined);
});
