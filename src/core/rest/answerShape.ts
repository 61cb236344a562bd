import {asNumber, type Read} from '../recordReaders';
import {isPlainRecord} from '../utils/objects';
import {isWebPage} from './webPage';

const shapes = {
  record: (body: unknown) => (isPlainRecord(body) ? body : undefined),
  list: (body: unknown) => (Array.isArray(body) ? body : undefined),
  number: asNumber,
  text: (body: unknown) => (typeof body === 'string' ? body : undefined),
} satisfies Record<string, Read>;

/** What the body of an answer is, or how it is read. Where that gives nothing, the answer is a failure. */
export type AnswerShape<Body = unknown> = keyof typeof shapes | Read<Body>;

/** Gives nothing for what is no answer of the chat server. */
export function readAnswer(body: unknown, expected: AnswerShape | undefined): {data: unknown} | undefined {
  if (typeof body === 'string' && isWebPage(body)) return undefined;
  if (!expected) return {data: body};
  const data = (typeof expected === 'function' ? expected : shapes[expected])(body);
  return data === undefined ? undefined : {data};
}
