import type {MessageTable} from '../../locales/types';

/** One text of the messenger: where to look it up, and what to show when the language has no entry for it. */
export interface MessageDescriptor {
  id: string;
  defaultMessage: string;
}

/** What goes in place of the placeholders. An absent value leaves its placeholder as written. */
export type MessageValues = Readonly<Record<string, unknown>>;

export type LanguageDirection = 'ltr' | 'rtl';

export interface IntlValue {
  locale: string;
  /** The lower-case language part of the locale id. */
  language: string;
  defaultLocale: string;
  direction: LanguageDirection;
}

export interface IntlContextValue extends IntlValue {
  /** What was chosen, such as "zh-TW"; `locale` is the tag of its dates, "zh-Hant". */
  localeId: string;
  messages: MessageTable;
}

/** What views format texts and dates with. */
export interface IntlFormatter {
  formatMessage(descriptor: MessageDescriptor, values?: MessageValues): string;
  formatDate(instant: number | string | Date, pattern: string): string;
}
