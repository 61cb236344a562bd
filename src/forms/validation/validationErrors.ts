/*
 * Gives the kinds of form error their message descriptors and turns an error into the text to
 * show. The texts are defined once in a private table, and VALIDATION_ERRORS offers them under the
 * keys that other code uses. A descriptor may carry values for its placeholders, which
 * getErrorLabel hands to the formatter; a plain string goes past the formatter unchanged.
 */
import {defineMessages} from '../../ui-foundation/intl/formatMessage';
import type {IntlFormatter, MessageDescriptor, MessageValues} from '../../ui-foundation/intl/types';

/**
 * The placeholder {fieldName} must have the same name as the key that UNEQUAL_FIELDS puts into
 * `values`, or the field's name is not filled in.
 */
const messages = defineMessages({
  mandatoryErrorLabel: "Hold on! This field can't be blank.",
  checkboxGroupMandatoryErrorLabel: 'Hold on! At least one option has to be selected',
  checkboxMandatoryErrorLabel: 'Hold on! This option has to be selected',
  invalidInputErrorLabel: 'Please enter a valid input',
  invalidEmailErrorLabel: 'Please enter a valid e-mail',
  invalidPhoneErrorLabel: 'Please enter a valid number',
  shortPhoneErrorLabel: 'Entered number is too short',
  longPhoneErrorLabel: 'Entered number is too long',
  invalidPhoneCountryCodeErrorLabel: 'Please enter a valid country dial code',
  invalidCreditCardErrorLabel: 'Please enter a valid number',
  invalidCreditCardExpiryErrorLabel: 'Please enter a valid date',
  invalidCreditCardCvvErrorLabel: 'Please enter a valid number',
  secureFormExpiryMessage: 'Form has expired',
  secureFormPostbackExpiryMessage: 'Form response has expired',
  secureFormPostbackErrorLabel: 'Error while reading data',
  addToCartRequestErrorLabel: 'Error while parsing data',
  actionFailedMessage: 'Error occurred. Try again',
  reservationFailedMessage: 'The time you have selected is no longer available, please select another time.',
  unequalFieldsErrorLabel: 'Entered values do not match with {fieldName} field',
});

/** A text of the messenger with what goes in place of its placeholders. */
export type ErrorDescriptor = MessageDescriptor & {values?: MessageValues};

/** What is wrong with a form or with one of its fields. */
export const VALIDATION_ERRORS = {
  MANDATORY: messages.mandatoryErrorLabel,
  CHECKBOX_GROUP_MANDATORY: messages.checkboxGroupMandatoryErrorLabel,
  CHECKBOX_MANDATORY: messages.checkboxMandatoryErrorLabel,
  INVALID_INPUT: messages.invalidInputErrorLabel,
  INVALID_EMAIL: messages.invalidEmailErrorLabel,
  INVALID_PHONE_NUMBER: messages.invalidPhoneErrorLabel,
  SHORT_PHONE_NUMBER: messages.shortPhoneErrorLabel,
  LONG_PHONE_NUMBER: messages.longPhoneErrorLabel,
  INVALID_COUNTRY_CODE: messages.invalidPhoneCountryCodeErrorLabel,
  INVALID_CREDIT_CARD: messages.invalidCreditCardErrorLabel,
  INVALID_CREDIT_CARD_EXPIRY: messages.invalidCreditCardExpiryErrorLabel,
  INVALID_CREDIT_CARD_CVV: messages.invalidCreditCardCvvErrorLabel,
  SECURE_FORM_EXPIRY: messages.secureFormExpiryMessage,
  SECURE_FORM_POSTBACK_EXPIRY: messages.secureFormPostbackExpiryMessage,
  SECURE_FORM_POSTBACK_ERROR: messages.secureFormPostbackErrorLabel,
  ADD_TO_CART_REQUEST_ERROR: messages.addToCartRequestErrorLabel,
  ACTION_FAILED_MESSAGE: messages.actionFailedMessage,
  RESERVATION_FAILED_MESSAGE: messages.reservationFailedMessage,
  // A function, because the other field's name differs from form to form. The spread makes a new
  // descriptor for each call, so the shared message never keeps the name of one field.
  UNEQUAL_FIELDS: (fieldName: string): ErrorDescriptor => ({
    ...messages.unequalFieldsErrorLabel,
    values: {fieldName},
  }),
  /** No message: the group marks the option that is missing. */
  CHECKBOX_GROUP_UNFILLED: 'CHECKBOX_GROUP_UNFILLED',
} as const;

/**
 * All parts are optional. An error without a descriptor is still an error, but getErrorLabel has
 * no text for it.
 */
export interface FieldError {
  descriptor?: ErrorDescriptor | string;
  type?: string;
  additional?: {unfilledMandatoryValues: readonly unknown[]};
}

interface ErrorText {
  error: FieldError | undefined;
  /**
   * Asks for formatMessage alone, so a small object will do in place of a whole formatter.
   */
  intl: Pick<IntlFormatter, 'formatMessage'>;
}

/** What the user is told of an error; nothing when it says it without words. */
export function getErrorLabel({error, intl}: ErrorText): string | undefined {
  const descriptor = error?.descriptor;
  // A missing error, a missing descriptor, an empty string and a plain string all end here and
  // come back as they are. Past this line the descriptor is an object.
  if (!descriptor || typeof descriptor === 'string') return descriptor;
  // For UNEQUAL_FIELDS('E-mail') the values are {fieldName: 'E-mail'}; the fixed messages have
  // none and pass undefined.
  return intl.formatMessage(descriptor, descriptor.values);
}
