import type {LooseRecord} from '../../../src/core/records';
import type {Account} from '../world/accounts';
import type {Session} from '../world/sessions';
import type {World} from '../world/world';

/** One request on its way to its answer. */
export interface Exchange {
  world: World;
  method: string;
  path: string;
  /** The parts of the path that the route names with a colon, decoded. */
  params: Record<string, string>;
  query: Record<string, string>;
  headers: Record<string, string>;
  /** The body when it is a record: JSON, or the fields of a form. Empty otherwise. */
  body: LooseRecord;
  /** The body when it is a list. Empty otherwise. */
  items: LooseRecord[];
  files: UploadedFile[];
  answerHeaders: Record<string, string>;
}

/** A request whose token has been checked. */
export interface SignedExchange extends Exchange {
  session: Session;
  account: Account;
}

export interface UploadedFile {
  field: string;
  name: string;
  type: string;
  content: Buffer;
}

/** From "METHOD /path/:param" to what answers it. The result becomes the JSON body; nothing gives an empty one. */
export type Routes<Kind extends Exchange> = Record<string, (exchange: Kind) => unknown>;

/** An answer that is not JSON. */
export class FileAnswer {
  constructor(
    readonly type: string,
    readonly content: Buffer | string,
    readonly headers: Record<string, string> = {},
  ) {}
}

export class HttpError extends Error {
  constructor(
    readonly status: number,
    message: string,
  ) {
    super(message);
  }
}

export function badRequest(message: string): HttpError {
  return new HttpError(400, message);
}

export function notFound(message: string): HttpError {
  return new HttpError(404, message);
}

export function forbidden(message: string): HttpError {
  return new HttpError(403, message);
}

export const isRecord = (value: unknown): value is LooseRecord =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

export const asText = (value: unknown): string => (typeof value === 'string' ? value : '');
