/*
 * Puts an adapter of its own into the shared HTTP transport, which records each request and
 * answers it from memory. The usual answer depends on the path, and the first matching rule can
 * delay it, replace parts of it or turn it into an error. Requests, sessions and rules belong to
 * one start of the server; `stop` puts the former adapter back.
 */
import {AxiosError, type AxiosResponse, type InternalAxiosRequestConfig} from 'axios';
import {transport} from '../../core/rest/httpClient';

interface Request {
  method: string;
  path: string;
  headers: Record<string, string>;
  body: Record<string, unknown>;
}

interface Answer {
  status?: number;
  data?: unknown;
  headers?: Record<string, string>;
}

/**
 * What a rule leaves out is taken from the usual answer: one with only `status: 500` still carries
 * the usual data.
 */
interface Rule extends Answer {
  path: string;
  /** How many requests it takes; all of them when left out. */
  times?: number;
  /** The answer waits for it. */
  until?: Promise<unknown>;
}

const HANDSHAKE = '/livechat/handshake/appHandshake';

/**
 * Stands in for the chat server below the REST client. Like the real one it resumes a session by its token, signs a
 * user in by the signature, and makes everybody else a new visitor.
 */
export function startFakeChatServer() {
  const requests: Request[] = [];
  const sessions = new Map<string, string>();
  let rules: Rule[] = [];

  function handshake({body}: Request): Answer {
    const user = body.chatUser as {userId: string} | undefined;
    const resumed = sessions.get(String(body.chatSessionToken));
    // A named user goes before a token. On a fresh server the first visitor is `A_1` with
    // `token-1-A_1`; coming back with it they stay `A_1` and get `token-2-A_1`; user `anna` then
    // becomes `C_anna` with `token-3-C_anna`. The number grows with each handshake, so tokens
    // don't repeat, and older ones still resume.
    const userId = user ? `C_${user.userId}` : (resumed ?? `A_${sessions.size + 1}`);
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

  function usualAnswer(request: Request): Answer {
    if (request.path.startsWith('/livechat/handshake/application/'))
      return {data: {id: 'app', name: 'Brand'}};
    if (request.path === HANDSHAKE) return handshake(request);
    if (request.path === '/livechat/conversation/chatUser') return {data: request.body};
    return {data: {results: []}};
  }

  async function answer(config: InternalAxiosRequestConfig): Promise<AxiosResponse> {
    const path = new URL(config.url ?? '').pathname;
    const headers = Object.fromEntries(
      Object.entries(config.headers.toJSON()).map(([name, value]) => [name.toLowerCase(), String(value)]),
    );
    const body = typeof config.data === 'string' ? JSON.parse(config.data) : {};
    const request = {method: config.method ?? 'get', path, headers, body};
    requests.push(request);

    // Rules are tried in the order they were added. One with `times: 2` serves two requests and is
    // then passed over at 0, while one without `times` matches for good and hides later rules for
    // the same path.
    const rule = rules.find(({path: start, times = 1}) => path.startsWith(start) && times > 0);
    if (rule?.times) rule.times -= 1;
    // Worked out before the wait and before any error, so a handshake that a rule delays or fails
    // has still made its session.
    const usual = usualAnswer(request);
    await rule?.until;
    const {status = 200, data, headers: answered = {}} = {...usual, ...rule};
    const response = {status, data, headers: answered, config, statusText: ''} as AxiosResponse;
    // Status 0 plays a lost connection: the error has no response, unlike those from 400 on. An
    // axios adapter has to reject by itself, since axios doesn't check the status after it.
    if (status === 0) throw new AxiosError('Network Error', AxiosError.ERR_NETWORK, config);
    if (status >= 400) {
      throw new AxiosError(
        `Request failed with status code ${status}`,
        undefined,
        config,
        undefined,
        response,
      );
    }
    return response;
  }

  const {adapter} = transport.defaults;
  transport.defaults.adapter = answer;

  return {
    requests,
    /** The user behind a token. */
    userOf: (token: string | null) => sessions.get(String(token)),
    respond: (rule: Rule) => void rules.push(rule),
    repair: () => {
      // Requests that already wait for an `until` keep the rule they found.
      rules = [];
    },
    stop: () => {
      transport.defaults.adapter = adapter;
    },
  };
}
