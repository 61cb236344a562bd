/*
 * Joins Irish dates with the general English texts, which `en` uses too.
 */
import dates from 'dayjs/locale/en-ie';
import messages from '../tables/en.json';
import type {LanguageData} from './language';

export const enIELocale: LanguageData = {locale: 'en-IE', dates, messages};
