/*
 * Joins the Taiwan texts and dates under the script tag `zh-Hant`.
 */
import dates from 'dayjs/locale/zh-tw';
import messages from '../tables/zh-TW.json';
import type {LanguageData} from './language';

export const zhTWLocale: LanguageData = {locale: 'zh-Hant', dates, messages};
