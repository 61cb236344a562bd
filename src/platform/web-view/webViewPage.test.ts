/*
 * Checks how pages are built, which messages from them are accepted and which addresses may load.
 * Navigation is judged by two things together: the returned answer, and whether the link opener
 * was called.
 */
import {expect, test, vi} from 'vitest';
import {linkOpener} from '../network/linkOpener';
import {buildPage, isWebAddress, mayNavigate, readFrameMessage} from './webViewPage';

// The script goes right after the head tag, else after the document type, else to the very start.
// The header row makes sure that its tag isn't mistaken for a head.
test.each([
  ['<!DOCTYPE html><html><head lang="en"><title>', /^<!DOCTYPE html><html><head lang="en"><script>/],
  ['<!doctype html><header>', /^<!doctype html><script>[\s\S]*<\/script><header>$/],
  ['<p>text</p>', /^<script>[\s\S]*<\/script><p>text<\/p>$/],
])('the page keeps its start: %s', (html, expected) => {
  expect(buildPage(html)).toMatch(expected);
});

test('a script cannot end the element that holds it', () => {
  // The one match left is the closing tag that the builder writes; the one in the code has become
  // <\/script>.
  expect(buildPage('', 'show("</script><img>")').match(/<\/script>/g)).toHaveLength(1);
});

test('only texts and navigations are taken from a page', () => {
  // A string is passed on as it is, even when it looks like JSON.
  expect(readFrameMessage('{}')).toEqual({kind: 'message', text: '{}'});
  expect(readFrameMessage({kind: 'navigate', url: 'https://a.example', extra: 1})).toEqual({
    kind: 'navigate',
    url: 'https://a.example',
  });
  // A known kind without its text is dropped just like an unknown kind.
  expect([null, 7, {kind: 'message'}, {kind: 'other', text: ''}].map(readFrameMessage)).toEqual(
    Array(4).fill(undefined),
  );
});

// The user counts as having pressed unless a row says otherwise. Refused and left alone look the
// same here: no loading and no call to the opener.
test.each([
  ['https://a.example/b', {}, 'loads'],
  ['https://a.example/b', {opensLinksOutside: true}, 'opens elsewhere'],
  ['about:blank#place', {opensLinksOutside: true}, 'loads'],
  ['tel:+3612345', {}, 'opens elsewhere'],
  ['tel:+3612345', {isPressed: false}, 'is left alone'],
  ['https://a.example/b', {opensLinksOutside: true, isPressed: false}, 'is left alone'],
  ['javascript:alert(1)', {}, 'is refused'],
  ['file:///etc/passwd', {}, 'is refused'],
])('%s in a page, with %o, %s', (url, request, outcome) => {
  // The reset clears the calls counted in earlier rows, and the stub keeps real links from
  // opening.
  const open = vi.spyOn(linkOpener, 'open').mockReset().mockResolvedValue();
  expect(mayNavigate({url, isPressed: true, ...request})).toBe(outcome === 'loads');
  expect(open).toHaveBeenCalledTimes(outcome === 'opens elsewhere' ? 1 : 0);
});

test('only whole web addresses load: a relative one would lead to the site of the app itself', () => {
  const addresses = [
    'HTTPS://a.example',
    ' http://a.example/b',
    '/b',
    'a.example',
    '//a.example',
    'https:///b',
  ];
  // Capitals and a leading space are accepted; the last address fails because a slash stands where
  // the host should begin.
  expect(addresses.filter(isWebAddress)).toEqual(addresses.slice(0, 2));
});
