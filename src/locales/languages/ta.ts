/*
 * Joins the Tamil texts and the dayjs dates under the tag `ta`.
 */
import dates from 'dayjs/locale/ta';
import messages from '../tables/ta.json';
import type {LanguageData} from './language';

export const taLocale: LanguageData = {locale: 'ta', dates, messages};
