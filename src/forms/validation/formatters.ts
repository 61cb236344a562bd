import {FORM_FIELD_TYPES} from '../../state/templates/formSummary';
import type {FormField} from '../model/types';
import {insertedText} from './insertedText';

/** Shapes a text while it is typed: the new text, the one before, and the field's `format`. */
export type FormatText = (text: string, before: string, format?: string) => string;

const LONGEST_CARD_NUMBER = '0000 0000 0000 0000'.length;
const EXPIRY_DATE = 'MM/YY';
const SEPARATORS = /\W+/g;

/** What is left of the text before is a deletion, which must not bring back what was deleted. */
export const formatCardNumber: FormatText = (text, before) =>
  before.includes(text)
    ? text
    : text.replace(SEPARATORS, '').replace(/\w{4}/g, '$& ').slice(0, LONGEST_CARD_NUMBER);

/**
 * Puts the characters into the groups of the mask, with a "/" after each full one. A separator ends a group before it
 * is full: "1.5.2024" means 01/05/2024.
 */
function fillGroups(text: string, before: string, mask: string): string {
  const lengths = mask.split('/').map(({length}) => length);
  const hasAllGroups = text.split(SEPARATORS).length >= lengths.length;
  const groups = [''];
  const isFull = () => groups[groups.length - 1].length === lengths[groups.length - 1];
  const isLast = () => groups.length === lengths.length;
  for (const character of text) {
    if (/\W/.test(character)) {
      if (groups.at(-1) && !isLast()) groups.push('');
    } else if (!isFull()) groups[groups.length - 1] += character;
    // One digit too many in the middle of a date must not move all others on.
    else if (!isLast() && !hasAllGroups) groups.push(character);
  }
  if (isFull() && !isLast()) groups.push('');

  const hasEndedGroups = /\W/.test(insertedText(text, before));
  return groups
    .map((group, index) =>
      hasEndedGroups && group.length === 1 && lengths[index] === 2 ? `0${group}` : group,
    )
    .join('/');
}

const WITH_WHOLE_YEAR = /^(\d\d?)\D*20(\d\d)$/;

export const formatExpiryDate: FormatText = (text, before) =>
  before.includes(text) ? text : fillGroups(text.replace(WITH_WHOLE_YEAR, '$1/$2'), before, EXPIRY_DATE);

export const formatDateMask: FormatText = (text, before, mask = '') =>
  !mask || before.length > text.length ? text : fillGroups(text, before, mask);

const gapsIn = (text: string): number => text.split(/\d+/).filter(Boolean).length;

const EASTERN_DIGITS = /[\u0660-\u0669\u06f0-\u06f9]/g;

/** Arabic and Persian keyboards have digits of their own, which neither a check nor a server reads. */
export const toLatinDigits = (text: string): string =>
  text.replace(EASTERN_DIGITS, digit => String((digit.charCodeAt(0) - 0x0660) % 0x90));

/** Keyboards put a blank behind an address that they complete. */
export const trimEmail = ({type}: FormField, value: unknown): unknown =>
  type === FORM_FIELD_TYPES.EMAIL && typeof value === 'string' ? value.trim() : value;

/** Refuses blanks and signs between the digits, but for the plus sign in front and what a pasted number brings along. */
export const phoneNumberFormatter: FormatText = (text, before) => {
  if (!/\d/.test(text) && /\d/.test(before)) return '';
  if (insertedText(text, before).length > 1) return text.replace('(0)', '');
  return gapsIn(text) > gapsIn(before) && text !== '+' ? before : text;
};
