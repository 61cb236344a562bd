/*
 * Joins the Serbian texts and dates; the tag `sr-Latn` names Latin script.
 */
import dates from 'dayjs/locale/sr';
import messages from '../tables/sr.json';
import type {LanguageData} from './language';

export const srLocale: LanguageData = {locale: 'sr-Latn', dates, messages};
