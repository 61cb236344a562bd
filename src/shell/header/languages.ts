import {ApplicationConfig} from '../../core/config/applicationConfig';
import type {ApplicationConfigRecord} from '../../core/types';
import {ownValue} from '../../state/ownValue';
import {LANGUAGE_DIRECTION, LANGUAGES, type Language} from '../../ui-foundation/intl/languages';
import type {HeaderAction} from './runAction';

/** The languages that the user can choose from: the brand's default first. A brand that names none speaks all. */
export function getSupportedLanguages(applicationConfig: ApplicationConfigRecord | undefined): Language[] {
  const supported = ApplicationConfig.getSupportedLocales(applicationConfig) ?? Object.keys(LANGUAGES);
  const ids = new Set([ApplicationConfig.getDefaultLocale(applicationConfig), ...supported]);
  return [...ids].flatMap(id => ownValue(LANGUAGES, id) ?? []);
}

/** The rows of the language list. What the brand has set for the change itself holds for each. */
export const toLanguageItems = (action: HeaderAction, languages: readonly Language[]): HeaderAction[] =>
  languages.map(({id, nativeName, name}) => {
    const label = nativeName || name;
    return {...action, id, label, testId: label, iconConfig: {}, submit: true};
  });

const isRTL = (locale: string) => ownValue(LANGUAGES, locale)?.dir === LANGUAGE_DIRECTION.RTL;

export const haveSameDirection = (first: string, second: string): boolean => isRTL(first) === isRTL(second);
