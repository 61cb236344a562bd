import type {LocaleModule} from '../../ui-foundation/intl/types';
import type {DateLocale} from '../dates';

/** One language: its tag, its texts and its dates. */
export interface LanguageData extends LocaleModule {
  dates: DateLocale;
  /** Once loaded, dates that name no language are in this one. */
  hasDefaultDates?: boolean;
}
