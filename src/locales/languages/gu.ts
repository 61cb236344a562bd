/*
 * Joins the Gujarati texts and the dayjs dates under the tag `gu`.
 */
import dates from 'dayjs/locale/gu';
import messages from '../tables/gu.json';
import type {LanguageData} from './language';

export const guLocale: LanguageData = {locale: 'gu', dates, messages};
