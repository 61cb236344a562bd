/** The texts of one language by message id. A text may hold `{name}` placeholders. */
export type MessageTable = Readonly<Record<string, string>>;

export interface LocaleModule {
  /** The tag under which dates are formatted; four languages have another one than their id. */
  locale: string;
  messages: MessageTable;
}
