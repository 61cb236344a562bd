/*
 * Joins the Norwegian Bokmål texts and the dayjs dates under `nb`.
 */
import dates from 'dayjs/locale/nb';
import messages from '../tables/nb.json';
import type {LanguageData} from './language';

export const nbLocale: LanguageData = {locale: 'nb', dates, messages};
