/*
 * Joins the Albanian texts and the dayjs dates under the tag `sq`.
 */
import dates from 'dayjs/locale/sq';
import messages from '../tables/sq.json';
import type {LanguageData} from './language';

export const sqLocale: LanguageData = {locale: 'sq', dates, messages};
