import type {DateLocale} from '../dates';
import type {LocaleModule} from '../types';

/** One language: its tag, its texts and its dates. */
export interface LanguageData extends LocaleModule {
  dates: DateLocale;
  /** Once loaded, dates that name no language are in this one. */
  hasDefaultDates?: boolean;
}
