/*
 * Joins the Telugu texts and the dayjs dates under the tag `te`.
 */
import dates from 'dayjs/locale/te';
import messages from '../tables/te.json';
import type {LanguageData} from './language';

export const teLocale: LanguageData = {locale: 'te', dates, messages};
