/*
 * Joins the Persian texts and the dayjs dates under the tag `fa`.
 */
import dates from 'dayjs/locale/fa';
import messages from '../tables/fa.json';
import type {LanguageData} from './language';

export const faLocale: LanguageData = {locale: 'fa', dates, messages};
