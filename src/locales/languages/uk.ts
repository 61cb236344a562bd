/*
 * Joins the Ukrainian texts and the dayjs dates under the tag `uk`.
 */
import dates from 'dayjs/locale/uk';
import messages from '../tables/uk.json';
import type {LanguageData} from './language';

export const ukLocale: LanguageData = {locale: 'uk', dates, messages};
