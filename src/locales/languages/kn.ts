/*
 * Joins the Kannada texts and the dayjs dates under the tag `kn`.
 */
import dates from 'dayjs/locale/kn';
import messages from '../tables/kn.json';
import type {LanguageData} from './language';

export const knLocale: LanguageData = {locale: 'kn', dates, messages};
