/*
 * Joins the Bosnian texts and the dayjs dates under the tag `bs`.
 */
import dates from 'dayjs/locale/bs';
import messages from '../tables/bs.json';
import type {LanguageData} from './language';

export const bsLocale: LanguageData = {locale: 'bs', dates, messages};
