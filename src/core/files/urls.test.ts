/*
 * Checks the small functions that read addresses, MIME types and links, gathered from several
 * modules into one table of function, input and expected result. A second test runs the searching
 * patterns on very long input.
 */
import {expect, test} from 'vitest';
import {documentTypes} from '../../platform/files/documentTypes';
import {constructUrl, getUrlWithProtocol, isRelativeUrl} from '../utils/links';
import {getUrlPathFromUrl} from './address';
import {getMimeTypeFromMime} from './fileKinds';
import {getDataUrlMimeType, getHostName, getURLSearchParamsFromUrl, isValidUrl} from './urls';

// The host begins after the "@", and a host of one letter gives null because the pattern wants two
// characters. JSON.parse makes "__proto__" an ordinary key, which an object literal would take as
// the prototype.
test.each<[read: (text: string) => unknown, text: string, expected: unknown]>([
  [getHostName, 'https://WWW2.example.com:80/a', 'example.com'],
  [getHostName, 'https://bank.example@evil.example/a', 'evil.example'],
  [getHostName, 'https://a', null],
  [getHostName, 'example.com', null],
  [getURLSearchParamsFromUrl, 'https://a.de/?a=1&b=%20&a=2&c#d=3', {a: '2', b: '%20'}],
  [getURLSearchParamsFromUrl, '?__proto__=1', JSON.parse('{"__proto__": "1"}')],
  [getDataUrlMimeType, 'data:image/svg+xml;base64,text/plain;', 'image/svg+xml'],
  [getDataUrlMimeType, 'data:,a/b;', ''],
  [isValidUrl, 'see example.com', true],
  [isValidUrl, 'see EXAMPLE.COM. Or not', false],
  [getMimeTypeFromMime, documentTypes.xlsx, 'xlsx'],
  [getMimeTypeFromMime, 'text/csv', 'txt'],
  [getUrlPathFromUrl, 'https://a.de/b.pdf?back=https://c.de/d', 'a.de/b.pdf'],
  [isRelativeUrl, '/www', true],
  [isRelativeUrl, 'www.example.com', false],
  [getUrlWithProtocol, 'HTTP://a.de', 'HTTP://a.de'],
  [getUrlWithProtocol, 'a.de', 'https://a.de'],
  [
    url =>
      constructUrl(url, [
        ['b', 'ä'],
        ['c', 1],
      ]),
    'https://a.de/?a=1&a=2&b=1#/x',
    'https://a.de/?a=1&a=2&b=%C3%A4&c=1#/x',
  ],
])('%o of %s is %j', (read, text, expected) => {
  expect(read(text)).toEqual(expected);
});

test.each([
  [getURLSearchParamsFromUrl, '&a'],
  [getDataUrlMimeType, 'a/'],
  [getDataUrlMimeType, 'a.'],
])('%o of a very long text takes no longer than it is long', (read, part) => {
  // The result doesn't matter, only that the call returns soon. Each text has 400,000 characters,
  // so a pattern that rescanned the rest from every position would need about 80 billion steps.
  read(part.repeat(200_000));
});
