/*
 * Joins the Czech texts and the dayjs dates under the tag `cs`.
 */
import dates from 'dayjs/locale/cs';
import messages from '../tables/cs.json';
import type {LanguageData} from './language';

export const csLocale: LanguageData = {locale: 'cs', dates, messages};
