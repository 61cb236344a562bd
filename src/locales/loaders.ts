/*
 * Maps each language id to a function that gives its texts and tag. The first call runs the
 * language file, registers its dates and keeps the module; later calls return what was kept. Every
 * path stands as a literal inside its own `require`, because a bundler has to find the files
 * without running the code. The id is the key to ask with, while dates go by the tag in the file:
 * `zh-CN` gives the tag `zh-Hans`. An entry must name the exact export, since `require` yields
 * `any` and a wrong name would fail only when that language is first loaded.
 */
import {registerDateLocale} from './dates';
import type {LanguageData} from './languages/language';
import type {LocaleModule} from './types';

/**
 * Synchronous, so a caller has the texts at once and needs no waiting state.
 */
type LocaleLoader = () => LocaleModule;

/**
 * Reads a language when it is first asked for, and makes its dates known. With `require` no bundler runs the files of
 * the other languages.
 */
function loader(readLanguage: () => LanguageData): LocaleLoader {
  // One per entry, held by the closure, so languages are kept apart and stay for as long as the
  // program runs.
  let loaded: LocaleModule | undefined;
  return () => {
    // Without this check each call would register the dates again, and for `es-419` ask again to
    // make them the default.
    if (!loaded) {
      const {locale, messages, dates, hasDefaultDates} = readLanguage();
      // The dates go under the tag, not the id. `hasDefaultDates` is true for `es-419` and
      // undefined for the other languages here.
      registerDateLocale(locale, dates, {asDefault: hasDefaultDates});
      // Set last: if reading or registering throws, nothing is kept and the next call tries again.
      // The dates are left out, as `LocaleModule` has only the tag and the texts.
      loaded = {locale, messages};
    }
    return loaded;
  };
}

/** The languages by id. Each entry gives the same module at every call. */
export const LOCALE_DATA_LOADERS: Readonly<Record<string, LocaleLoader>> = {
  en: loader(() => require('./languages/en').enLocale),
  es: loader(() => require('./languages/es').esLocale),
  ml: loader(() => require('./languages/ml').mlLocale),
  ar: loader(() => require('./languages/ar').arLocale),
  he: loader(() => require('./languages/he').heLocale),
  zh: loader(() => require('./languages/zh').zhLocale),
  ko: loader(() => require('./languages/ko').koLocale),
  ja: loader(() => require('./languages/ja').jaLocale),
  tr: loader(() => require('./languages/tr').trLocale),
  pt: loader(() => require('./languages/pt').ptLocale),
  de: loader(() => require('./languages/de').deLocale),
  sv: loader(() => require('./languages/sv').svLocale),
  da: loader(() => require('./languages/da').daLocale),
  fi: loader(() => require('./languages/fi').fiLocale),
  et: loader(() => require('./languages/et').etLocale),
  lt: loader(() => require('./languages/lt').ltLocale),
  lv: loader(() => require('./languages/lv').lvLocale),
  nb: loader(() => require('./languages/nb').nbLocale),
  id: loader(() => require('./languages/id').idLocale),
  vi: loader(() => require('./languages/vi').viLocale),
  th: loader(() => require('./languages/th').thLocale),
  fr: loader(() => require('./languages/fr').frLocale),
  cs: loader(() => require('./languages/cs').csLocale),
  sk: loader(() => require('./languages/sk').skLocale),
  ro: loader(() => require('./languages/ro').roLocale),
  hu: loader(() => require('./languages/hu').huLocale),
  it: loader(() => require('./languages/it').itLocale),
  hr: loader(() => require('./languages/hr').hrLocale),
  sr: loader(() => require('./languages/sr').srLocale),
  sl: loader(() => require('./languages/sl').slLocale),
  sq: loader(() => require('./languages/sq').sqLocale),
  mk: loader(() => require('./languages/mk').mkLocale),
  bs: loader(() => require('./languages/bs').bsLocale),
  'zh-HK': loader(() => require('./languages/zh-HK').zhHKLocale),
  'zh-TW': loader(() => require('./languages/zh-TW').zhTWLocale),
  'zh-CN': loader(() => require('./languages/zh-CN').zhCNLocale),
  nl: loader(() => require('./languages/nl').nlLocale),
  pl: loader(() => require('./languages/pl').plLocale),
  bg: loader(() => require('./languages/bg').bgLocale),
  el: loader(() => require('./languages/el').elLocale),
  fa: loader(() => require('./languages/fa').faLocale),
  hi: loader(() => require('./languages/hi').hiLocale),
  ms: loader(() => require('./languages/ms').msLocale),
  ru: loader(() => require('./languages/ru').ruLocale),
  uk: loader(() => require('./languages/uk').ukLocale),
  am: loader(() => require('./languages/am').amLocale),
  bn: loader(() => require('./languages/bn').bnLocale),
  'en-IE': loader(() => require('./languages/en-IE').enIELocale),
  'en-GB': loader(() => require('./languages/en-GB').enGBLocale),
  'fr-CA': loader(() => require('./languages/fr-CA').frCALocale),
  gu: loader(() => require('./languages/gu').guLocale),
  'is-IS': loader(() => require('./languages/is-IS').isISLocale),
  kn: loader(() => require('./languages/kn').knLocale),
  mr: loader(() => require('./languages/mr').mrLocale),
  pa: loader(() => require('./languages/pa').paLocale),
  ta: loader(() => require('./languages/ta').taLocale),
  te: loader(() => require('./languages/te').teLocale),
  'pt-PT': loader(() => require('./languages/pt-PT').ptPTLocale),
  'es-419': loader(() => require('./languages/es-419').es419Locale),
};
