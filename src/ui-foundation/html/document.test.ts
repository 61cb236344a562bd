/*
 * Checks that parsing keeps links and text intact, and that huge or broken input neither stalls it
 * nor yields too many elements.
 */
import {expect, test} from 'vitest';
import {findLinks, parseHtml, textOf} from './document';

test('the links of a text are listed with their texts', () => {
  const notice = `By <b>writing</b> you agree. <a class="x" href='/terms'>Our <i>terms</i></a>, <a href="/data">data</a>`;
  expect(findLinks(notice)).toEqual([
    {url: '/terms', label: 'Our terms'},
    {url: '/data', label: 'data'},
  ]);
});

const long = 100_000;
// The quickest machine would need minutes for these if it read anything more than once.
test.each([
  ['ends without a start', `${'<b>'.repeat(long)}text${'</i>'.repeat(long)}`],
  ['links without an end', `text${'<a href="'.repeat(long)}`],
  ['a colour of blanks', `<i style="color: rgb(.%${`${' '.repeat(long)}.%`.repeat(3)}+.%">text</i>`],
  ['a length of digits', `<i style="width: ${'1'.repeat(long)}x">text</i>`],
])('%s, however many, keep nobody waiting', (_, html) => {
  expect(parseHtml(html).map(textOf).join('')).toBe('text');
});

// The first 2000 paragraphs become elements. The tags of the other 98,000 are ignored and their
// letters join into one string, which makes 2001 nodes.
test('of endless elements only so many are drawn, and the text of all', () => {
  const nodes = parseHtml('<p>a</p>'.repeat(long));
  expect(nodes.length).toBeLessThan(5000);
  expect(nodes.map(textOf).join('')).toHaveLength(long);
});
