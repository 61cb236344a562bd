/*
 * Checks how HTML turns into plain lines, which texts count as HTML at all, and that long, broken
 * markup is still read in reasonable time.
 */
import {expect, test} from 'vitest';
import {readHtml, toPlainText} from './plainText';

// The picture without a description adds no line.
test.each([
  ['<p>one</p> <p>two<br>three</p>', 'one\ntwo\nthree'],
  ['See<img src="/a.png" alt="A &lt;red&gt; lamp" width="9"><img src="/b.png">', 'See\nA <red> lamp'],
  ['I <3 this', 'I <3 this'],
  ['a < b, c > d', 'a < b, c > d'],
  ['Press <Enter>, Ida <ida@example.com>', 'Press <Enter>, Ida <ida@example.com>'],
  [{en: 'Hello'}, ''],
])('%j reads %j', (text, plain) => {
  expect(toPlainText(text)).toBe(plain);
});

test('HTML without a tag is read as HTML, too', () => {
  expect(['Tea &amp; cake<br>at four', 'Tea &amp; cake'].map(readHtml)).toEqual([
    'Tea & cake\nat four',
    'Tea & cake',
  ]);
});

// Unclosed parts repeated this often would take far longer than the limit if a pattern rescanned
// the rest from each one.
test.each([['<p '], ['<p> '], [' '], ['\n '], ['<'], ['&'], ['<img alt="'], ["<img ' alt="]])(
  'a million characters of %j are read at once',
  part => {
    const start = performance.now();
    toPlainText(`<b>${part.repeat(1_000_000 / part.length)}`);
    expect(performance.now() - start).toBeLessThan(20_000);
  },
);
