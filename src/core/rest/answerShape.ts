import {isPlainRecord} from '../utils/objects';

/** What the body of an answer is. Every other kind of value is a failure. */
export type AnswerShape = 'record' | 'list' | 'number' | 'text';

const checks: Record<AnswerShape, (body: unknown) => boolean> = {
  record: isPlainRecord,
  list: Array.isArray,
  number: body => typeof body === 'number',
  text: body => typeof body === 'string',
};

/** A proxy, a network that wants a login first, or maintenance: they answer with a page of their own. */
const isWebPage = (body: unknown): boolean =>
  typeof body === 'string' && /^\s*<(!doctype|html)\b/i.test(body);

export const isAnswer = (body: unknown, expected: AnswerShape | undefined): boolean =>
  !isWebPage(body) && (!expected || checks[expected](body));
