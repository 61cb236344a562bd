/*
 * Joins the Dutch texts and the dayjs dates under the tag `nl`.
 */
import dates from 'dayjs/locale/nl';
import messages from '../tables/nl.json';
import type {LanguageData} from './language';

export const nlLocale: LanguageData = {locale: 'nl', dates, messages};
