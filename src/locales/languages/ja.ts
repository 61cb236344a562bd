/*
 * Joins the Japanese texts and the dayjs dates under the tag `ja`.
 */
import dates from 'dayjs/locale/ja';
import messages from '../tables/ja.json';
import type {LanguageData} from './language';

export const jaLocale: LanguageData = {locale: 'ja', dates, messages};
