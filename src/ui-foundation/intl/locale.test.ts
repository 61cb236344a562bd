/*
 * Follows a wanted locale through its stages: the locale the application supports, the texts that
 * are loaded for it, and the names in its dates. The date cases call a language's loader before
 * they format in that language. The loaders and the global locale of dayjs are shared by all
 * cases, so the order of calls within a test matters.
 */
import dayjs from 'dayjs';
import {describe, expect, test} from 'vitest';
import {formatDate} from '../../locales/dates';
import {LOCALE_DATA_LOADERS} from '../../locales/loaders';
import {getLanguageFromLocale} from './language';
import {LANGUAGES} from './languages';
import {getIntlContextValue, getIntlValue, getLocalisedStrings} from './locale';

/**
 * Months count from 0, so this is 5 March 2024, a Tuesday, at 21:05 local time, whatever the time
 * zone of the machine.
 */
const EVENING = new Date(2024, 2, 5, 21, 5);

describe('the active locale', () => {
  // "fr-CA" is not in the list but its language "fr" is. An empty list supports nothing, so the
  // default is left. With no locale wanted, a list that has "en" gives "en" even before the
  // configured "de"; without a list the configured default counts.
  test.each([
    ['fr-CA', {supportedLocales: ['fr', 'de']}, 'fr', 'ltr'],
    ['es', {supportedLocales: ['fr', 'de'], defaultLocale: 'de'}, 'de', 'ltr'],
    ['fr', {supportedLocales: []}, 'en', 'ltr'],
    [undefined, {supportedLocales: ['en', 'de'], defaultLocale: 'de'}, 'en', 'ltr'],
    [undefined, {defaultLocale: 'pt'}, 'pt', 'ltr'],
    ['AR_eg', {}, 'AR_eg', 'rtl'],
  ])('%s under %j is %s', (locale, applicationConfig, active, direction) => {
    expect(getIntlValue({locale, applicationConfig})).toMatchObject({locale: active, direction});
  });

  // The tag comes from the loaded module, which overwrites the chosen `locale`. Ids match by exact
  // case, so "zh-hk" falls to "zh"; "is" has only the row "is-IS" and falls to English.
  test.each([
    ['sr', 'sr-Latn'],
    ['zh-HK', 'zh-Hant-HK'],
    ['zh-hk', 'zh'],
    ['es-MX', 'es'],
    ['is', 'en'],
    ['xx', 'en'],
  ])('the texts for %s are those of %s', (locale, tag) => {
    expect(getIntlContextValue({locale}).locale).toBe(tag);
  });

  test('English stands in where not even the default locale is known', () => {
    expect(getLocalisedStrings({locale: 'xx', language: 'xx', defaultLocale: 'yy'}).locale).toBe('en');
  });
});

// `toBe` compares identity: a second call must hand back the same object, and Irish English must
// share the English table instead of copying it.
test('every language of the list can be loaded, once', () => {
  expect(Object.keys(LOCALE_DATA_LOADERS).sort()).toEqual(Object.keys(LANGUAGES).sort());
  for (const load of Object.values(LOCALE_DATA_LOADERS)) expect(load()).toBe(load());
  expect(LOCALE_DATA_LOADERS['en-IE']().messages).toBe(LOCALE_DATA_LOADERS.en().messages);
});

describe('dates', () => {
  test.each([
    ['en', 'Tuesday, Mar 5', '9:05 PM'],
    ['de', 'Dienstag, März 5', '9:05 PM'],
    ['sr', 'Utorak, Mar. 5', '9:05 PM'],
    ['zh-TW', '星期二, 3月 5', '9:05 晚上'],
    ['es-419', 'martes, mar 5', '9:05 p.m.'],
    ['pa', 'ਮੰਗਲਵਾਰ, ਮਾਰਚ 5', '9:05 PM'],
  ])('in %s they are in that language', (id, date, time) => {
    const {locale} = LOCALE_DATA_LOADERS[id]();
    expect(formatDate(EVENING, 'dddd, MMM D', locale)).toBe(date);
    expect(formatDate(EVENING, 'h:mm A', locale)).toBe(time);
  });

  // Formatting in a given locale must leave the global one alone. "de-AT" gets the German names,
  // an unknown locale the English ones.
  test('that name no language change with Latin American Spanish alone', () => {
    LOCALE_DATA_LOADERS.de();
    const before = dayjs.locale();
    expect(formatDate(EVENING, 'dddd', 'de-AT')).toBe('Dienstag');
    expect(formatDate(EVENING, 'dddd', 'xx-YY')).toBe('Tuesday');
    expect(dayjs.locale()).toBe(before);
    LOCALE_DATA_LOADERS['es-419']();
    expect(dayjs.locale()).toBe('es-419');
  });
});

// The default parameter replaces only `undefined`, so an empty locale stays empty.
test.each([
  ['pt-BR', 'pt'],
  ['zh_Hant_TW', 'zh'],
  ['EN_us', 'en'],
  ['', ''],
  [undefined, 'en'],
])('the language of %s is "%s"', (locale, language) => {
  expect(getLanguageFromLocale(locale)).toBe(language);
});

// Noon is where the sign changes, and it is written as 12, not 0.
test.each([
  [11, '11:05 ص'],
  [12, '12:05 م'],
])('in Arabic, %i hours are written %s', (hour, time) => {
  LOCALE_DATA_LOADERS.ar();
  expect(formatDate(new Date(2024, 2, 5, hour, 5), 'h:mm A', 'ar')).toBe(time);
});
