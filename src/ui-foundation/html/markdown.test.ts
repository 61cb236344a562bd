/*
 * Checks the Markdown reader from outside, through exact HTML for small texts, the cells of an
 * uneven table, and huge inputs that would expose repeated scanning. The cases share no state, so
 * their order is free.
 */
import {expect, test} from 'vitest';
import {getMarkdownHTML} from './markdown';

/**
 * `repeat` drops the fraction: six letters give 16,666 copies, 99,996 letters in all.
 */
const many = (text: string) => text.repeat(100_000 / text.length);

// Plain texts come back unescaped, but a "<" forces HTML. The 5000 quotes nest deeper than 12, so
// the reader throws inside and returns its input.
test.each([
  ['just words, nothing else', 'just words, nothing else'],
  ['5 > 3, 2 * 3 * 4 and snake_case_names', '5 > 3, 2 * 3 * 4 and snake_case_names'],
  ['Press <Enter>', '<p>Press &lt;Enter&gt;</p>\n'],
  ['**bold**', '<p><strong>bold</strong></p>\n'],
  ['one\n\ntwo', '<p>one</p>\n<p>two</p>\n'],
  ['*a **b** c* ~~d~~ `**e**`', '<p><em>a <strong>b</strong> c</em> <del>d</del> <code>**e**</code></p>\n'],
  ['**a*b** \\*c\\*', '<p><strong>a*b</strong> *c*</p>\n'],
  ['[a *b*](/c "d"), [e]\n\n[e]: /f', '<p><a href="/c">a <em>b</em></a>, <a href="/f">e</a></p>\n'],
  ['see https://a.b/c_(d).', '<p>see <a href="https://a.b/c_(d)">https://a.b/c_(d)</a>.</p>\n'],
  ['![a "b"](/c.png)', '<p><img src="/c.png" alt="a &quot;b&quot;"></p>\n'],
  ['# One\nTwo\n---', '<h1>One</h1>\n<h2>Two</h2>\n'],
  ['A:\n- b\n  1. c\n- d', '<p>A:</p>\n<ul>\n<li>b<ol>\n<li>c</li>\n</ol>\n</li>\n<li>d</li>\n</ul>\n'],
  ['1. a\n\n   b\n2. c', '<ol>\n<li><p>a</p>\n<p>b</p>\n</li>\n<li><p>c</p>\n</li>\n</ol>\n'],
  ['> a\nb\n\n***', '<blockquote>\n<p>a\nb</p>\n</blockquote>\n<hr>\n'],
  ['```js\n<a>\n\n# b\n```\nc', '<pre><code>&lt;a&gt;\n\n# b\n</code></pre>\n<p>c</p>\n'],
  ['>'.repeat(5000), '>'.repeat(5000)],
])('the Markdown %j becomes %j', (markdown, html) => {
  expect(getMarkdownHTML(markdown)).toBe(html);
});

test('a table has as many cells in each row as in its head', () => {
  // The pattern stops at the next "<", so a missing cell shows as a bare "<td>".
  const cells = getMarkdownHTML('| a | b |\n|---|:-:|\n| 1 \\| 2 |\n| 3 | 4 | 5 |\n---').match(
    /<t[hd]>[^<]*/g,
  );
  // The escaped bar leaves one cell, which is padded to two; the 5 has no column and is dropped.
  expect(cells).toEqual(['<th>a', '<th>b', '<td>1 | 2', '<td>', '<td>3', '<td>4']);
});

// A reader that looks at anything twice would need minutes for each.
test.each([
  `${'>'.repeat(1300)}\na|b\n-|-\n`,
  `${many('a|')}\n${many('-|')}\n${many('a\n')}`,
  `[a]: ${many('b')}\n\n${many('[a] ')}`,
  many('*a_'),
  many('[a]('),
  many('![a'),
  many('`a``'),
  many('x\n> - '),
])('nobody waits for what nobody wrote (%#)', markdown => {
  // Some inputs exceed a limit and return unchanged, so only visible output is required.
  expect(getMarkdownHTML(markdown)).toMatch(/\S/);
});
