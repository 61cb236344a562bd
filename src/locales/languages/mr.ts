/*
 * Joins the Marathi texts and the dayjs dates under the tag `mr`.
 */
import dates from 'dayjs/locale/mr';
import messages from '../tables/mr.json';
import type {LanguageData} from './language';

export const mrLocale: LanguageData = {locale: 'mr', dates, messages};
