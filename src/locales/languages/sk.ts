/*
 * Joins the Slovak texts and the dayjs dates under the tag `sk`.
 */
import dates from 'dayjs/locale/sk';
import messages from '../tables/sk.json';
import type {LanguageData} from './language';

export const skLocale: LanguageData = {locale: 'sk', dates, messages};
