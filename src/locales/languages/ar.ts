import arabic from 'dayjs/locale/ar';
import messages from '../tables/ar.json';
import type {LanguageData} from './language';

/** The library calls the hour after noon a morning one. */
const dates = {...arabic, meridiem: (hour: number) => (hour < 12 ? 'ص' : 'م')};

export const arLocale: LanguageData = {locale: 'ar', dates, messages};
