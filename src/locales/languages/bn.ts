/*
 * Joins the Bengali texts and the dayjs dates under the tag `bn`.
 */
import dates from 'dayjs/locale/bn';
import messages from '../tables/bn.json';
import type {LanguageData} from './language';

export const bnLocale: LanguageData = {locale: 'bn', dates, messages};
