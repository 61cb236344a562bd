import {safelyParseJSON} from '../../src/core/utils/json';
import {httpTransport} from '../../src/platform/network/httpTransport';
import {
  type HttpAnswer,
  type HttpRequest,
  TransportFailure,
} from '../../src/platform/network/httpTransportTypes';

export interface Request {
  method: string;
  origin: string;
  path: string;
  query: Record<string, string>;
  headers: Record<string, string>;
  body: Record<string, unknown>;
}

export interface Answer {
  status?: number;
  data?: unknown;
  headers?: Record<string, string>;
}

interface Rule extends Answer {
  path: string;
  /** How many requests it takes; all of them when left out. */
  times?: number;
  /** The answer waits for it. */
  until?: Promise<unknown>;
  /** So many milliseconds later. */
  delay?: number;
  /** It is the request that takes so long. */
  arrivesLate?: boolean;
  /** The server never gets to know of the request. */
  isUnheard?: boolean;
}

const HANDSHAKE = '/livechat/handshake/appHandshake';

/**
 * Stands in for the chat server below the REST client. Like the real one it resumes a session by its token, signs a
 * user in by the signature, knows the customers whom a brand numbers itself, and makes everybody else a new visitor.
 * Applications can have an address of their own. What it says of conversations is given.
 */
export function startFakeChatServer(
  addresses: Record<string, string> = {},
  answerMore: (request: Request) => Answer | undefined = () => undefined,
) {
  const requests: Request[] = [];
  const sessions = new Map<string, string>();
  /** Whose messages the phone is sent while its app is closed. */
  const registrations = new Map<string, {appId: string; userId?: string; deviceToken: unknown}>();
  const signedInAs = new Map<string, string>();
  /** Visitors who may have signed in, for all that the app has been told. */
  const undecided = new Set<string>();
  let rules: Rule[] = [];

  /** Each renewal makes a token longer. */
  const userOf = (token: unknown) => sessions.get(String(token).replace(/\++$/, ''));

  function handshake({body}: Request): Answer {
    const visitor = userOf(body.secondaryChatToken);
    if (visitor?.startsWith('C_')) return {status: 400};
    const user = body.chatUser as {userId: string} | undefined;
    const {customerNo} = (body.customUser ?? {}) as {customerNo?: string};
    const numbered = customerNo && `A_customer_${customerNo}`;
    const resumed = userOf(body.chatSessionToken);
    const userId = user ? `C_${user.userId}` : (numbered ?? resumed ?? `A_${sessions.size + 1}`);
    if (visitor) signedInAs.set(visitor, userId);
    const chatSessionToken = `token-${sessions.size + 1}-${userId}`;
    sessions.set(chatSessionToken, userId);
    return {
      data: {
        chatSessionToken,
        chatUser: {userId},
        inboxServerUrl: 'wss://inbox.test/mqtt',
        userInbox: userId,
      },
    };
  }

  /** As any other, the answer can bring a newer token to whoever has asked. */
  function register({origin, path, headers, body: {deviceToken}}: Request): Answer {
    const userId = userOf(headers['x-chat-token']);
    const appId = headers['x-chat-appid'];
    if (origin !== (addresses[appId] ?? origin)) return {status: 401};
    const key = `${appId} ${userId} ${deviceToken}`;
    if (path.endsWith('/unregister-device')) registrations.delete(key);
    else registrations.set(key, {appId, userId, deviceToken});
    return {data: {status: 'success'}, headers: {'x-chat-refresh-token': `${headers['x-chat-token']}+`}};
  }

  function usualAnswer(request: Request): Answer {
    const given = answerMore(request);
    if (given) return given;
    if (request.path.startsWith('/livechat/event/push')) return register(request);
    if (request.path.startsWith('/livechat/handshake/application/'))
      return {data: {id: 'app', name: 'Brand', chatUrl: addresses[request.path.split('/')[4]]}};
    if (request.path === HANDSHAKE) return handshake(request);
    if (request.path === '/livechat/conversation/chatUser') return {data: request.body};
    return {data: {results: []}};
  }

  async function answer({method, address, headers, body}: HttpRequest): Promise<HttpAnswer> {
    const {origin, pathname: path, searchParams} = new URL(address);
    const request = {
      method,
      origin,
      path,
      query: Object.fromEntries(searchParams),
      headers,
      body: typeof body === 'string' ? safelyParseJSON<Request['body']>(body, {}) : {},
    };
    requests.push(request);

    const rule = rules.find(({path: start, times = 1}) => path.startsWith(start) && times > 0);
    if (rule?.times) rule.times -= 1;
    const visitor = path === HANDSHAKE && userOf(request.body.secondaryChatToken);
    const wasUndecided = visitor && undecided.has(visitor);
    if (visitor) undecided.add(visitor);
    const wait = () => new Promise(resolve => setTimeout(resolve, rule?.delay));
    if (rule?.arrivesLate) await wait();
    // Whatever else goes wrong, the server may have done what it was asked.
    const isRefused = rule?.isUnheard || Math.floor((rule?.status ?? 0) / 100) === 4;
    const usual = isRefused ? {} : usualAnswer(request);
    if (rule?.delay && !rule.arrivesLate) await wait();
    await rule?.until;
    const {status = 200, data, headers: answered = {}} = {...usual, ...rule};
    if (status === 0) throw new TransportFailure();
    if (visitor && isRefused && !wasUndecided) undecided.delete(visitor);
    const {chatUser} = (data ?? {}) as {chatUser?: {userId: string}};
    if (chatUser) undecided.delete(chatUser.userId);
    return {status, headers: answered, text: JSON.stringify(data) ?? ''};
  }

  const send = (request: HttpRequest) =>
    new Promise<HttpAnswer>((resolve, reject) => {
      request.signal?.addEventListener('abort', () => reject(new TransportFailure()));
      answer(request).then(resolve, reject);
    });

  const {send: sendForReal} = httpTransport;
  httpTransport.send = send;

  return {
    requests,
    /** For an app that is started with modules of its own. */
    send,
    /** The user behind a token. */
    userOf,
    pushed: () => [...new Set([...registrations.values()].map(({userId}) => userId))],
    /** Of which application's users this token gets the messages. */
    registeredFor: (token: string) =>
      [...registrations.values()]
        .filter(({deviceToken}) => deviceToken === token)
        .map(({appId, userId}) => `${appId} ${userId}`),
    /** Who has the chats of a visitor now. */
    ownerOf: (visitor: string) => signedInAs.get(visitor) ?? visitor,
    /** Everybody who was here without a name. */
    visitors: () => [...sessions.values()].filter(userId => userId.startsWith('A_')),
    mayHaveSignedIn: (visitor: string) => undecided.has(visitor),
    respond: (rule: Rule) => void rules.push(rule),
    repair: () => {
      rules = [];
    },
    stop: () => {
      httpTransport.send = sendForReal;
    },
  };
}
