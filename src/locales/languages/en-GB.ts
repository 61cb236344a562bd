/*
 * Joins British texts of their own with the dayjs dates for `en-gb`.
 */
import dates from 'dayjs/locale/en-gb';
import messages from '../tables/en-GB.json';
import type {LanguageData} from './language';

export const enGBLocale: LanguageData = {locale: 'en-GB', dates, messages};
