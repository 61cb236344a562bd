/*
 * Joins the Punjabi texts under `pa` with dates that dayjs calls `pa-in`.
 */
import dates from 'dayjs/locale/pa-in';
import messages from '../tables/pa.json';
import type {LanguageData} from './language';

export const paLocale: LanguageData = {locale: 'pa', dates, messages};
