import type {MessageTable} from '../../locales/types';
import type {MessageDescriptor, MessageValues} from './types';

const PLACEHOLDER = /\{([^{}]*)\}/g;

/** Makes a descriptor of each text, with its key as the message id. */
export function defineMessages<Key extends string>(
  texts: Readonly<Record<Key, string>>,
): Record<Key, MessageDescriptor> {
  const descriptors = Object.entries<string>(texts).map(([id, defaultMessage]) => [id, {id, defaultMessage}]);
  return Object.fromEntries(descriptors);
}

/** Puts each value in the place of its `{name}`. There is no escape for braces. */
export function formatString(text: string, values: MessageValues): string {
  return text?.replace(PLACEHOLDER, (placeholder, name: string) =>
    Object.hasOwn(values, name) ? String(values[name] ?? placeholder) : placeholder,
  );
}

/** The text in the language of the table, else the descriptor's own text; never that of another language. */
export function formatIntlMessage(
  {id, defaultMessage}: MessageDescriptor,
  values?: MessageValues,
  messages: MessageTable = {},
): string {
  if (!id) {
    throw new Error(`id cannot be undefined for formatMessage in injectIntl for message: ${defaultMessage}`);
  }
  const text =
    Object.hasOwn(messages, id) && typeof messages[id] === 'string' ? messages[id] : defaultMessage;
  return values ? formatString(text, values) : text;
}
