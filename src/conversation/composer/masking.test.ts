/*
 * Runs the masking over a table of texts and rules, and compares the masked text as well as the
 * values reported for each rule.
 */
import {expect, test, vi} from 'vitest';
import {getMaskedText} from './masking';

/**
 * Needs 13 to 19 digits, with at most one space or hyphen between two of them, so 'Order 1234'
 * stays as it is.
 */
const card = {id: 'card', regex: '\\b\\d(?:[ -]?\\d){12,18}\\b', maskWith: 'X'};
/**
 * As a plain replacement string, `$&` would put the hidden text back in; the mask has to come out
 * literally.
 */
const secret = {id: 'secret', regex: 'pin\\s*\\d+', maskWith: '[$& hidden]'};
/**
 * The open group makes RegExp throw, and the fallback then hides digit by digit: '12' gives two
 * masks.
 */
const broken = {id: 'broken', regex: '(', maskWith: '*'};

test.each([
  ['nothing matches', 'Order 1234', [card], 'Order 1234', undefined],
  [
    'two numbers stand in it',
    '4111 1111 1111 1111, 4111111111111111',
    [card],
    'XXXX XXXX XXXX XXXX, XXXXXXXXXXXXXXXX',
    {card: ['XXXX XXXX XXXX XXXX', 'XXXXXXXXXXXXXXXX']},
  ],
  ['the mask is a text of its own', 'my pin 4711!', [secret], 'my [$& hidden]!', {secret: ['[$& hidden]']}],
  [
    'a rule matches the empty text',
    'abc',
    [{id: 'none', regex: '\\d*', maskWith: 'hidden'}],
    'abc',
    undefined,
  ],
  ['a rule cannot be compiled', 'room 12', [broken], 'room **', {broken: ['*', '*']}],
])('hides what the rules name when %s', (_, text, maskingConfigs, maskedText, maskedValues) => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  expect(getMaskedText({text, maskingConfigs})).toEqual({maskedText, ...(maskedValues && {maskedValues})});
});
