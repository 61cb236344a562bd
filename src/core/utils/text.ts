const RIGHT_TO_LEFT_LANGUAGES = new Set(['ar', 'he', 'fa']);

export const getDefaultLocale = (): string => 'en';

/** The language of a locale: "pt" for "pt-BR" and for "PT_br". */
export function getLanguageFromLocale(locale: string = getDefaultLocale()): string {
  return locale.toLowerCase().split(/[_-]+/, 1)[0] ?? '';
}

export const hasRTLContent = (language: string | undefined): boolean =>
  language !== undefined && RIGHT_TO_LEFT_LANGUAGES.has(language);
