import {beforeEach, expect, test, vi} from 'vitest';
import {linkOpener} from './linkOpener';
import {isRefusedUrl, openUrl} from './openUrl';

// Restoring first clears the recorded calls and any rejection that a test has set.
beforeEach(() => {
  vi.restoreAllMocks();
  vi.spyOn(linkOpener, 'open').mockResolvedValue();
});

test.each([
  'javascript:alert(1)',
  'JavaScript://%0aalert(1)',
  ' \t\njava\nscript:alert(1)',
  'java\u0000script:alert(1)',
  '\u200bjavascript\u00a0:alert(1)',
  'data:text/html,<script>alert(1)</script>',
  'VBScript:x',
  'file:///etc/passwd',
  'filesystem:https://a.example/temporary/1',
  'blob:https://a.example/1',
  'about:blank',
  'content://contacts',
  'intent://scan/#Intent;end',
])('%j is never opened', async url => {
  // Case, blanks and control characters must not hide the scheme, so these spellings are refused
  // like the plain ones.
  expect(isRefusedUrl(url)).toBe(true);
  expect(await openUrl(url)).toBe(false);
  expect(linkOpener.open).not.toHaveBeenCalled();
});

test.each([
  'https://a.example/?next=javascript:alert(1)',
  'HTTP://a.example',
  'tel:+3612345',
  'mailto:a@b.example',
  'sms:1234',
  'geo:47,19',
  'shop-app://order/7',
  'com.example.shop:order/7',
])('%j is opened', async url => {
  // A refused word counts only as the scheme, not further on in the address.
  expect(await openUrl(url)).toBe(true);
  expect(linkOpener.open).toHaveBeenCalledWith(url);
});

// Digits after the colon, ended by "/", "?", "#" or the end, are read as a port: "localhost:8080"
// has no scheme and gets one.
test.each([
  [' a.example/sale', 'https://a.example/sale'],
  ['a.example:8080?next=http://b.example', 'https://a.example:8080?next=http://b.example'],
  ['localhost:8080', 'https://localhost:8080'],
])('%j is a web address', async (url, address) => {
  expect(await openUrl(url)).toBe(true);
  expect(linkOpener.open).toHaveBeenCalledWith(address);
});

test('what is no address and what no app takes are reported, not thrown', async () => {
  // None of these starts with a letter or digit, so they aren't completed and have no scheme to
  // open.
  for (const url of ['', '#top', '/page']) expect(await openUrl(url)).toBe(false);
  vi.mocked(linkOpener.open).mockRejectedValue(new Error('no such app'));
  expect(await openUrl('shop-app://order/7')).toBe(false);
});
