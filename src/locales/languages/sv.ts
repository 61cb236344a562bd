/*
 * Joins the Swedish texts and the dayjs dates under the tag `sv`.
 */
import dates from 'dayjs/locale/sv';
import messages from '../tables/sv.json';
import type {LanguageData} from './language';

export const svLocale: LanguageData = {locale: 'sv', dates, messages};
