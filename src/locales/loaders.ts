import amDates from 'dayjs/locale/am';
import arDates from 'dayjs/locale/ar';
import bgDates from 'dayjs/locale/bg';
import bnDates from 'dayjs/locale/bn';
import bsDates from 'dayjs/locale/bs';
import csDates from 'dayjs/locale/cs';
import daDates from 'dayjs/locale/da';
import deDates from 'dayjs/locale/de';
import elDates from 'dayjs/locale/el';
import enDates from 'dayjs/locale/en';
import enGbDates from 'dayjs/locale/en-gb';
import enIeDates from 'dayjs/locale/en-ie';
import esDates from 'dayjs/locale/es';
import etDates from 'dayjs/locale/et';
import faDates from 'dayjs/locale/fa';
import fiDates from 'dayjs/locale/fi';
import frDates from 'dayjs/locale/fr';
import frCaDates from 'dayjs/locale/fr-ca';
import guDates from 'dayjs/locale/gu';
import heDates from 'dayjs/locale/he';
import hiDates from 'dayjs/locale/hi';
import hrDates from 'dayjs/locale/hr';
import huDates from 'dayjs/locale/hu';
import idDates from 'dayjs/locale/id';
import isDates from 'dayjs/locale/is';
import itDates from 'dayjs/locale/it';
import jaDates from 'dayjs/locale/ja';
import knDates from 'dayjs/locale/kn';
import koDates from 'dayjs/locale/ko';
import ltDates from 'dayjs/locale/lt';
import lvDates from 'dayjs/locale/lv';
import mkDates from 'dayjs/locale/mk';
import mlDates from 'dayjs/locale/ml';
import mrDates from 'dayjs/locale/mr';
import msDates from 'dayjs/locale/ms';
import nbDates from 'dayjs/locale/nb';
import nlDates from 'dayjs/locale/nl';
import paInDates from 'dayjs/locale/pa-in';
import plDates from 'dayjs/locale/pl';
import ptDates from 'dayjs/locale/pt';
import roDates from 'dayjs/locale/ro';
import ruDates from 'dayjs/locale/ru';
import skDates from 'dayjs/locale/sk';
import slDates from 'dayjs/locale/sl';
import sqDates from 'dayjs/locale/sq';
import srDates from 'dayjs/locale/sr';
import svDates from 'dayjs/locale/sv';
import taDates from 'dayjs/locale/ta';
import teDates from 'dayjs/locale/te';
import thDates from 'dayjs/locale/th';
import trDates from 'dayjs/locale/tr';
import ukDates from 'dayjs/locale/uk';
import viDates from 'dayjs/locale/vi';
import zhDates from 'dayjs/locale/zh';
import zhHkDates from 'dayjs/locale/zh-hk';
import zhTwDates from 'dayjs/locale/zh-tw';
import {type DateLocale, registerDateLocale} from '../ui-foundation/intl/dates';
import type {LocaleModule, MessageTable} from '../ui-foundation/intl/types';
import amMessages from './tables/am.json';
import arMessages from './tables/ar.json';
import bgMessages from './tables/bg.json';
import bnMessages from './tables/bn.json';
import bsMessages from './tables/bs.json';
import csMessages from './tables/cs.json';
import daMessages from './tables/da.json';
import deMessages from './tables/de.json';
import elMessages from './tables/el.json';
import enMessages from './tables/en.json';
import enGBMessages from './tables/en-GB.json';
import esMessages from './tables/es.json';
import es419Messages from './tables/es-419.json';
import etMessages from './tables/et.json';
import faMessages from './tables/fa.json';
import fiMessages from './tables/fi.json';
import frMessages from './tables/fr.json';
import guMessages from './tables/gu.json';
import heMessages from './tables/he.json';
import hiMessages from './tables/hi.json';
import hrMessages from './tables/hr.json';
import huMessages from './tables/hu.json';
import idMessages from './tables/id.json';
import isISMessages from './tables/is-IS.json';
import itMessages from './tables/it.json';
import jaMessages from './tables/ja.json';
import knMessages from './tables/kn.json';
import koMessages from './tables/ko.json';
import ltMessages from './tables/lt.json';
import lvMessages from './tables/lv.json';
import mkMessages from './tables/mk.json';
import mlMessages from './tables/ml.json';
import mrMessages from './tables/mr.json';
import msMessages from './tables/ms.json';
import nbMessages from './tables/nb.json';
import nlMessages from './tables/nl.json';
import paMessages from './tables/pa.json';
import plMessages from './tables/pl.json';
import ptMessages from './tables/pt.json';
import ptPTMessages from './tables/pt-PT.json';
import roMessages from './tables/ro.json';
import ruMessages from './tables/ru.json';
import skMessages from './tables/sk.json';
import slMessages from './tables/sl.json';
import sqMessages from './tables/sq.json';
import srMessages from './tables/sr.json';
import svMessages from './tables/sv.json';
import taMessages from './tables/ta.json';
import teMessages from './tables/te.json';
import thMessages from './tables/th.json';
import trMessages from './tables/tr.json';
import ukMessages from './tables/uk.json';
import viMessages from './tables/vi.json';
import zhMessages from './tables/zh.json';
import zhCNMessages from './tables/zh-CN.json';
import zhHKMessages from './tables/zh-HK.json';
import zhTWMessages from './tables/zh-TW.json';

