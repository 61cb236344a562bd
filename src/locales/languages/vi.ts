/*
 * Joins the Vietnamese texts and the dayjs dates under the tag `vi`.
 */
import dates from 'dayjs/locale/vi';
import messages from '../tables/vi.json';
import type {LanguageData} from './language';

export const viLocale: LanguageData = {locale: 'vi', dates, messages};
