/*
 * Joins the Russian texts and the dayjs dates under the tag `ru`.
 */
import dates from 'dayjs/locale/ru';
import messages from '../tables/ru.json';
import type {LanguageData} from './language';

export const ruLocale: LanguageData = {locale: 'ru', dates, messages};
