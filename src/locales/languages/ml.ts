/*
 * Joins the Malayalam texts and the dayjs dates under the tag `ml`.
 */
import dates from 'dayjs/locale/ml';
import messages from '../tables/ml.json';
import type {LanguageData} from './language';

export const mlLocale: LanguageData = {locale: 'ml', dates, messages};
