/*
 * Joins Canadian French dates with the texts that `fr` uses too.
 */
import dates from 'dayjs/locale/fr-ca';
import messages from '../tables/fr.json';
import type {LanguageData} from './language';

export const frCALocale: LanguageData = {locale: 'fr-CA', dates, messages};
