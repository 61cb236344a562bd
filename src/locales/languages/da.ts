/*
 * Joins the Danish texts and the dayjs dates under the tag `da`.
 */
import dates from 'dayjs/locale/da';
import messages from '../tables/da.json';
import type {LanguageData} from './language';

export const daLocale: LanguageData = {locale: 'da', dates, messages};
