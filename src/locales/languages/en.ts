/*
 * Joins the general English texts and the dayjs dates under `en`.
 */
import dates from 'dayjs/locale/en';
import messages from '../tables/en.json';
import type {LanguageData} from './language';

export const enLocale: LanguageData = {locale: 'en', dates, messages};
