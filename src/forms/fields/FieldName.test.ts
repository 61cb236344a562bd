/*
 * Checks addStar with plain text, with closing tags and a line break at the end, and with a
 * million blanks inside a name.
 */
import {expect, test} from 'vitest';
import {addStar} from './FieldName';

const star = '<span style="color: red">&nbsp;*</span>';
const blanks = ' '.repeat(1_000_000);

test.each([
  ['Name', `Name${star}`],
  ['<ul><li>Your  name</li></ul>\n', `<ul><li>Your  name${star}</li></ul>\n`],
  [`Name${blanks}.`, `Name${blanks}.${star}`],
])('a star stands behind the last word, and nobody waits for it (%#)', (name, html) => {
  // Compares to a boolean first, so a failure does not print a million blanks.
  expect(addStar(name, 'red') === html).toBe(true);
});
