import {createServer, type IncomingHttpHeaders, type Server} from 'node:http';
import type {AddressInfo} from 'node:net';
import {inspect} from 'node:util';
import {afterAll, beforeAll, beforeEach, describe, expect, test, vi} from 'vitest';
import {registerHostModules} from '../../platform/host/findHostModule';
import {chatSession} from '../chatSession';
import {type ExternalEventListener, MessengerEventsEmitter} from '../events/externalEvents';
import {
  getChatSessionToken,
  getTokenGeneration,
  removeChatSessionToken,
  setChatSessionToken,
} from '../storage/sessionToken';
import {fetchNoOfOpenConversations, fetchWaitTimeAndQueuePosition} from './queries';
import {isNetworkError, isPassingFailure, isUnauthorizedRequestError, RequestError} from './requestError';
import {initializeRestClient, pathSegment, restClient} from './restClient';

interface Received {
  url?: string;
  headers: IncomingHttpHeaders;
  body: string;
}

let answer: {status?: number; headers?: Record<string, string>; body?: string; wait?: Promise<unknown>};
let received: Received[];

const startServer = () =>
  new Promise<Server>(resolve => {
    const server = createServer(async (request, response) => {
      let body = '';
      for await (const chunk of request) body += chunk;
      received.push({url: request.url, headers: request.headers, body});
      const {status = 200, headers, body: text = '{}', wait} = answer;
      await wait;
      response.writeHead(status, headers).end(text);
    });
    server.listen(0, '127.0.0.1', () => resolve(server));
  });

const addressOf = (server: Server) => `http://127.0.0.1:${(server.address() as AddressInfo).port}`;

let chatServer: Server;
let otherServer: Server;
const onEvent = vi.fn<ExternalEventListener>();

beforeAll(async () => {
  [chatServer, otherServer] = await Promise.all([startServer(), startServer()]);
  MessengerEventsEmitter.getInstance().registerListener(onEvent);
  registerHostModules({QLRDeviceInfo: {deviceId: 'phone', getUserAgent: async () => 'Phone 1.0'}});
});

afterAll(() => {
  chatServer.close();
  otherServer.close();
});

beforeEach(async () => {
  answer = {};
  received = [];
  onEvent.mockClear();
  initializeRestClient(addressOf(chatServer), {deviceId: 'device 1'});
  chatSession.updateContext({appId: 'app', userId: 'C_42'});
  await setChatSessionToken('app', 'token 1');
});

const CHAT_HEADERS = {
  'x-chat-version': '12.1.0',
  'x-chat-sdk': 'Mobile',
  'x-chat-mobile-device-id': 'device 1',
  'x-chat-token': 'token 1',
  'x-user-id': 'C_42',
  'x-chat-appid': 'app',
  'x-user-agent': 'Phone 1.0',
  'x-user-platform': 'ANDROID',
};

describe('headers', () => {
  test('every request to the chat server tells who asks', async () => {
    await restClient.post('/livechat/x', {a: 1}, {headers: {'x-chat-auto': true}});
    expect(received[0]?.headers).toMatchObject({...CHAT_HEADERS, 'x-chat-auto': 'true'});
    expect(received[0]?.headers).not.toHaveProperty('x-chat-mobile-push-app-id');
    expect(received[0]?.body).toBe('{"a":1}');
  });

  test('no other server learns of the session or can change it', async () => {
    answer = {headers: {'x-chat-refresh-token': 'stolen'}};
    const {data} = await restClient.get(`${addressOf(otherServer)}/locale.json`, {headers: {mine: 'yes'}});
    expect(data).toEqual({});
    expect(received[0]?.headers.mine).toBe('yes');
    expect(Object.keys(received[0]?.headers ?? {}).filter(name => name.startsWith('x-'))).toEqual([]);
    expect(await getChatSessionToken('app')).toBe('token 1');
  });

  test('and none to which the chat server points', async () => {
    answer = {status: 307, headers: {location: `${addressOf(otherServer)}/elsewhere`}};
    for (const client of [restClient, restClient.baseRestClient]) {
      received = [];
      await expect(client.post('/livechat/moved', {a: 1})).rejects.toSatisfy(isNetworkError);
      expect(received).toHaveLength(1);
    }
  });

  test('an upload is a form with a boundary, whatever its caller says', async () => {
    const file = new Blob(['picture'], {type: 'image/png'});
    const options = {multipart: true, headers: {'Content-Type': 'application/json'}};
    await restClient.post('/livechat/upload', {file, fileName: 'a.png'}, options);
    expect(received[0]?.headers['content-type']).toMatch(/^multipart\/form-data; boundary=/);
    expect(received[0]?.body).toContain('picture');
    expect(received[0]?.body).toContain('name="fileName"');
  });

  test('a body can be sent as a form, without the session', async () => {
    const transformRequest = (body: unknown) =>
      new URLSearchParams(body as Record<string, string>).toString();
    await restClient.baseRestClient.post('/isActive', {'x-chat-token': 'a b'}, {transformRequest});
    expect(received[0]).toMatchObject({body: 'x-chat-token=a+b'});
    expect(received[0]?.headers['content-type']).toContain('application/x-www-form-urlencoded');
    expect(received[0]?.headers).not.toHaveProperty('x-chat-token');
  });
});

