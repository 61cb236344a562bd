/*
 * Joins the Slovenian texts and the dayjs dates under the tag `sl`.
 */
import dates from 'dayjs/locale/sl';
import messages from '../tables/sl.json';
import type {LanguageData} from './language';

export const slLocale: LanguageData = {locale: 'sl', dates, messages};
