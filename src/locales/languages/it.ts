/*
 * Joins the Italian texts and the dayjs dates under the tag `it`.
 */
import dates from 'dayjs/locale/it';
import messages from '../tables/it.json';
import type {LanguageData} from './language';

export const itLocale: LanguageData = {locale: 'it', dates, messages};
