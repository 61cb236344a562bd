/*
 * Joins the Hungarian texts and the dayjs dates under the tag `hu`.
 */
import dates from 'dayjs/locale/hu';
import messages from '../tables/hu.json';
import type {LanguageData} from './language';

export const huLocale: LanguageData = {locale: 'hu', dates, messages};
