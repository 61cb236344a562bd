import {expect, test} from 'vitest';
import {readDefaultTexts} from '../../tests/texts/defaultTexts';
import english from './tables/en.json';
import british from './tables/en-GB.json';

/** Their views say it otherwise on purpose: that shows in languages whose table lacks the text. */
const OTHERWISE = ['document', 'enableLocationServices', 'mandatoryErrorLabel'];

test('an English text is the same beside its view and in the table', () => {
  const table: Record<string, string> = english;
  const texts = [...readDefaultTexts()];
  expect(texts.length).toBeGreaterThan(250);
  const isOther = ({key, text}: {key: string; text: string}) =>
    Object.hasOwn(table, key) && table[key] !== text && !OTHERWISE.includes(key);
  expect(texts.filter(isOther)).toEqual([]);
});

/** English everywhere, unless a brand brings its own texts. Two have another key in the English table. */
const IN_NO_TABLE = [
  ...['coarseLocation', 'blueToothLabel', 'textCopied', 'a11y_errorAudio'],
  ...['fullMinAgo', 'fullMinsAgo', 'fullHrAgo', 'fullHrsAgo', 'fullDayAgo', 'fullDaysAgo'],
  ...['a11y_audioDuration', 'a11y_downloadAudio'],
];

test('a text beside its view stands in the table too, so that it gets translated', () => {
  const isMissing = ({key}: {key: string}) => !Object.hasOwn(english, key) && !IN_NO_TABLE.includes(key);
  expect([...readDefaultTexts()].filter(isMissing)).toEqual([]);
});

/** These have always been punctuated or worded a little differently there. */
const OTHERWISE_IN_BRITAIN = [
  ...[
    'reloadLanguageDirectionDescription',
    'reopenLanguageDirectionDescription',
    'reopenAppThemeDescription',
  ],
  ...['reopenFontSizeDescription', 'mandatoryErrorLabel', 'calling', 'videoCalling', 'ongoingCall'],
  ...['ongoingVideoCall', 'requestingCoBrowsing', 'noResultsSubHeading', 'a11y_removeAttachment'],
  ...['a11y_formField', 'a11y_formFieldMandatory'],
];

test('an English text is the same in the British table', () => {
  const table: Record<string, string> = english;
  const isOther = ([key, text]: [string, string]) =>
    Object.hasOwn(table, key) && table[key] !== text && !OTHERWISE_IN_BRITAIN.includes(key);
  expect(Object.entries(british).filter(isOther)).toEqual([]);
});
