/*
 * Joins the Hong Kong texts and dates under the tag `zh-Hant-HK`.
 */
import dates from 'dayjs/locale/zh-hk';
import messages from '../tables/zh-HK.json';
import type {LanguageData} from './language';

export const zhHKLocale: LanguageData = {locale: 'zh-Hant-HK', dates, messages};
