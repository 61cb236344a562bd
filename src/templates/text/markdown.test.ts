/*
 * Checks that getMarkdownHTML wraps only formatted or multi-paragraph texts in tags, and hands
 * back quotes nested 5000 deep unchanged.
 */
import {expect, test} from 'vitest';
import {getMarkdownHTML} from './markdown';

test.each([
  ['just words, nothing else', 'just words, nothing else'],
  ['**bold**', '<p><strong>bold</strong></p>\n'],
  ['one\n\ntwo', '<p>one</p>\n<p>two</p>\n'],
  ['>'.repeat(5000), '>'.repeat(5000)],
])('the Markdown %j becomes %j', (markdown, html) => {
  expect(getMarkdownHTML(markdown)).toBe(html);
});
