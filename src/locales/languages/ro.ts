/*
 * Joins the Romanian texts and the dayjs dates under the tag `ro`.
 */
import dates from 'dayjs/locale/ro';
import messages from '../tables/ro.json';
import type {LanguageData} from './language';

export const roLocale: LanguageData = {locale: 'ro', dates, messages};
