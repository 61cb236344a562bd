/*
 * Joins the Lithuanian texts and the dayjs dates under the tag `lt`.
 */
import dates from 'dayjs/locale/lt';
import messages from '../tables/lt.json';
import type {LanguageData} from './language';

export const ltLocale: LanguageData = {locale: 'lt', dates, messages};
