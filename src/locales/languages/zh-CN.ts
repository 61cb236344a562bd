/*
 * Joins texts of its own with the dayjs `zh` dates, tagged `zh-Hans`.
 */
import dates from 'dayjs/locale/zh';
import messages from '../tables/zh-CN.json';
import type {LanguageData} from './language';

export const zhCNLocale: LanguageData = {locale: 'zh-Hans', dates, messages};
