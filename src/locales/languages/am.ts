/*
 * Joins the Amharic texts and the dayjs dates under the tag `am`.
 */
import dates from 'dayjs/locale/am';
import messages from '../tables/am.json';
import type {LanguageData} from './language';

export const amLocale: LanguageData = {locale: 'am', dates, messages};
