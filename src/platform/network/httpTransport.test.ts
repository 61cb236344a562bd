// @vitest-environment jsdom
// @vitest-environment-options {"url": "http://127.0.0.1/"}
import {createServer, type Server} from 'node:http';
import type {AddressInfo} from 'node:net';
import {afterAll, beforeAll, describe, expect, test, vi} from 'vitest';
import {httpTransport as ofPhones} from './httpTransport.native';
import {httpTransport as ofBrowsers} from './httpTransport.web';

let server: Server;
let address: string;
const cookies: unknown[] = [];

beforeAll(async () => {
  // Echoes the method and body, except on two paths: "/silent" leaves the request hanging and
  // "/cut" drops the connection without an answer.
  server = createServer(async (request, response) => {
    let body = '';
    for await (const chunk of request) body += chunk;
    if (request.url === '/silent') return;
    if (request.url === '/cut') return void request.socket.destroy();
    cookies.push(request.headers.cookie);
    const allowed = {
      'access-control-allow-origin': request.headers.origin ?? '*',
      'access-control-allow-credentials': 'true',
      'access-control-expose-headers': 'X-Token',
    };
    // An error status shows that it still counts as an answer, and the colon in the header value
    // shows that only the first one separates.
    response.writeHead(418, {...allowed, 'X-Token': 'a: b'}).end(`${request.method} ${body}`);
  });
  // Port 0 lets the system choose a free port, which is known only once the server listens.
  await new Promise<void>(resolve => server.listen(0, '127.0.0.1', resolve));
  address = `http://127.0.0.1:${(server.address() as AddressInfo).port}`;
});
afterAll(() => {
  // The server may still hold the unanswered "/silent" request, and `close` alone doesn't end a
  // connection with a request under way.
  server.closeAllConnections();
  server.close();
});

// Both transports go through the same cases, so callers can rely on the same answers and failures
// from either.
describe.each([
  ['a phone', ofPhones],
  ['a browser', ofBrowsers],
])('%s', (_, transport) => {
  const send = (path: string, signal = new AbortController().signal) =>
    transport.send({
      method: 'POST',
      address: address + path,
      headers: {'content-type': 'text/plain'},
      body: 'ü',
      signal,
      isChatServer: true,
    });

  test('gives every answer as it came', async () => {
    expect(await send('/')).toMatchObject({status: 418, headers: {'x-token': 'a: b'}, text: 'POST ü'});
  });

  test('fails where no answer comes, and as soon as nobody waits for one', async () => {
    await expect(send('/cut')).rejects.toThrow('Network Error');
    const abort = new AbortController();
    const pending = send('/silent', abort.signal);
    // Aborts while the request is pending; the last expectation then reuses the same signal, to
    // cover one that was aborted before sending.
    abort.abort();
    await expect(pending).rejects.toThrow('Network Error');
    await expect(send('/', abort.signal)).rejects.toThrow('Network Error');
  });
});

test('the chat server alone gets the cookies of the user', async () => {
  // biome-ignore lint/suspicious/noDocumentCookie: there is no other way here
  document.cookie = 'session=42';
  // The spy still lets requests through; it only records the options.
  const fetched = vi.spyOn(globalThis, 'fetch');
  // Drops what the earlier tests' requests left behind.
  cookies.length = 0;
  for (const isChatServer of [true, false]) {
    const {signal} = new AbortController();
    await ofPhones.send({method: 'GET', address, headers: {}, signal, isChatServer});
    await ofBrowsers.send({method: 'GET', address, headers: {}, signal, isChatServer});
  }
  // Here the second one has no cookies to give.
  expect(cookies).toEqual(['session=42', undefined, undefined, undefined]);
  // Node's `fetch` keeps no cookies, so the browser transport is judged by the credentials it asks
  // for.
  expect(fetched.mock.calls.map(([, request]) => request?.credentials)).toEqual(['same-origin', 'omit']);
});
