import {LANGUAGES} from './languages';

export const getDefaultLocale = (): string => 'en';

/** The language of a locale: "pt" for "pt-BR" and for "PT_br". */
export function getLanguageFromLocale(locale: string = getDefaultLocale()): string {
  return locale.toLowerCase().split(/[_-]+/, 1)[0] ?? '';
}

export const hasRTLContent = (language: string | undefined): boolean =>
  language !== undefined && Object.hasOwn(LANGUAGES, language) && LANGUAGES[language]?.dir === 'rtl';
