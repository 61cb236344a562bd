import axios, {AxiosError} from 'axios';
import {requestAdapters} from '../../platform/requestAdapters';
import {LOG_GROUPS, Logger} from '../logger/logger';
import {dropNulls} from '../utils/objects';
import {addressOf, isSameOrigin, pathOf} from './addresses';
import {type AnswerShape, isAnswer} from './answerShape';
import {isXHRError, RequestError} from './requestError';

export type HeaderValues = Record<string, string | number | boolean>;

/** What the middlewares know of the session when a request is sent. */
export interface RestRequestContext {
  appId?: string;
  userId?: string;
  sessionNumber?: number;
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

/** The host app may use the same library, with defaults of its own. */
export const transport = axios.create({
  adapter: requestAdapters,
  // The chat server has no such cookie, and a page's cookies are slow to read.
  xsrfCookieName: undefined,
});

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
    const pending = this.run(request, isSession, abort.signal) as Promise<RestResponse<Body>>;
    return Object.assign(pending, {cancel: () => abort.abort()});
  }

  private async run(request: Request, isSession: boolean, signal: AbortSignal): Promise<RestResponse> {
    const {setup} = this;
    const {method, url, options} = request;
    if (!setup) throw new RequestError({message: 'No server has been chosen yet', method, path: pathOf(url)});
    const {baseURL, interceptors} = setup.options;
    const address = addressOf(url, options.baseURL ?? baseURL);
    const path = pathOf(address, baseURL);
    if (!isSession || !isSameOrigin(address, baseURL)) return send({...request, address, path, signal});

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
      const response = await send({
        ...request,
        options: sent.options,
        address,
        path,
        signal,
        staysWithServer: true,
      });
      if (!isAnswer(response.data, options.expects)) throw notFromServer({method, path}, response);
      notify(interceptor => interceptor.onResponse?.(response, sent));
      return response;
    } catch (error) {
      if (isXHRError(error)) notify(interceptor => interceptor.onError?.(error, sent));
      throw error;
    }
  }
}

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

async function send(
  request: Request & {
    address: string;
    path: string;
    signal: AbortSignal;
    /** Nothing of the session may go where the server points. */
    staysWithServer?: boolean;
  },
): Promise<RestResponse> {
  const {method, address, path, body, options, signal, staysWithServer} = request;
  const {headers, params, multipart, transformRequest, timeout = multipart ? 0 : DEFAULT_TIMEOUT} = options;
  try {
    const response = await transport.request({
      method,
      url: address,
      data: multipart ? toFormData(body) : body,
      headers,
      params,
      timeout,
      signal,
      ...(staysWithServer && {fetchOptions: {redirect: 'error'}}),
      ...(transformRequest && {transformRequest: [transformRequest]}),
    });
    return {
      data: dropNulls(response.data),
      status: response.status,
      headers: {...response.headers} as Record<string, string>,
    };
  } catch (error) {
    throw toRequestError(error, method, path);
  }
}

function toFormData(body: unknown): FormData {
  const form = new FormData();
  for (const [name, value] of Object.entries(body ?? {})) form.append(name, value);
  return form;
}

/** The client's own errors carry everything that was sent; nothing of that may leave this file. */
function toRequestError(error: unknown, method: string, path: string): RequestError {
  if (axios.isCancel(error)) {
    return new RequestError({message: 'Request cancelled by user', method, path, isCancelled: true});
  }
  if (!(error instanceof AxiosError)) {
    return new RequestError({
      message: error instanceof Error ? error.message : 'Request failed',
      method,
      path,
    });
  }
  const {message, response, request} = error;
  return new RequestError({
    message,
    method,
    path,
    response: response && {status: response.status, data: dropNulls(response.data)},
    responseText: responseTextOf(request),
  });
}

function responseTextOf(request: unknown): string | undefined {
  try {
    const {responseText} = request as {responseText?: unknown};
    return typeof responseText === 'string' ? responseText : undefined;
  } catch {
    return undefined;
  }
}
