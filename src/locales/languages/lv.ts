/*
 * Joins the Latvian texts and the dayjs dates under the tag `lv`.
 */
import dates from 'dayjs/locale/lv';
import messages from '../tables/lv.json';
import type {LanguageData} from './language';

export const lvLocale: LanguageData = {locale: 'lv', dates, messages};
