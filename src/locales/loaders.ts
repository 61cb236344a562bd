import {registerDateLocale} from '../ui-foundation/intl/dates';
import type {LocaleModule} from '../ui-foundation/intl/types';
import {amLocale} from './languages/am';
import {arLocale} from './languages/ar';
import {bgLocale} from './languages/bg';
import {bnLocale} from './languages/bn';
import {bsLocale} from './languages/bs';
import {csLocale} from './languages/cs';
import {daLocale} from './languages/da';
import {deLocale} from './languages/de';
import {elLocale} from './languages/el';
import {enLocale} from './languages/en';
import {enGBLocale} from './languages/en-GB';
import {enIELocale} from './languages/en-IE';
import {esLocale} from './languages/es';
import {es419Locale} from './languages/es-419';
import {etLocale} from './languages/et';
import {faLocale} from './languages/fa';
import {fiLocale} from './languages/fi';
import {frLocale} from './languages/fr';
import {frCALocale} from './languages/fr-CA';
import {guLocale} from './languages/gu';
import {heLocale} from './languages/he';
import {hiLocale} from './languages/hi';
import {hrLocale} from './languages/hr';
import {huLocale} from './languages/hu';
import {idLocale} from './languages/id';
import {isISLocale} from './languages/is-IS';
import {itLocale} from './languages/it';
import {jaLocale} from './languages/ja';
import {knLocale} from './languages/kn';
import {koLocale} from './languages/ko';
import type {LanguageData} from './languages/language';
import {ltLocale} from './languages/lt';
import {lvLocale} from './languages/lv';
import {mkLocale} from './languages/mk';
import {mlLocale} from './languages/ml';
import {mrLocale} from './languages/mr';
import {msLocale} from './languages/ms';
import {nbLocale} from './languages/nb';
import {nlLocale} from './languages/nl';
import {paLocale} from './languages/pa';
import {plLocale} from './languages/pl';
import {ptLocale} from './languages/pt';
import {ptPTLocale} from './languages/pt-PT';
import {roLocale} from './languages/ro';
import {ruLocale} from './languages/ru';
import {skLocale} from './languages/sk';
import {slLocale} from './languages/sl';
import {sqLocale} from './languages/sq';
import {srLocale} from './languages/sr';
import {svLocale} from './languages/sv';
import {taLocale} from './languages/ta';
import {teLocale} from './languages/te';
import {thLocale} from './languages/th';
import {trLocale} from './languages/tr';
import {ukLocale} from './languages/uk';
import {viLocale} from './languages/vi';
import {zhLocale} from './languages/zh';
import {zhCNLocale} from './languages/zh-CN';
import {zhHKLocale} from './languages/zh-HK';
import {zhTWLocale} from './languages/zh-TW';

type LocaleLoader = () => LocaleModule;

/**
 * Makes a language's dates known when it is first asked for. The language is named inside a function only, since the
 * bundler of a host app evaluates a file when a named import of it is first used.
 */
function loader(readLanguage: () => LanguageData): LocaleLoader {
  let loaded: LocaleModule | undefined;
  return () => {
    if (!loaded) {
      const {locale, messages, dates, hasDefaultDates} = readLanguage();
      registerDateLocale(locale, dates, {asDefault: hasDefaultDates});
      loaded = {locale, messages};
    }
    return loaded;
  };
}

/** The languages by id. Each entry gives the same module at every call. */
export const LOCALE_DATA_LOADERS: Readonly<Record<string, LocaleLoader>> = {
  en: loader(() => enLocale),
  es: loader(() => esLocale),
  ml: loader(() => mlLocale),
  ar: loader(() => arLocale),
  he: loader(() => heLocale),
  zh: loader(() => zhLocale),
  ko: loader(() => koLocale),
  ja: loader(() => jaLocale),
  tr: loader(() => trLocale),
  pt: loader(() => ptLocale),
  de: loader(() => deLocale),
  sv: loader(() => svLocale),
  da: loader(() => daLocale),
  fi: loader(() => fiLocale),
  et: loader(() => etLocale),
  lt: loader(() => ltLocale),
  lv: loader(() => lvLocale),
  nb: loader(() => nbLocale),
  id: loader(() => idLocale),
  vi: loader(() => viLocale),
  th: loader(() => thLocale),
  fr: loader(() => frLocale),
  cs: loader(() => csLocale),
  sk: loader(() => skLocale),
  ro: loader(() => roLocale),
  hu: loader(() => huLocale),
  it: loader(() => itLocale),
  hr: loader(() => hrLocale),
  sr: loader(() => srLocale),
  sl: loader(() => slLocale),
  sq: loader(() => sqLocale),
  mk: loader(() => mkLocale),
  bs: loader(() => bsLocale),
  'zh-HK': loader(() => zhHKLocale),
  'zh-TW': loader(() => zhTWLocale),
  'zh-CN': loader(() => zhCNLocale),
  nl: loader(() => nlLocale),
  pl: loader(() => plLocale),
  bg: loader(() => bgLocale),
  el: loader(() => elLocale),
  fa: loader(() => faLocale),
  hi: loader(() => hiLocale),
  ms: loader(() => msLocale),
  ru: loader(() => ruLocale),
  uk: loader(() => ukLocale),
  am: loader(() => amLocale),
  bn: loader(() => bnLocale),
  'en-IE': loader(() => enIELocale),
  'en-GB': loader(() => enGBLocale),
  'fr-CA': loader(() => frCALocale),
  gu: loader(() => guLocale),
  'is-IS': loader(() => isISLocale),
  kn: loader(() => knLocale),
  mr: loader(() => mrLocale),
  pa: loader(() => paLocale),
  ta: loader(() => taLocale),
  te: loader(() => teLocale),
  'pt-PT': loader(() => ptPTLocale),
  'es-419': loader(() => es419Locale),
};
