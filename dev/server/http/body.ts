/*
 * Reads a request's body to its end and sorts it by content type into one shape. Forms fill
 * `body`, and multipart ones `files` as well; anything else is parsed as JSON, where a record goes
 * to `body` and a list to `items`. Parts that do not apply stay empty, so callers need no checks
 * for undefined.
 */
import type {IncomingMessage} from 'node:http';
import type {LooseRecord} from '../../../src/core/records';
import {badRequest, HttpError, isRecord, type UploadedFile} from './exchange';

const LARGEST_BODY = 64 * 1024 * 1024;

export interface ReadBody {
  /** What `/dev/requests` shows. */
  recorded: unknown;
  body: LooseRecord;
  items: LooseRecord[];
  files: UploadedFile[];
}

export async function readBody(request: IncomingMessage): Promise<ReadBody> {
  const content = await collect(request);
  const type = request.headers['content-type'] ?? '';
  // Has to come before the JSON branch, because an empty text does not parse and would be answered
  // with a 400.
  if (content.length === 0) return {recorded: undefined, body: {}, items: [], files: []};
  if (type.startsWith('multipart/form-data')) return readForm(content, type);
  if (type.startsWith('application/x-www-form-urlencoded')) {
    // When a name occurs more than once, its last value wins.
    const body = Object.fromEntries(new URLSearchParams(content.toString()));
    return {recorded: body, body, items: [], files: []};
  }
  return readJson(content.toString());
}

async function collect(request: IncomingMessage): Promise<Buffer> {
  const chunks: Buffer[] = [];
  let size = 0;
  for await (const chunk of request as AsyncIterable<Buffer>) {
    size += chunk.length;
    // Checked before the chunk is kept, so reading stops at the first one beyond the limit; a body
    // of exactly 64 MiB still passes.
    if (size > LARGEST_BODY) throw new HttpError(413, 'The request is too large');
    chunks.push(chunk);
  }
  return Buffer.concat(chunks);
}

function readJson(text: string): ReadBody {
  let value: unknown;
  try {
    value = JSON.parse(text);
  } catch {
    throw badRequest('The body is not JSON');
  }
  // A bare value such as 5 or null is recorded, but gives an empty body and no items. Entries of a
  // list that are not records are dropped from `items`.
  return {
    recorded: value,
    body: isRecord(value) ? value : {},
    items: Array.isArray(value) ? value.filter(isRecord) : [],
    files: [],
  };
}

async function readForm(content: Buffer, type: string): Promise<ReadBody> {
  // Borrows the platform's own multipart parser. It needs the whole content type, since the
  // boundary stands in it.
  const response = new Response(new Uint8Array(content), {headers: {'content-type': type}});
  const form = await response.formData().then(entriesOf, () => {
    throw badRequest('The form cannot be read; does its content type name the boundary?');
  });
  const body: LooseRecord = {};
  const recorded: LooseRecord = {};
  const files: UploadedFile[] = [];
  for (const [field, value] of form) {
    if (typeof value === 'string') {
      body[field] = value;
      recorded[field] = value;
    } else {
      const {name, type, size} = value;
      files.push({field, name, type, content: Buffer.from(await value.arrayBuffer())});
      // Keeps a description in place of the bytes, so that the record stays small and can be
      // written as JSON.
      recorded[field] = {name, type, size};
    }
  }
  return {recorded, body, items: [], files};
}

/** The toolkit's types put their own, smaller form data in the place of the platform's. */
const entriesOf = (form: unknown) => form as Iterable<[field: string, value: string | File]>;
