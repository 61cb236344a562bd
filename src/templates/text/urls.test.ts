/*
 * Checks that constructUrl drops what follows a second question mark and writes a nested record as
 * encoded JSON.
 */
import {expect, test} from 'vitest';
import {constructUrl} from './urls';

test('parameters are encoded, in a query of their own or after the one that is there', () => {
  expect(constructUrl('https://example.com/a?b=1?c', {d: {e: 1}})).toBe(
    'https://example.com/a?b=1&d=%7B%22e%22%3A1%7D',
  );
  expect(constructUrl('https://example.com/a', {b: 'ä'})).toBe('https://example.com/a?b=%C3%A4');
});
