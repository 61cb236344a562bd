import dayjs from 'dayjs';

/** Month and day names, date formats and the words for relative times of one language. */
export type DateLocale = Parameters<typeof dayjs.locale>[1] & object;

/** Makes a language's dates known under its tag. */
export function registerDateLocale(tag: string, record: DateLocale, {asDefault = false} = {}): void {
  dayjs.locale(tag, record, !asDefault);
}

/**
 * The date library takes the first part of a tag that it doesn't know and makes that its default for the whole
 * process, so it is only ever asked for what it knows.
 */
const isKnown = (tag: string): boolean => Object.hasOwn(dayjs.Ls, tag.toLowerCase());

/**
 * An instant in a language, for example "dddd, MMM D" or "h:mm A". A tag without dates of its own gets its language's. A
 * text that is no date gives none.
 */
export function formatDate(instant: number | string | Date, pattern: string, tag: string): string {
  const date = dayjs(instant);
  if (!date.isValid()) return '';
  const known = [tag, tag.split(/[-_]/, 1)[0] ?? '', 'en'].find(isKnown);
  return date.locale(known ?? 'en').format(pattern);
}
