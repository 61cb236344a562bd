/*
 * Joins the Malay texts and the dayjs dates under the tag `ms`.
 */
import dates from 'dayjs/locale/ms';
import messages from '../tables/ms.json';
import type {LanguageData} from './language';

export const msLocale: LanguageData = {locale: 'ms', dates, messages};
