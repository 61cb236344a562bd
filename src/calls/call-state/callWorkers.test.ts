/*
 * Runs the root call worker against a fake server and checks which leave requests follow a
 * hang-up. `start` keeps one callback for each initiate request, so a test decides when, in which
 * order and with which id the server answers. The tests then send actions as the screens would and
 * read the paths of the leave requests.
 */
import {afterEach, beforeEach, expect, test, vi} from 'vitest';
import {requestFailure, startWorkers} from '../../../tests/node/workers';
import {callActions} from './callActions';
import {callRootWorker} from './callWorkers';

const BASE = '/video-chat/conversation';

beforeEach(() => {
  vi.spyOn(console, 'warn').mockImplementation(() => {});
});
afterEach(() => {
  vi.restoreAllMocks();
});

/** Two conversations, and a server that names a new call when it is told to. */
function start() {
  // Filled in the order in which the initiate requests come in, so index 0 answers the first of
  // them.
  const naming: ((id?: string) => void)[] = [];
  const initiate = () =>
    new Promise((resolve, reject) => {
      // Called without an id, the callback fails the request with 503, which stands for a call
      // that could not begin.
      naming.push(id => (id ? resolve({conversation: {id}}) : reject(requestFailure('/initiate', 503))));
    });
  const workers = startWorkers([callRootWorker], {
    [`${BASE}/initiate/1`]: initiate,
    [`${BASE}/initiate/2`]: initiate,
    [`${BASE}/leave/call-1`]: () => ({}),
    [`${BASE}/leave/call-2`]: () => ({}),
  });
  const send = ({type, payload}: {type: string; payload: unknown}) => workers.dispatch(type, payload);
  const left = () => workers.requests.map(({path}) => path).filter(path => path.includes('/leave/'));
  return {send, naming, left};
}

test('who hangs up before the server has named the call ends that call, and no other', async () => {
  const {send, naming, left} = start();
  send(callActions.callOutgoing({conversationId: '1'}));
  send(callActions.callOutgoing({conversationId: '2'}));
  await vi.waitFor(() => expect(naming).toHaveLength(2));
  send(callActions.endCall({conversationId: '1'}));
  // The second call is named first. The hang-up waiting on conversation 1 must not take this id
  // for its own.
  naming[1]('call-2');
  // That no request was sent can't be waited for, so the workers get a short while in which a
  // wrong one would show.
  await new Promise(resolve => setTimeout(resolve, 10));
  expect(left()).toEqual([]);
  naming[0]('call-1');
  await vi.waitFor(() => expect(left()).toEqual([`${BASE}/leave/call-1`]));
});

test.each([
  ['that the server has named ends on the server', 'call-1', undefined, [`${BASE}/leave/call-1`]],
  ['that could not begin leaves nothing to end', undefined, undefined, []],
  ['that the agent has ended needs no word', 'call-1', true, []],
])('a call %s', async (_, id, endedByAgent, ended) => {
  const {send, naming, left} = start();
  send(callActions.callOutgoing({conversationId: '1'}));
  await vi.waitFor(() => expect(naming).toHaveLength(1));
  naming[0](id);
  await new Promise(resolve => setTimeout(resolve, 10));
  send(callActions.endCall({conversationId: '1', endedByAgent}));
  await new Promise(resolve => setTimeout(resolve, 10));
  expect(left()).toEqual(ended);
});
