import {LocalisationManager} from '../ui-foundation/intl/LocalisationManager';
import {getLanguageFromLocale} from '../ui-foundation/intl/language';

/** Where capitals are made otherwise than elsewhere: the Turkish i keeps its dot, a Greek letter loses its accent. */
const OWN_RULES = ['tr', 'el'];

const activeLanguage = (): string => getLanguageFromLocale(LocalisationManager.getApplicationLocale());

/** Named in any case, or the device's language would decide. */
function caseRules(): string {
  const language = activeLanguage();
  return OWN_RULES.includes(language) ? language : 'en';
}

export const toCapitals = (text: string): string => text.toLocaleUpperCase(caseRules());

/**
 * Begins with a capital, and has no others. German keeps those it is written with: each noun has one, and "Sie" is "you"
 * where "sie" is "they".
 */
export function capitalise(text: string): string {
  const rest = text.slice(1);
  return (
    text.charAt(0).toUpperCase() + (activeLanguage() === 'de' ? rest : rest.toLocaleLowerCase(caseRules()))
  );
}
