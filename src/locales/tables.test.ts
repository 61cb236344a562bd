/*
 * Checks every table of texts on disk, apart from the English ones, against en.json. The tables
 * are found by listing their folder, so a new one is tested without being named here. For each,
 * `keysOf` tells which keys it must have, and `findFaults` yields a sentence for each fault, which
 * the test expects to be an empty list. Two files of exceptions bear on the result: wordings that
 * are fixed, and placeholders that a language may leave out.
 */
import {readdirSync, readFileSync} from 'node:fs';
import {join} from 'node:path';
import {expect, test} from 'vitest';
import {readDefaultTexts} from '../../tests/texts/defaultTexts';
import fixedTexts from '../../tests/texts/fixed.json';
import leftOut from '../../tests/texts/leftOutPlaceholders.json';
import english from './tables/en.json';

type Table = Record<string, string>;

const TABLES = join(import.meta.dirname, 'tables');
const readTable = (locale: string): Table => JSON.parse(readFileSync(join(TABLES, `${locale}.json`), 'utf8'));

/** Two keys are written otherwise in English alone. */
const RENAMED: Table = {ally_audioDuration: 'a11y_audioDuration', ally_downloadAudio: 'a11y_downloadAudio'};
/**
 * English under the key names of the other tables: `ally_audioDuration` becomes
 * `a11y_audioDuration`, and other keys stay as they are.
 */
const source: Table = Object.fromEntries(
  Object.entries(english).map(([key, text]) => [RENAMED[key] ?? key, text]),
);

// What no table but the English one has, and what further groups of languages lack.
const ONLY_ENGLISH = ['reloadAppTitle', 'reloadAppDescription'];
/**
 * Each list includes the one before it, so a key added to `ONLY_ENGLISH` is lacking in all three
 * groups.
 */
const FEWER = [...ONLY_ENGLISH, 'reloadAppThemeDescription', 'agentImage'];
const FEWEST = [
  ...FEWER,
  ...['textArea', 'next', 'previous', 'monthAgo', 'join', 'callBack', 'callAgain', 'comments'],
  ...['disconnectedCoBrowsing', 'disconnectedAt', 'cancelledAppointment', 'appointmentConfirmed'],
  ...['addToCartRequest', 'products', 'product', 'noProducts', 'addToCartSuccessful', 'addToCartFailed'],
  ...['clickedOnTheRescheduleLink', 'a11y_info', 'a11y_warning', 'a11y_formValidationErrors'],
  ...['a11y_openPickList', 'a11y_openMultiPickList'],
];
/**
 * A language belongs in one row only, as the first row that names it wins.
 */
const LACKING: readonly (readonly [locales: string, keys: readonly string[]])[] = [
  ['es ml ar he zh ko ja tr pt', ONLY_ENGLISH],
  ['de sv da fi et lt lv nb id vi th fr cs sk ro hu it hr', FEWER],
  ['ms ru uk am bn gu is-IS kn mr pa ta te pt-PT es-419', FEWER],
  ['sr sl sq mk bs zh-HK zh-TW zh-CN nl pl bg el fa hi', FEWEST],
];
const shown = new Set([...readDefaultTexts()].map(({key}) => key));

/** A language that is new needs only what is shown. */
function keysOf(locale: string): string[] {
  // Split into whole ids, so that `pt` does not also match `pt-PT`, which is in another row.
  const lacking = LACKING.find(([locales]) => locales.split(' ').includes(locale))?.[1];
  // A listed language needs all keys but those it lacks, and one that is in no row needs just the
  // shown ones.
  return Object.keys(source).filter(key => (lacking ? !lacking.includes(key) : shown.has(key)));
}

/** Written as in English in many languages. */
const INTERNATIONAL =
  /^(ok|info|active|bot|agent|video|audio|link|menu|chat|live chat|form|headset|camera|image|document|articles|microphone|no|logo|error|(error, )?\{\w+\}.{0,6})$/i;

/**
 * Sorted, because word order differs between languages. Repeats stay, so a placeholder used twice
 * in English is needed twice.
 */
const placeholdersIn = (text: string): string[] => (text.match(/\{\w+\}/g) ?? []).sort();

function* findFaults(locale: string, table: Table): Generator<string> {
  const fixed = (fixedTexts as Record<string, Table>)[locale] ?? {};
  const without = (leftOut as Record<string, Record<string, string[]>>)[locale] ?? {};
  const keys = keysOf(locale);
  // This loop finds keys the table lacks; the next one judges those it has.
  for (const key of keys) if (!Object.hasOwn(table, key)) yield `${key} is missing: "${source[key]}"`;
  for (const [key, text] of Object.entries(table)) {
    if (!keys.includes(key)) {
      yield RENAMED[key] ? `${key} is called ${RENAMED[key]} here` : `${key} is shown nowhere: leave it out`;
      continue;
    }
    // A fixed text is only compared with its wording. It skips the checks below, so it may equal
    // the English.
    if (Object.hasOwn(fixed, key)) {
      if (text !== fixed[key]) yield `${key} must read "${fixed[key]}", says tests/texts/fixed.json`;
      continue;
    }
    // The exceptions give names without braces, so `{count}` is cut to `count` before the
    // comparison.
    const expected = placeholdersIn(source[key] ?? '').filter(
      name => !without[key]?.includes(name.slice(1, -1)),
    );
    if (placeholdersIn(text).join() !== expected.join())
      yield `${key} needs ${expected.join() || 'no placeholder'}`;
    // What remains after whole placeholders are taken out must have no brace: `{user name}` stays,
    // as the blank is no word character, and is reported.
    if (/[{}]/.test(text.replace(/\{\w+\}/g, ''))) yield `${key} has a single brace`;
    if (!text || text !== text.trim() || /[\n\r\t]/.test(text))
      yield `${key} is empty, or has a blank at an end or a line break`;
    // "OK" or "{count} min" may stay as in English, since `INTERNATIONAL` matches them; a whole
    // sentence does not.
    if (text === source[key] && !INTERNATIONAL.test(text))
      yield `${key} is English: translate it, or name it in tests/texts/fixed.json`;
  }
}

// Language ids come from the file names, and `%s` puts the id in the test title.
test.each(
  readdirSync(TABLES)
    .map(name => name.replace('.json', ''))
    .filter(locale => !locale.startsWith('en')),
)('%s has all its texts, each with its placeholders and as it is fixed', locale => {
  // Spreading the generator collects all faults, so one failing run lists everything to mend in
  // that language.
  expect([...findFaults(locale, readTable(locale))]).toEqual([]);
});
