const toldAt = new Map<string, number>();

/**
 * Whether this is the latest that the server has said of the subject. The inbox can lose an event, which a poll then
 * brings after newer ones.
 */
export function isLatestNews(subject: string, time: number | undefined): boolean {
  if (time === undefined) return true;
  if (time < (toldAt.get(subject) ?? 0)) return false;
  toldAt.set(subject, time);
  return true;
}
