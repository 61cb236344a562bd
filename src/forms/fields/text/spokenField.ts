import {platform} from '../../../platform/platform';
import {A11Y_MESSAGES} from '../../../ui-foundation/a11y/messages';
import {stripHtml} from '../../../ui-foundation/intl/stripHtml';
import type {IntlFormatter} from '../../../ui-foundation/intl/types';

interface SpokenField {
  name?: string;
  mandatory?: boolean;
  error?: string;
  /** What was typed; of a secret one star for each character. */
  typed?: string;
  placeholder?: string;
}

/** What a screen reader says of a text field. In a browser it adds by itself what was typed. */
export function describeTextField(
  {formatMessage}: Pick<IntlFormatter, 'formatMessage'>,
  {name, mandatory, error, typed, placeholder}: SpokenField,
): string {
  const field = mandatory ? A11Y_MESSAGES.a11y_formFieldMandatory : A11Y_MESSAGES.a11y_formField;
  const parts = [
    formatMessage(field, {name: stripHtml(name)}),
    error && `${formatMessage(A11Y_MESSAGES.a11y_errorMessage, {message: error})}.`,
    typed
      ? !platform.isWeb && formatMessage(A11Y_MESSAGES.a11y_typedMessage, {message: typed})
      : placeholder?.trim(),
  ];
  return parts.filter(Boolean).join(' ');
}
