import {rtlHelpers} from '../kit/styles/rtl';

/** "+447700900123", "020 7946 0018". */
const LONG_NUMBER = /(?<!\S)\+?\(?\d(?:[ ()]{0,2}\d){6,}/g;
/** They don't count for the direction of the text, which its first letter gives it. */
const [FROM_LEFT, AS_BEFORE] = ['\u2066', '\u2069'];

/** Where texts run from right to left, a phone number would have its plus sign at its end, and its last group in front. */
export const keepNumberDirection = (text: string): string =>
  rtlHelpers.isRTLNow() ? text.replace(LONG_NUMBER, `${FROM_LEFT}$&${AS_BEFORE}`) : text;
