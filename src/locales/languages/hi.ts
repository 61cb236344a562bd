/*
 * Joins the Hindi texts and the dayjs dates under the tag `hi`.
 */
import dates from 'dayjs/locale/hi';
import messages from '../tables/hi.json';
import type {LanguageData} from './language';

export const hiLocale: LanguageData = {locale: 'hi', dates, messages};