describe('the session token', () => {
  test.each([
    ['/livechat/conversation/fetch?a=1', 'token 2'],
    ['/livechat/event/fetch-notifications?cursor=1', 'token 1'],
  ])('after an answer to %s with a new one it is "%s"', async (path, token) => {
    answer = {headers: {'x-chat-refresh-token': 'token 2'}};
    await restClient.post(path);
    await restClient.get('/livechat/next');
    expect(received[1]?.headers['x-chat-token']).toBe(token);
  });

  test('an answer to a request in the name of somebody who has left does not touch it, whatever was counted then', async () => {
    answer = {headers: {'x-chat-refresh-token': 'of Ida'}};
    const context = {appId: 'app', userId: 'C_ida', tokenGeneration: getTokenGeneration('app')};
    await restClient.post('/livechat/event/push/unregister-device', {}, {context});
    expect(await getChatSessionToken('app')).toBe('token 1');
  });

  test('an answer that arrives after a logout does not bring it back', async () => {
    let release = () => {};
    answer = {
      headers: {'x-chat-refresh-token': 'token 2'},
      wait: new Promise<void>(done => (release = done)),
    };
    const late = restClient.get('/livechat/late');
    await vi.waitFor(() => expect(received).toHaveLength(1));
    await removeChatSessionToken('app');
    release();
    await late;
    expect(await getChatSessionToken('app')).toBeNull();
  });
});

describe('the state of the session is reported to the host', () => {
  const HANDSHAKE = '/livechat/handshake/appHandshake';
  test.each([
    ['0', HANDSHAKE, [{isValid: false}]],
    ['1800', HANDSHAKE, [{isValid: true, timeToExpireSession: '1800'}]],
    ['1800', '/livechat/other', []],
  ])('when it expires in "%s" s, from %s', async (time, path, payloads) => {
    answer = {headers: {'x-time-to-expire-user-session': time}};
    await restClient.post(path);
    expect(onEvent.mock.calls).toEqual(
      payloads.map(payload => ['MESSENGER', 'AUTH_SESSION_STATUS', payload]),
    );
  });

  test.each([
    ['/livechat/conversation/fetch', 1],
    ['/livechat/event/fetch-notifications', 0],
  ])('when the server refuses %s', async (path, events) => {
    answer = {status: 401};
    await expect(restClient.post(path)).rejects.toSatisfy(isUnauthorizedRequestError);
    expect(onEvent).toHaveBeenCalledTimes(events);
  });

  test('but not when the refusal was meant for an earlier session', async () => {
    let release = () => {};
    answer = {status: 401, wait: new Promise<void>(done => (release = done))};
    const late = restClient.post('/livechat/conversation/fetch').catch(isUnauthorizedRequestError);
    await vi.waitFor(() => expect(received).toHaveLength(1));
    await removeChatSessionToken('app');
    release();
    expect(await late).toBe(true);
    expect(onEvent).not.toHaveBeenCalled();
  });

  test('and a host that fails on the report does not break the request', async () => {
    onEvent.mockImplementationOnce(() => {
      throw new Error('host');
    });
    answer = {headers: {'x-time-to-expire-user-session': '1'}};
    await expect(restClient.post(HANDSHAKE)).resolves.toMatchObject({status: 200});
  });
});

describe('a failed request', () => {
  test('says what failed, and nothing of what was sent', async () => {
    answer = {status: 413, body: '{"reason": "too large"}'};
    const error = await restClient
      .post('/livechat/upload?key=1', {hash: 'signature'})
      .catch(reason => reason);
    expect(error).toBeInstanceOf(RequestError);
    expect(error.response).toEqual({status: 413, data: {reason: 'too large'}});
    expect(JSON.parse(JSON.stringify(error))).toEqual({
      message: 'Request failed with status code 413',
      status: 413,
      method: 'POST',
      path: '/livechat/upload',
    });
    expect(inspect(error, {depth: 10, showHidden: true})).not.toMatch(/token 1|signature/);
  });

  test('is told from one that never arrived and from one that was cancelled', async () => {
    answer = {wait: new Promise(() => {})};
    const pending = restClient.get('/livechat/slow');
    pending.cancel();
    const cancelled = await pending.catch(reason => reason);
    expect(cancelled.message).toBe('Request cancelled by user');
    expect(isNetworkError(cancelled)).toBe(false);

    await expect(restClient.get('/livechat/slow', {timeout: 50})).rejects.toSatisfy(isNetworkError);
  });
});

test('the queries put the conversation into the address safely', async () => {
  answer = {body: '3'};
  expect(await fetchNoOfOpenConversations()).toBe(3);
  await fetchWaitTimeAndQueuePosition({conversationId: 'a&b=1'});
  expect(received[1]?.url).toBe(
    '/livechat/conversation/fetch-wait-time-and-queue-position?conversationId=a%26b%3D1',
  );
});

test('an id cannot lead a path elsewhere', () => {
  expect(pathSegment('a/../b c')).toBe('a%2F..%2Fb%20c');
  for (const id of ['', '.', '..', undefined, null, {}]) expect(() => pathSegment(id)).toThrow();
});

test.each([
  ['a token of digits', '9007199254740993', undefined, '9007199254740993'],
  ['a token that reads as a number', '12e4', undefined, '12e4'],
  ['a count', '12', 'number', 12],
] as const)('%s arrives as it was sent', async (_, body, expects, expected) => {
  answer = {body};
  const {data} = await restClient.baseRestClient.post('/livechat/x', undefined, {expects});
  expect(data).toBe(expected);
});

test.each([
  ['a web page', '<!DOCTYPE html><p>Please log in</p>', undefined],
  ['a list in place of a record', '[]', 'record'],
  ['a record in place of a list', '{"results": []}', 'list'],
  ['nothing in place of a number', '', 'number'],
] as const)('%s is a failure that can pass', async (_, body, expects) => {
  answer = {body};
  const error = await restClient.get('/livechat/x', {expects}).catch(reason => reason);
  expect(isPassingFailure(error)).toBe(true);
});
