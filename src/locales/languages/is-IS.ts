/*
 * Joins the Icelandic texts under `is-IS` with dates that dayjs calls `is`.
 */
import dates from 'dayjs/locale/is';
import messages from '../tables/is-IS.json';
import type {LanguageData} from './language';

export const isISLocale: LanguageData = {locale: 'is-IS', dates, messages};
