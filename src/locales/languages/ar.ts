import dates from 'dayjs/locale/ar';
import messages from '../tables/ar.json';
import type {LanguageData} from './language';

export const arLocale: LanguageData = {locale: 'ar', dates, messages};
