/*
 * Joins the Spanish texts and the unchanged dayjs dates under the tag `es`.
 */
import dates from 'dayjs/locale/es';
import messages from '../tables/es.json';
import type {LanguageData} from './language';

export const esLocale: LanguageData = {locale: 'es', dates, messages};
