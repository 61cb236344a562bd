/*
 * Joins the German texts and the dayjs dates under the tag `de`.
 */
import dates from 'dayjs/locale/de';
import messages from '../tables/de.json';
import type {LanguageData} from './language';

export const deLocale: LanguageData = {locale: 'de', dates, messages};
