import {chatSession} from '../../core/chatSession';

/** Each user has news of their own. */
const toldAt = new WeakMap<object, Map<string, number>>();

/**
 * Whether this is the latest that the server has said of the subject. The inbox can lose an event, which a poll then
 * brings after newer ones.
 */
export function isLatestNews(subject: string, time: number | undefined): boolean {
  if (time === undefined) return true;
  const session = chatSession.get();
  const known = toldAt.get(session) ?? new Map<string, number>();
  if (time < (known.get(subject) ?? 0)) return false;
  toldAt.set(session, known.set(subject, time));
  return true;
}
