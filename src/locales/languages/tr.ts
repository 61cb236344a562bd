/*
 * Joins the Turkish texts and the dayjs dates under the tag `tr`.
 */
import dates from 'dayjs/locale/tr';
import messages from '../tables/tr.json';
import type {LanguageData} from './language';

export const trLocale: LanguageData = {locale: 'tr', dates, messages};
