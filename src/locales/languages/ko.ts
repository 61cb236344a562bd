/*
 * Joins the Korean texts and the dayjs dates under the tag `ko`.
 */
import dates from 'dayjs/locale/ko';
import messages from '../tables/ko.json';
import type {LanguageData} from './language';

export const koLocale: LanguageData = {locale: 'ko', dates, messages};
