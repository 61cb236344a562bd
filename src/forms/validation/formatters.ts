import {FORM_FIELD_TYPES} from '../../state/templates/formSummary';
import type {FormField} from '../model/types';
import {insertedText} from './insertedText';

/** Shapes a text while it is typed: the new text, the one before, and the field's `format`. */
export type FormatText = (text: string, before: string, format?: string) => string;

const CARD_NUMBER = '0000 0000 0000 0000';
const EXPIRY_DATE = 'MM/YY';
const SEPARATORS = /\W+/g;

/** Puts the characters in the places of the mask, with its separators between them and after each full group. */
function layOut(text: string, mask: string): string {
  let result = '';
  for (const character of text.replace(SEPARATORS, '')) {
    result += character;
    const next = mask[result.length];
    if (next === ' ' || next === '/') result += next;
  }
  return result.slice(0, mask.length);
}

/** "1/5/2024" as the mask "DD/MM/YYYY" wants it. */
function fillGroups(text: string, mask: string): string {
  const groups = mask.split('/');
  const pieces = text.trim().split(SEPARATORS);
  if (pieces.length !== groups.length) return text;
  return pieces.map((piece, index) => piece.padStart(groups[index].length, '0')).join('/');
}

/** What is left of the text before is a deletion, which must not bring back what was deleted. */
const formatOnMask =
  (mask: string): FormatText =>
  (text, before) =>
    before.includes(text) ? text : layOut(text, mask);

export const formatCardNumber = formatOnMask(CARD_NUMBER);

const WITH_WHOLE_YEAR = /^(\d\d)\D*20(\d\d)$/;

export const formatExpiryDate: FormatText = (text, before) =>
  formatOnMask(EXPIRY_DATE)(text.replace(WITH_WHOLE_YEAR, '$1$2'), before);

export const formatDateMask: FormatText = (text, before, mask = '') => {
  if (!mask || before.length > text.length) return text;
  const isPasted = insertedText(text, before).length > 1;
  return layOut(isPasted ? fillGroups(text, mask) : text, mask);
};

const gapsIn = (text: string): number => text.split(/\d+/).filter(Boolean).length;

const EASTERN_DIGITS = /[\u0660-\u0669\u06f0-\u06f9]/g;

/** Arabic and Persian keyboards have digits of their own, which neither a check nor a server reads. */
export const toLatinDigits = (text: string): string =>
  text.replace(EASTERN_DIGITS, digit => String((digit.charCodeAt(0) - 0x0660) % 0x90));

/** Keyboards put a blank behind an address that they complete. */
export const trimEmail = ({type}: FormField, value: unknown): unknown =>
  type === FORM_FIELD_TYPES.EMAIL && typeof value === 'string' ? value.trim() : value;

/** Refuses blanks and signs between the digits, but for those that a pasted number brings along. */
export const phoneNumberFormatter: FormatText = (text, before) => {
  if (!/\d/.test(text) && /\d/.test(before)) return '';
  if (insertedText(text, before).length > 1) return text.replace('(0)', '');
  return gapsIn(text) > gapsIn(before) ? before : text;
};
