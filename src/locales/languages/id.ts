/*
 * Joins the Indonesian texts and the dayjs dates under the tag `id`.
 */
import dates from 'dayjs/locale/id';
import messages from '../tables/id.json';
import type {LanguageData} from './language';

export const idLocale: LanguageData = {locale: 'id', dates, messages};
