/*
 * Joins Latin American Spanish texts with the dayjs `es` dates, changed in name and day halves.
 */
import esDates from 'dayjs/locale/es';
import messages from '../tables/es-419.json';
import type {LanguageData} from './language';

/**
 * A copy, because es.ts uses the same imported object and must keep its own values.
 */
const dates = {
  ...esDates,
  name: 'es-419',
  meridiem: (hour: number) => (hour < 12 ? 'a.m.' : 'p.m.'),
};

export const es419Locale: LanguageData = {locale: 'es-419', dates, messages, hasDefaultDates: true};
