/*
 * Joins the Estonian texts and the dayjs dates under the tag `et`.
 */
import dates from 'dayjs/locale/et';
import messages from '../tables/et.json';
import type {LanguageData} from './language';

export const etLocale: LanguageData = {locale: 'et', dates, messages};
