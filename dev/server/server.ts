/*
 * Starts the chat server and leads each request through answer: unmatched paths may go to the
 * page, dev routes are run at once, and the rest is recorded and gets a prepared or the usual
 * answer. Open routes run as they are, signed ones only with a session. The world is held in one
 * variable that a reset replaces, so requests, broker and close read it anew each time and must
 * not keep it.
 */
import {createServer, type IncomingMessage, type ServerResponse} from 'node:http';
import type {AddressInfo} from 'node:net';
import {setTimeout as wait} from 'node:timers/promises';
import {APP_ID} from './brand/appId';
import {readBody} from './http/body';
import {type Exchange, FileAnswer, HttpError, type SignedExchange} from './http/exchange';
import {createNullWriter} from './http/nulls';
import {makeRouter, type RouteMatch} from './http/router';
import {createPage, type PageSource} from './page';
import {appointmentRoutes} from './routes/appointments';
import {callRoutes} from './routes/calls';
import {conversationRoutes} from './routes/conversations';
import {devRoutes} from './routes/dev';
import {eventRoutes} from './routes/events';
import {fileRoutes, uploadRoutes} from './routes/files';
import {formRoutes, vaultRoutes} from './routes/forms';
import {handshakeRoutes} from './routes/handshake';
import {knowledgeBaseRoutes} from './routes/knowledgeBase';
import {messageRoutes} from './routes/messages';
import {pageRoutes} from './routes/pages';
import {userRoutes} from './routes/users';
import {BROKER_PATH, createBroker} from './world/broker';
import {type PreparedAnswer, plainHeaders, takePreparedAnswer} from './world/record';
import {renewToken, requireSession, signUserId} from './world/sessions';
import {createWorld, makeSecret} from './world/world';

export interface ServerOptions {
  /** Any free one when left out. */
  port?: number;
  /** The host page: `true` serves it from its sources, a folder's path serves what was built there. */
  page?: PageSource;
}

export interface RunningServer {
  url: string;
  appId: string;
  /** What the brand's own server gives a user who has signed in there. */
  signatureOf: (userId: string) => string;
  close: () => Promise<void>;
}

const findOpen = makeRouter<Exchange>(handshakeRoutes, vaultRoutes, fileRoutes, pageRoutes);
const findSigned = makeRouter<SignedExchange>(
  conversationRoutes,
  messageRoutes,
  userRoutes,
  eventRoutes,
  uploadRoutes,
  formRoutes,
  knowledgeBaseRoutes,
  callRoutes,
  appointmentRoutes,
);

/** The chat server, with page, requests and broker on one port of this machine alone. */
export async function startServer({port = 0, page}: ServerOptions = {}): Promise<RunningServer> {
  // The promise runs its function at once, so begin is the real resolve before anything can call
  // it.
  let begin = () => {};
  const hasBegun = new Promise<void>(resolve => {
    begin = resolve;
  });
  // Who comes while the page is being made waits.
  const http = createServer((request, response) => void hasBegun.then(() => answer(request, response)));
  await new Promise<void>((resolve, reject) => {
    // A port that is taken is reported as an event, not thrown, and would otherwise leave the
    // promise open.
    http.once('error', reject);
    http.listen(port, '127.0.0.1', resolve);
  });

  const writeNulls = createNullWriter();
  // A function, because the world is made further down, needs the broker for publishing, and is
  // replaced by a reset.
  const broker = await createBroker(() => world);
  // Made after listening, when the port is known even if it was given as 0. Every world gets these
  // same settings, so origin and secret outlast a reset.
  const settings = {
    origin: `http://localhost:${(http.address() as AddressInfo).port}`,
    secret: makeSecret(),
    publish: (topic: string, event: unknown) => broker.publish(topic, writeNulls(event)),
  };
  let world = createWorld(settings);
  const host = page ? await createPage(page, http) : undefined;

  const findDev = makeRouter(
    devRoutes({
      setBrokerRunning: broker.setRunning,
      reset() {
        world.end();
        world = createWorld(settings);
        // Stopping drops the clients, whose sessions belong to the old world. Starting again also
        // revives a broker that a test had stopped.
        broker.setRunning(false);
        broker.setRunning(true);
      },
    }),
  );

  http.on('upgrade', (request, socket, head) => {
    // Upgrades for other paths are left alone, as the page was given the same http server. The
    // whole URL is compared, so a query would not match.
    if (request.url === BROKER_PATH) broker.acceptSocket(request, socket, head);
  });

  // World, page and dev routes exist from here on, so waiting requests can be answered.
  begin();
  return {
    url: settings.origin,
    appId: APP_ID,
    signatureOf: userId => signUserId(world, userId),
    async close() {
      world.end();
      await broker.close();
      await host?.close();
      // http.close waits for open connections, and kept-alive ones could hold it up.
      http.closeAllConnections();
      await new Promise(resolve => http.close(resolve));
    },
  };

  async function answer(request: IncomingMessage, response: ServerResponse): Promise<void> {
    const url = new URL(request.url ?? '/', settings.origin);
    const method = request.method ?? 'GET';
    const path = url.pathname;
    try {
      // Matching is inside the try, so that a URIError from it becomes a 400.
      const dev = findDev(method, path);
      const open = findOpen(method, path);
      const signed = findSigned(method, path);
      // Must come before the body is read: the page gets the request with its stream untouched.
      if (!dev && !open && !signed && host && !isApiPath(path)) {
        host.serve(request, response);
        return;
      }

      const {recorded, ...content} = await readBody(request);
      const exchange: Exchange = {
        world,
        method,
        path,
        params: {},
        query: Object.fromEntries(url.searchParams),
        headers: plainHeaders(request.headers),
        answerHeaders: {},
        ...content,
      };
      // Dev calls are neither recorded nor subject to prepared answers, so a test can always steer
      // the server.
      if (dev) {
        send(response, 200, await run(dev, exchange), exchange.answerHeaders);
        return;
      }

      const {query, headers} = exchange;
      // Recorded before anything can fail below, so requests that get a prepared failure are
      // listed too.
      world.requests.push({method, path, query, headers, body: recorded, time: Date.now()});
      const prepared = takePreparedAnswer(world, method, path);
      // A status of 0 counts as given, hence the comparison with undefined. With only a delay or
      // headers, the usual answer follows.
      if (prepared && (prepared.status !== undefined || prepared.body !== undefined)) {
        await sendPrepared(response, prepared);
        return;
      }

      // The request itself counts as late: what it does to the world happens only after the wait.
      if (prepared?.delay && prepared.arrivesLate) await wait(prepared.delay);
      // Otherwise the usual answer is worked out at once, also when it is to arrive later.
      const result = await answerUsually(exchange, open, signed);
      if (prepared?.delay && !prepared.arrivesLate) await wait(prepared.delay);
      // Prepared headers come last and win over those of the route.
      send(response, result.status, writeNulls(result.body), {
        ...exchange.answerHeaders,
        ...prepared?.headers,
      });
    } catch (error) {
      // Reached by faults in dev routes, the page or the reading of the body; answerUsually turns
      // its own into results.
      const failure = describeFailure(error);
      send(response, failure.status, failure.body, {});
    }
  }
}