type LocaleLoader = () => LocaleModule;

/**
 * Loads a language when it is first asked for. Its dates and texts are named inside a function only, since the
 * bundler of a host app evaluates a file when its import is first used.
 */
function loader(
  tag: string,
  load: () => [dates: DateLocale, messages: MessageTable],
  options?: {asDefault: boolean},
): LocaleLoader {
  let loaded: LocaleModule | undefined;
  return () => {
    if (!loaded) {
      const [dates, messages] = load();
      registerDateLocale(tag, dates, options);
      loaded = {locale: tag, messages};
    }
    return loaded;
  };
}

const es419Dates = (): DateLocale & {meridiem: (hour: number) => string} => ({
  ...esDates,
  name: 'es-419',
  meridiem: hour => (hour < 12 ? 'a.m.' : 'p.m.'),
});

/** The languages by id. Each entry gives the same module at every call. */
export const LOCALE_DATA_LOADERS: Readonly<Record<string, LocaleLoader>> = {
  en: loader('en', () => [enDates, enMessages]),
  es: loader('es', () => [esDates, esMessages]),
  ml: loader('ml', () => [mlDates, mlMessages]),
  ar: loader('ar', () => [arDates, arMessages]),
  he: loader('he', () => [heDates, heMessages]),
  zh: loader('zh', () => [zhDates, zhMessages]),
  ko: loader('ko', () => [koDates, koMessages]),
  ja: loader('ja', () => [jaDates, jaMessages]),
  tr: loader('tr', () => [trDates, trMessages]),
  pt: loader('pt', () => [ptDates, ptMessages]),
  de: loader('de', () => [deDates, deMessages]),
  sv: loader('sv', () => [svDates, svMessages]),
  da: loader('da', () => [daDates, daMessages]),
  fi: loader('fi', () => [fiDates, fiMessages]),
  et: loader('et', () => [etDates, etMessages]),
  lt: loader('lt', () => [ltDates, ltMessages]),
  lv: loader('lv', () => [lvDates, lvMessages]),
  nb: loader('nb', () => [nbDates, nbMessages]),
  id: loader('id', () => [idDates, idMessages]),
  vi: loader('vi', () => [viDates, viMessages]),
  th: loader('th', () => [thDates, thMessages]),
  fr: loader('fr', () => [frDates, frMessages]),
  cs: loader('cs', () => [csDates, csMessages]),
  sk: loader('sk', () => [skDates, skMessages]),
  ro: loader('ro', () => [roDates, roMessages]),
  hu: loader('hu', () => [huDates, huMessages]),
  it: loader('it', () => [itDates, itMessages]),
  hr: loader('hr', () => [hrDates, hrMessages]),
  sr: loader('sr-Latn', () => [srDates, srMessages]),
  sl: loader('sl', () => [slDates, slMessages]),
  sq: loader('sq', () => [sqDates, sqMessages]),
  mk: loader('mk', () => [mkDates, mkMessages]),
  bs: loader('bs', () => [bsDates, bsMessages]),
  'zh-HK': loader('zh-Hant-HK', () => [zhHkDates, zhHKMessages]),
  'zh-TW': loader('zh-Hant', () => [zhTwDates, zhTWMessages]),
  'zh-CN': loader('zh-Hans', () => [zhDates, zhCNMessages]),
  nl: loader('nl', () => [nlDates, nlMessages]),
  pl: loader('pl', () => [plDates, plMessages]),
  bg: loader('bg', () => [bgDates, bgMessages]),
  el: loader('el', () => [elDates, elMessages]),
  fa: loader('fa', () => [faDates, faMessages]),
  hi: loader('hi', () => [hiDates, hiMessages]),
  ms: loader('ms', () => [msDates, msMessages]),
  ru: loader('ru', () => [ruDates, ruMessages]),
  uk: loader('uk', () => [ukDates, ukMessages]),
  am: loader('am', () => [amDates, amMessages]),
  bn: loader('bn', () => [bnDates, bnMessages]),
  'en-IE': loader('en-IE', () => [enIeDates, enMessages]),
  'en-GB': loader('en-GB', () => [enGbDates, enGBMessages]),
  'fr-CA': loader('fr-CA', () => [frCaDates, frMessages]),
  gu: loader('gu', () => [guDates, guMessages]),
  'is-IS': loader('is-IS', () => [isDates, isISMessages]),
  kn: loader('kn', () => [knDates, knMessages]),
  mr: loader('mr', () => [mrDates, mrMessages]),
  pa: loader('pa', () => [paInDates, paMessages]),
  ta: loader('ta', () => [taDates, taMessages]),
  te: loader('te', () => [teDates, teMessages]),
  'pt-PT': loader('pt-PT', () => [ptDates, ptPTMessages]),
  'es-419': loader('es-419', () => [es419Dates(), es419Messages], {asDefault: true}),
};
