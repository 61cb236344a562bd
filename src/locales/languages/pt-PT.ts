/*
 * Joins texts of its own with the dayjs `pt` dates, which pt.ts uses too.
 */
import dates from 'dayjs/locale/pt';
import messages from '../tables/pt-PT.json';
import type {LanguageData} from './language';

export const ptPTLocale: LanguageData = {locale: 'pt-PT', dates, messages};
