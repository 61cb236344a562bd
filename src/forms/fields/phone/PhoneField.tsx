/*
 * Picks the input for a phone field by its format: one with a country picker, or a plain text
 * input, whose `format` is cleared after the props are spread.
 */
import {memo} from 'react';
import {WITH_DIAL_CODE} from '../../model/fieldTypes';
import {toLatinDigits} from '../../validation/formatters';
import type {FieldProps} from '../fieldProps';
import {TextInputField} from '../text/TextInputField';
import {PhoneWithCountryCodeField} from './PhoneWithCountryCodeField';

export const PhoneField = memo(function PhoneField(props: FieldProps) {
  return props.format === WITH_DIAL_CODE ? (
    <PhoneWithCountryCodeField {...props} />
  ) : (
    <TextInputField {...props} format={undefined} formatText={toLatinDigits} autoComplete="tel" />
  );
});
