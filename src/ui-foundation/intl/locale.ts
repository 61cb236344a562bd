import {ApplicationConfig} from '../../core/config/applicationConfig';
import {getExternalDataFromUrl} from '../../core/rest/externalData';
import type {ApplicationConfigRecord} from '../../core/types';
import {LOCALE_DATA_LOADERS} from '../../locales/loaders';
import type {LocaleModule} from '../../locales/types';
import {getDefaultLocale, getLanguageFromLocale, hasRTLContent} from './language';
import {LANGUAGE_DIRECTION} from './languages';
import type {IntlContextValue, IntlValue, LanguageDirection} from './types';

interface WantedLocale {
  applicationConfig?: ApplicationConfigRecord;
  locale?: string;
}

export interface SupportedLocales {
  defaultLocale?: string;
  supportedLocales?: readonly string[];
}

/** From a locale to the address of a message table that is laid over the built-in one. */
type ExternalLocaleFiles = Readonly<Record<string, string>>;

interface ExternalLocale {
  locale: string;
  externalLocaleFiles?: ExternalLocaleFiles;
}

export const getDirection = (language: string): LanguageDirection =>
  hasRTLContent(language) ? LANGUAGE_DIRECTION.RTL : LANGUAGE_DIRECTION.LTR;

/** The wanted locale, else its language, else the default: whichever the application supports. */
export function getSupportedLocale({
  locale,
  defaultLocale,
  supportedLocales,
}: SupportedLocales & {locale?: string}): string {
  const fallback = defaultLocale || getDefaultLocale();
  if (!supportedLocales) return locale || fallback;
  const language = getLanguageFromLocale(locale || undefined);
  return [locale, language].find(id => id && supportedLocales.includes(id)) ?? fallback;
}

export function getIntlValue({applicationConfig, locale: wanted}: WantedLocale): IntlValue {
  const defaultLocale = ApplicationConfig.getDefaultLocale(applicationConfig) || getDefaultLocale();
  const supportedLocales = ApplicationConfig.getSupportedLocales(applicationConfig);
  const locale = getSupportedLocale({locale: wanted, defaultLocale, supportedLocales});
  const language = getLanguageFromLocale(locale);
  return {locale, language, defaultLocale, direction: getDirection(language)};
}

type Candidates = Pick<IntlValue, 'locale' | 'language' | 'defaultLocale'>;

/** Whose texts show: those of the locale, else of its language, else of the default locale. */
export function getLocaleOfTexts({
  locale,
  language,
  defaultLocale,
}: Candidates): keyof typeof LOCALE_DATA_LOADERS {
  const candidates = [locale, language, defaultLocale];
  return candidates.find(id => Object.hasOwn(LOCALE_DATA_LOADERS, id)) ?? getDefaultLocale();
}

export const getLocalisedStrings = (candidates: Candidates): LocaleModule =>
  LOCALE_DATA_LOADERS[getLocaleOfTexts(candidates)]();

/** Everything that texts and dates are formatted with, without what a brand lays over the built-in texts. */
export function getIntlContextValue(wanted: WantedLocale): IntlContextValue {
  const value = getIntlValue(wanted);
  return {...value, localeId: value.locale, ...getLocalisedStrings(value)};
}

const addressOf = ({locale, externalLocaleFiles = {}}: ExternalLocale): string | undefined =>
  Object.hasOwn(externalLocaleFiles, locale) ? externalLocaleFiles[locale] : undefined;

export const isLocaleExternallySupported = (external: ExternalLocale): boolean =>
  Boolean(addressOf(external));

export async function getExternalLocaleData(external: ExternalLocale): Promise<unknown> {
  return getExternalDataFromUrl(addressOf(external) ?? '');
}
