import {valueAt} from '../valueAt';
import {getLanguageFromLocale} from './language';

const textAt = (source: unknown, field: string): string | undefined => {
  const value = valueAt(source, field);
  return typeof value === 'string' ? value : undefined;
};

/**
 * A text field of a configured record in the locale, else in its language, else as the record itself has it. Who has
 * chosen one of two kinds of Chinese or Portuguese must not read the other.
 */
export function getTranslatedField(
  source: object | undefined,
  field: string,
  locale: string,
): string | undefined {
  const translations = valueAt(source, 'langVsTranslatedFieldValues');
  const language = getLanguageFromLocale(locale);
  const ofLanguage =
    valueAt(translations, language) ??
    Object.entries(translations ?? {}).find(([id]) => getLanguageFromLocale(id) === language)?.[1];
  return textAt(valueAt(translations, locale), field) || textAt(ofLanguage, field) || textAt(source, field);
}
