/*
 * Joins the Portuguese texts with the dayjs dates that `pt-PT` uses too.
 */
import dates from 'dayjs/locale/pt';
import messages from '../tables/pt.json';
import type {LanguageData} from './language';

export const ptLocale: LanguageData = {locale: 'pt', dates, messages};
