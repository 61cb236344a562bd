/*
 * Joins the French texts, shared with `fr-CA`, and the dayjs `fr` dates.
 */
import dates from 'dayjs/locale/fr';
import messages from '../tables/fr.json';
import type {LanguageData} from './language';

export const frLocale: LanguageData = {locale: 'fr', dates, messages};
