import {valueAt} from '../valueAt';
import {getLanguageFromLocale} from './language';

const textAt = (source: unknown, field: string): string | undefined => {
  const value = valueAt(source, field);
  return typeof value === 'string' ? value : undefined;
};

/** A text field of a configured record in the language, else as the record itself has it. */
export function getTranslatedField(
  source: object | undefined,
  field: string,
  language: string,
): string | undefined {
  const translations = valueAt(source, 'langVsTranslatedFieldValues');
  const entry =
    valueAt(translations, language) ??
    Object.entries(translations ?? {}).find(([locale]) => getLanguageFromLocale(locale) === language)?.[1];
  return textAt(entry, field) || textAt(source, field);
}
