import {httpTransport} from '../../platform/network/httpTransport';
import {TransportFailure} from '../../platform/network/httpTransportTypes';
import type {ChatSession} from '../chatSession';
import {LOG_GROUPS, Logger} from '../logger/logger';
import {safelyParseJSON} from '../utils/json';
import {compactObject, dropNulls} from '../utils/objects';
import {addressOf, isSameOrigin, pathOf} from './addresses';
import {type AnswerShape, readAnswer} from './answerShape';
import {contentOf, withQuery} from './content';
import {isXHRError, RequestError} from './requestError';

export type HeaderValues = Record<string, string | number | boolean>;

/** What the middlewares know of the session when a request is sent. */
export interface RestRequestContext {
  /** The chat server that the session belongs to, when it is not the one in use. */
  baseURL?: string;
  appId?: string;
  userId?: string;
  session?: ChatSession;
  sessionToken?: string | null;
  /** Tells whether the stored token has been removed or set anew since. */
  tokenGeneration?: number;
  userAgent?: string;
  platform?: string;
}

export interface RequestOptions {
  headers?: HeaderValues;
  params?: Record<string, unknown>;
  /** Replaces the client's base address; empty for an address outside. */
  baseURL?: string;
  /** Turns the body into the text that is sent. */
  transformRequest?: (body: unknown) => string;
  /** Sends the fields of the body as multipart form data. */
  multipart?: boolean;
  /** Marks a request that its caller repeats by itself. Nothing is repeated here. */
  backoff?: boolean;
  /** Milliseconds. */
  timeout?: number;
  /** An answer of another kind is a failure. Web pages always are one: they don't come from the chat server. */
  expects?: AnswerShape;
  /** Sends the request in the name of another session than the present one. */
  context?: RestRequestContext;
  /** Goes over https alone, unless the chat server itself is reached without, as while an app is being developed. */
  isSecret?: boolean;
}

export interface RestResponse<Body = unknown> {
  /** Servers write null for what has no value; here it is left out. */
  data: Body;
  status: number;
  /** By lower-case name. */
  headers: Record<string, string>;
}

export type PendingResponse<Body> = Promise<RestResponse<Body>> & {cancel(): void};

export interface OutgoingRequest {
  context: RestRequestContext;
  options: RequestOptions & {headers: HeaderValues};
}

export type Middleware = (
  request: OutgoingRequest,
  next: (request: OutgoingRequest) => OutgoingRequest,
) => OutgoingRequest;

/** Sees every outcome, and can change none. */
export interface ResponseInterceptor {
  onResponse?(response: RestResponse, request: SentRequest): void;
  onError?(error: RequestError, request: SentRequest): void;
}

export interface SentRequest extends OutgoingRequest {
  /** The address without the base address and the query. */
  path: string;
}

export interface RestClientSetup {
  middlewares: Middleware[];
  getContext(): Promise<RestRequestContext>;
  /** Whether a request that names no session of its own may be sent now. */
  allows?(path: string): boolean;
  options: {baseURL: string; interceptors: {response: ResponseInterceptor[]}};
}

export interface PlainRestClient {
  get<Body = unknown>(url: string, options?: RequestOptions): PendingResponse<Body>;
  post<Body = unknown>(url: string, body?: unknown, options?: RequestOptions): PendingResponse<Body>;
}

interface Request {
  method: 'GET' | 'POST';
  url: string;
  body?: unknown;
  options: RequestOptions;
}

const DEFAULT_TIMEOUT = 60000;
/** A file may take long. One that has begun to go out and then stands still never arrives, and Android would wait forever. */
const STALLED_AFTER = 120000;
/** Browsers don't tell whether it has. */
const LONGEST_UPLOAD = 600000;

/**
 * An HTTP client with middlewares and response interceptors. Both serve the server behind the base address alone:
 * a request to any other address carries only what its caller gave.
 */
export class RestClient implements PlainRestClient {
  /** The same client without middlewares and interceptors. */
  readonly baseRestClient: PlainRestClient = {
    get: (url, options = {}) => this.start({method: 'GET', url, options}, false),
    post: (url, body, options = {}) => this.start({method: 'POST', url, body, options}, false),
  };

  constructor(private setup?: RestClientSetup) {}

  setUp(setup: RestClientSetup): void {
    this.setup = setup;
  }

  get<Body = unknown>(url: string, options: RequestOptions = {}): PendingResponse<Body> {
    return this.start({method: 'GET', url, options}, true);
  }

  post<Body = unknown>(url: string, body?: unknown, options: RequestOptions = {}): PendingResponse<Body> {
    return this.start({method: 'POST', url, body, options}, true);
  }

  private start<Body>(request: Request, isSession: boolean): PendingResponse<Body> {
    const abort = new AbortController();
    const pending = this.run(request, isSession, abort) as Promise<RestResponse<Body>>;
    return Object.assign(pending, {cancel: () => abort.abort()});
  }

