export interface ErrorResponse {
  status: number;
  data: unknown;
}

interface RequestFailure {
  message: string;
  method: string;
  /** Without the base address and the query. */
  path: string;
  response?: ErrorResponse;
  responseText?: string;
  isCancelled?: boolean;
}

/**
 * A request that failed. It carries neither the headers nor the body that were sent, since the session token and the
 * user's signature are in them. What the server answered is there to read, but stays out of every log.
 */
export class RequestError extends Error {
  override readonly name = 'RequestError';
  readonly method: string;
  readonly path: string;
  readonly status?: number;
  /** The server's answer, when there was one. */
  declare readonly response?: ErrorResponse;
  /** What the platform's request object gave as text; the pinning layer reports itself there. */
  declare readonly request: {responseText?: string};
  declare readonly isCancelled: boolean;

  constructor({message, method, path, response, responseText, isCancelled = false}: RequestFailure) {
    super(message);
    this.method = method;
    this.path = path;
    this.status = response?.status;
    const hidden = {response, request: {responseText}, isCancelled};
    for (const [key, value] of Object.entries(hidden)) Object.defineProperty(this, key, {value});
  }

  toJSON(): {message: string; status?: number; method: string; path: string} {
    const {message, status, method, path} = this;
    return {message, status, method, path};
  }
}

export const isXHRError = (error: unknown): error is RequestError => error instanceof RequestError;

/** The request did not reach the server, or no answer came back. */
export const isNetworkError = (error: unknown): error is RequestError =>
  isXHRError(error) && !error.response && !error.isCancelled;

export const isUnauthorizedRequestError = (error: unknown): error is RequestError =>
  isXHRError(error) && error.status === 401;

export const isBadRequestError = (error: unknown): error is RequestError =>
  isXHRError(error) && error.status === 400;

export const isNotFoundError = (error: unknown): error is RequestError =>
  isXHRError(error) && error.status === 404;

const PASSING_STATUSES: readonly unknown[] = [408, 425, 429];

/** The same request can work a little later: the server was not reached, is busy or broken, or something else answered. */
export const isPassingFailure = (error: unknown): error is RequestError =>
  isNetworkError(error) ||
  (isXHRError(error) && (PASSING_STATUSES.includes(error.status) || Number(error.status) >= 500));

const DOUBTFUL_REFUSALS: readonly unknown[] = [401, 403, 404];

/** A server whose parts lag behind one another says so for a moment of what it gives soon after. */
export const isDoubtfulRefusal = (error: unknown): error is RequestError =>
  isXHRError(error) && DOUBTFUL_REFUSALS.includes(error.status);

/** The server has understood the request, and will answer it in the same way next time. */
export const isRefusal = (error: unknown): error is RequestError =>
  isXHRError(error) && !isPassingFailure(error);
