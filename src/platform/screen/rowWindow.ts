/** Which rows of a long list are in the page, and how much room those before and after them leave free. */
export interface RowWindow {
  first: number;
  last: number;
  before: number;
  after: number;
}

interface Surroundings {
  /** What can be seen, in pixels from where the first row of the list begins. */
  from: number;
  to: number;
  /** Where the last row in the page ends. */
  end: number;
  count: number;
  /** Known of every row that has been in the page. */
  heightOf: (index: number) => number | undefined;
  /** A row with the focus stays in the page. */
  isKept: (index: number) => boolean;
}

/** In heights of the list: as far around what can be seen, rows are in the page. */
const AHEAD = 1.5;
/** Those farther away are taken out of it. */
const KEPT = 2.5;
const LIKELY_HEIGHT = 60;
const AT_FIRST = 10;

/** Moves the window on, so that the user finds rows wherever they scroll. It is the same record until that is needed. */
export function moveWindow(window: RowWindow, surroundings: Surroundings): RowWindow {
  const {from, to, count, heightOf, isKept} = surroundings;
  const screen = to - from;
  let {first, last, before, after} = window;
  let {end} = surroundings;
  const lacksBefore = () => first > 0 && before > from - AHEAD * screen;
  const lacksAfter = () => last < count - 1 && end < to + AHEAD * screen;
  const isTooLong = end - before > 3 * KEPT * screen;
  if (!lacksBefore() && !lacksAfter() && !isTooLong) return window;

  while (lacksBefore()) {
    first -= 1;
    before -= heightOf(first) ?? 0;
  }
  while (lacksAfter()) {
    last += 1;
    end += heightOf(last) ?? LIKELY_HEIGHT;
    after -= heightOf(last) ?? 0;
  }
  for (; first < last && !isKept(first); first += 1) {
    const next = before + (heightOf(first) ?? 0);
    if (next > from - KEPT * screen) break;
    before = next;
  }
  for (; last > first && !isKept(last); last -= 1) {
    const next = end - (heightOf(last) ?? LIKELY_HEIGHT);
    if (next < to + KEPT * screen) break;
    end = next;
    after += heightOf(last) ?? 0;
  }
  if (first === window.first && last === window.last) return window;
  return {
    first,
    last,
    before: first === 0 ? 0 : Math.max(before, 0),
    after: last === count - 1 ? 0 : Math.max(after, 0),
  };
}

/** About where a row begins that isn't in the page. Whoever goes there finds it, or comes closer. */
export function guessPlace(
  {first, last, before}: RowWindow,
  index: number,
  {end, heightOf}: Pick<Surroundings, 'end' | 'heightOf'>,
): number {
  let place = index < first ? before : end;
  for (let at = first - 1; at >= index; at -= 1) place -= heightOf(at) ?? 0;
  for (let at = last + 1; at < index; at += 1) place += heightOf(at) ?? LIKELY_HEIGHT;
  return Math.max(place, 0);
}

/**
 * The same rows after `added` others have come in before them. Where the list begins, those are in the page too; of many at
 * once only the newest, unless that would take away what the user looks at.
 */
export function followRows(
  window: RowWindow,
  added: number,
  count: number,
  isAtBegin: () => boolean,
): RowWindow {
  const isOpen = window.first === 0;
  const moved = isOpen && added > AT_FIRST && isAtBegin() ? AT_FIRST : added;
  const first = isOpen ? 0 : Math.min(Math.max(window.first + added, 0), count - 1);
  const last = Math.min(Math.max(window.last + moved, first + AT_FIRST - 1), count - 1);
  return {...window, first, last};
}

export const openWindow = (count: number): RowWindow => ({
  first: 0,
  last: Math.min(AT_FIRST, count) - 1,
  before: 0,
  after: 0,
});