  private async run(request: Request, isSession: boolean, abort: AbortController): Promise<RestResponse> {
    const {setup} = this;
    const {method, url, options} = request;
    if (!setup) throw new RequestError({message: 'No server has been chosen yet', method, path: pathOf(url)});
    const {interceptors} = setup.options;
    const baseURL = options.context?.baseURL ?? setup.options.baseURL;
    const address = addressOf(url, options.baseURL ?? baseURL);
    const path = pathOf(address, baseURL);
    if (options.isSecret && !isEncrypted(address) && isEncrypted(baseURL)) {
      throw new RequestError({message: 'The line is open to others', method, path});
    }
    // Nothing of the session may go where the chat server points.
    const isChatServer = isSameOrigin(address, baseURL);
    if (!isSession || !isChatServer) return send({...request, address, path, abort, isChatServer});

    const addHeaders = setup.middlewares.reduceRight<(outgoing: OutgoingRequest) => OutgoingRequest>(
      (next, middleware) => outgoing => middleware(outgoing, next),
      outgoing => outgoing,
    );
    const context = options.context ?? (await setup.getContext());
    if (!options.context && setup.allows?.(path) === false) {
      throw new RequestError({message: 'The session has ended', method, path, isCancelled: true});
    }
    const sent = {...addHeaders({context, options: {...options, headers: {...options.headers}}}), path};
    const notify = (report: (interceptor: ResponseInterceptor) => void) =>
      interceptors.response.forEach(guard(report));
    try {
      const answered = await send({
        ...request,
        options: sent.options,
        address,
        path,
        abort,
        isChatServer,
      });
      const answer = readAnswer(answered.data, options.expects);
      if (!answer) throw notFromServer({method, path}, answered);
      const response = {...answered, ...answer};
      notify(interceptor => interceptor.onResponse?.(response, sent));
      return response;
    } catch (error) {
      if (isXHRError(error)) notify(interceptor => interceptor.onError?.(error, sent));
      throw error;
    }
  }
}

const isEncrypted = (address: string): boolean => /^\s*https:/i.test(address);

/** As with a gateway that says so by itself: the chat server is behind it, and has not answered. */
const notFromServer = (request: {method: string; path: string}, {data}: RestResponse): RequestError =>
  new RequestError({
    ...request,
    message: 'The answer is not that of the chat server',
    response: {status: 502, data},
  });

const guard =
  (report: (interceptor: ResponseInterceptor) => void) =>
  (interceptor: ResponseInterceptor): void => {
    try {
      report(interceptor);
    } catch (error) {
      Logger.error(LOG_GROUPS.API_CLIENT, 'Error in a response interceptor', error);
    }
  };

/** Tokens and receipts come as plain text, also those that are made of digits: a number is one only where it is expected. */
function readBody(text: string, expects: AnswerShape | undefined): unknown {
  const body = dropNulls(safelyParseJSON<unknown>(text, text));
  return typeof body === 'number' && expects !== 'number' ? text : body;
}

interface ReadyRequest extends Request {
  address: string;
  path: string;
  abort: AbortController;
  isChatServer: boolean;
}

async function send(request: ReadyRequest): Promise<RestResponse> {
  const {method, address, path, body, options, abort, isChatServer} = request;
  const {timeout = options.multipart ? STALLED_AFTER : DEFAULT_TIMEOUT} = options;
  let isLate = false;
  const giveUp = () => {
    isLate = true;
    abort.abort();
  };
  let timer: ReturnType<typeof setTimeout> | undefined;
  const wait = (duration: number) => {
    clearTimeout(timer);
    timer = setTimeout(giveUp, duration);
  };
  if (timeout) wait(options.multipart ? LONGEST_UPLOAD : timeout);
  try {
    const {status, headers, text} = await httpTransport.send({
      method,
      address: withQuery(address, compactObject(options.params ?? {})),
      ...contentOf({...options, body}),
      signal: abort.signal,
      onProgress: options.multipart ? () => wait(timeout) : undefined,
      isChatServer,
    });
    const data = readBody(text, options.expects);
    if (status >= 200 && status < 300) return {data, status, headers};
    const message = `Request failed with status code ${status}`;
    throw new RequestError({message, method, path, response: {status, data}, responseText: text});
  } catch (error) {
    if (isXHRError(error)) throw error;
    if (isLate) throw new RequestError({message: `timeout of ${timeout}ms exceeded`, method, path});
    if (abort.signal.aborted) {
      throw new RequestError({message: 'Request cancelled by user', method, path, isCancelled: true});
    }
    const message = error instanceof Error ? error.message : 'Request failed';
    const responseText = error instanceof TransportFailure ? error.responseText : undefined;
    throw new RequestError({message, method, path, responseText});
  } finally {
    clearTimeout(timer);
  }
}
