/*
 * Joins the Macedonian texts and the dayjs dates under the tag `mk`.
 */
import dates from 'dayjs/locale/mk';
import messages from '../tables/mk.json';
import type {LanguageData} from './language';

export const mkLocale: LanguageData = {locale: 'mk', dates, messages};
