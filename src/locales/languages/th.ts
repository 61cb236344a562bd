/*
 * Joins the Thai texts and the dayjs dates under the tag `th`.
 */
import dates from 'dayjs/locale/th';
import messages from '../tables/th.json';
import type {LanguageData} from './language';

export const thLocale: LanguageData = {locale: 'th', dates, messages};
