/*
 * Joins the Croatian texts and the dayjs dates under the tag `hr`.
 */
import dates from 'dayjs/locale/hr';
import messages from '../tables/hr.json';
import type {LanguageData} from './language';

export const hrLocale: LanguageData = {locale: 'hr', dates, messages};
