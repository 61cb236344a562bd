/*
 * Joins the Greek texts and the dayjs dates under the tag `el`.
 */
import dates from 'dayjs/locale/el';
import messages from '../tables/el.json';
import type {LanguageData} from './language';

export const elLocale: LanguageData = {locale: 'el', dates, messages};
