/*
 * Checks that filePathSegment keeps plain ids, encodes slashes and throws for names that mean a
 * folder.
 */
import {expect, test} from 'vitest';
import {filePathSegment} from './filePath';

test('an id can neither leave its folder nor stand for it', () => {
  expect(filePathSegment('C_12-a.b')).toBe('C_12-a.b');
  expect(filePathSegment('../../Documents')).toBe('..%2F..%2FDocuments');
  for (const id of ['', '.', '..']) expect(() => filePathSegment(id)).toThrow();
});
