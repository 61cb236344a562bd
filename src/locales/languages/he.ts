/*
 * Joins the Hebrew texts and the dayjs dates under the tag `he`.
 */
import dates from 'dayjs/locale/he';
import messages from '../tables/he.json';
import type {LanguageData} from './language';

export const heLocale: LanguageData = {locale: 'he', dates, messages};
