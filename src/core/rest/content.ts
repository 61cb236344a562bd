import {constructQueryString} from '../utils/query';
import type {HeaderValues} from './httpClient';

interface Content {
  body?: unknown;
  headers?: HeaderValues;
  /** Turns the body into the text that is sent. */
  transformRequest?: (body: unknown) => string;
  /** Sends the fields of the body as multipart form data. */
  multipart?: boolean;
}

/** A device's name may hold what no header can carry. */
const UNFIT_FOR_HEADERS = /[^\x20-\x7e\xa0-\xff]/g;

const readHeaders = (given: HeaderValues): Record<string, string> =>
  Object.fromEntries(
    Object.entries(given).map(([name, value]) => [
      name.toLowerCase(),
      String(value).replace(UNFIT_FOR_HEADERS, '').trim(),
    ]),
  );

function toFormData(body: unknown): FormData {
  const form = new FormData();
  for (const [name, value] of Object.entries(body ?? {})) form.append(name, value);
  return form;
}

/** A request's headers and body as they are sent: a record as JSON, a text as a form's. */
export function contentOf({body, headers: given = {}, transformRequest, multipart}: Content) {
  const headers = {accept: 'application/json, text/plain, */*', ...readHeaders(given)};
  const {'content-type': type, ...others} = headers as Record<string, string>;
  // Its boundary is known to the device alone.
  if (multipart) return {headers: others, body: toFormData(body)};

  const content = transformRequest ? transformRequest(body) : body;
  if (content == null) return {headers: others};
  const isText = typeof content === 'string';
  const usualType = isText ? 'application/x-www-form-urlencoded' : 'application/json';
  return {
    headers: {...others, 'content-type': type ?? usualType},
    body: isText ? content : JSON.stringify(content),
  };
}

export function withQuery(address: string, params: Record<string, unknown> = {}): string {
  const query = constructQueryString(params);
  return query ? `${address}${address.includes('?') ? '&' : '?'}${query}` : address;
}
