/*
 * Checks where buildPage puts its script and what readFrameMessage accepts, by plain calls without
 * a browser.
 */
import {expect, test} from 'vitest';
import {buildPage, readFrameMessage} from './webViewPage';

// The second case guards the head pattern: "<header>" begins like "<head" but must not match, so
// the script goes right after the document type.
test.each([
  ['<!DOCTYPE html><html><head lang="en"><title>', /^<!DOCTYPE html><html><head lang="en"><script>/],
  ['<!doctype html><header>', /^<!doctype html><script>[\s\S]*<\/script><header>$/],
  ['<p>text</p>', /^<script>[\s\S]*<\/script><p>text<\/p>$/],
])('the page keeps its start: %s', (html, expected) => {
  expect(buildPage(html)).toMatch(expected);
});

test('a script cannot end the element that holds it', () => {
  expect(buildPage('', 'show("</script><img>")').match(/<\/script>/g)).toHaveLength(1);
});

// The text '{}' stays a text and is not parsed; an object is rebuilt from its known fields, so
// extra is lost.
test('only texts and navigations are taken from a page', () => {
  expect(readFrameMessage('{}')).toEqual({kind: 'message', text: '{}'});
  expect(readFrameMessage({kind: 'navigate', url: 'https://a.example', extra: 1})).toEqual({
    kind: 'navigate',
    url: 'https://a.example',
  });
  expect([null, 7, {kind: 'message'}, {kind: 'other', text: ''}].map(readFrameMessage)).toEqual(
    Array(4).fill(undefined),
  );
});
