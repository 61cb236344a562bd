/*
 * Joins the Polish texts and the dayjs dates under the tag `pl`.
 */
import dates from 'dayjs/locale/pl';
import messages from '../tables/pl.json';
import type {LanguageData} from './language';

export const plLocale: LanguageData = {locale: 'pl', dates, messages};
