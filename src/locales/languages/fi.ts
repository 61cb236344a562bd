/*
 * Joins the Finnish texts and the dayjs dates under the tag `fi`.
 */
import dates from 'dayjs/locale/fi';
import messages from '../tables/fi.json';
import type {LanguageData} from './language';

export const fiLocale: LanguageData = {locale: 'fi', dates, messages};