async function answerUsually(
  exchange: Exchange,
  open: RouteMatch<Exchange> | undefined,
  signed: RouteMatch<SignedExchange> | undefined,
) {
  // Failures are returned and not thrown, so that a prepared delay and headers apply to them as
  // well.
  try {
    if (open) return {status: 200, body: await run(open, exchange)};
    // Comes before the session check, so an unknown path is a 404 even without a token.
    if (!signed) throw new HttpError(404, `Nothing answers ${exchange.method} ${exchange.path}`);
    const session = requireSession(exchange.world, exchange.headers);
    // The copy is shallow: the route writes into the same answerHeaders that answer sends later.
    const body = await run(signed, {...exchange, session, account: session.account});
    const isAutomatic = exchange.headers['x-chat-auto'] === 'true';
    // Checked after the route has run, since that may have ended the session. Automatic requests
    // do not renew the token.
    if (!isAutomatic && !session.ended && session.renewAt < Date.now()) {
      exchange.answerHeaders['x-chat-refresh-token'] = renewToken(exchange.world, session);
    }
    return {status: 200, body};
  } catch (error) {
    return describeFailure(error);
  }
}

/**
 * The params found in the path replace the empty ones of the exchange.
 */
const run = <Kind extends Exchange>({params, handle}: RouteMatch<Kind>, exchange: Kind) =>
  handle({...exchange, params});

/**
 * Only an HttpError shows its own message to the client; an unexpected error goes to the console
 * and becomes a 500.
 */
function describeFailure(error: unknown) {
  if (error instanceof HttpError) return {status: error.status, body: {message: error.message}};
  if (error instanceof URIError) return {status: 400, body: {message: 'The path is not well encoded'}};
  console.error(error);
  return {status: 500, body: {message: 'The local server has a fault; see its console'}};
}

async function sendPrepared(response: ServerResponse, prepared: PreparedAnswer): Promise<void> {
  if (prepared.delay) await wait(prepared.delay);
  if (prepared.status === 0) response.destroy();
  else send(response, prepared.status ?? 200, prepared.body, prepared.headers ?? {});
}

function send(
  response: ServerResponse,
  status: number,
  body: unknown,
  headers: Record<string, string>,
): void {
  // The client may have gone during a delay.
  if (response.destroyed) return;
  if (body instanceof FileAnswer) {
    sendFile(response, status, body, headers);
    return;
  }
  response.writeHead(status, {
    'content-type': 'application/json; charset=utf-8',
    'cache-control': 'no-store',
    ...headers,
  });
  // JSON.stringify gives no string for undefined, so such an answer has an empty body.
  response.end(body === undefined ? '' : JSON.stringify(body));
}

/** Players ask for the part from which they want to go on: without it they would start anew. */
function sendFile(
  response: ServerResponse,
  status: number,
  file: FileAnswer,
  headers: Record<string, string>,
): void {
  const content = Buffer.from(file.content);
  // Only a single range with a start is understood; for "bytes=-500" or several ranges first stays
  // undefined and the whole file is sent.
  const [, first, last] = /^bytes=(\d+)-(\d*)$/.exec(response.req.headers.range ?? '') ?? [];
  const common = {'content-type': file.type, 'accept-ranges': 'bytes', ...file.headers, ...headers};
  if (status !== 200 || first === undefined) {
    response.writeHead(status, {...common, 'content-length': content.length});
    response.end(content);
    return;
  }
  const start = Number(first);
  // The last byte of a range is included, the end of subarray is not: "bytes=0-99" takes
  // subarray(0, 100), which is 100 bytes. An end beyond the file is cut to its length.
  const part = content.subarray(start, last ? Number(last) + 1 : undefined);
  const range = part.length ? `${start}-${start + part.length - 1}` : '*';
  response.writeHead(part.length ? 206 : 416, {
    ...common,
    'content-range': `bytes ${range}/${content.length}`,
    'content-length': part.length,
  });
  response.end(part);
}

/** Paths that only the server answers: a mistyped one must not end in the page. */
const isApiPath = (path: string) => /^\/(?:livechat|video-chat|co-browse|api|vault)\//.test(path);
