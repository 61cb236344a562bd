/*
 * Joins the general Chinese texts with the dayjs dates that `zh-CN` uses too.
 */
import dates from 'dayjs/locale/zh';
import messages from '../tables/zh.json';
import type {LanguageData} from './language';

export const zhLocale: LanguageData = {locale: 'zh', dates, messages};
