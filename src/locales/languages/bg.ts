/*
 * Joins the Bulgarian texts and the dayjs dates under the tag `bg`.
 */
import dates from 'dayjs/locale/bg';
import messages from '../tables/bg.json';
import type {LanguageData} from './language';

export const bgLocale: LanguageData = {locale: 'bg', dates, messages};
