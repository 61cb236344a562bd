import {expect, test} from 'vitest';
import type {ChatMessage} from '../../../core/records';
import {getFailureKind, isMessageFailed} from './isMessageFailed';

const withFiles = (count: number, errors: Record<string, string>): ChatMessage => ({
  id: 'm',
  messagePayload: {
    mediaAttachments: Array.from({length: count}, (_, index) => ({id: String(index)})),
    mediaErrorMap: errors,
  },
});
const TOO_LARGE = 'ENTITY_TOO_LARGE';

test.each([
  ['it could not be sent', {id: 'm'}, ['m'], true],
  ['another one could not be sent', {id: 'm'}, ['n'], false],
  ['one of two files is missing', withFiles(2, {0: TOO_LARGE}), [], false],
  ['all of its files are missing', withFiles(2, {0: TOO_LARGE, 1: TOO_LARGE}), [], true],
  ['it has no files', withFiles(0, {}), [], false],
])('a message when %s: %#', (_, currentMessage, failedItemIds, hasFailed) => {
  expect(isMessageFailed({currentMessage, failedItemIds})).toBe(hasFailed);
});

test('the reason is that of the files when they share one', () => {
  expect(getFailureKind(withFiles(2, {0: TOO_LARGE, 1: TOO_LARGE}), undefined)).toBe(TOO_LARGE);
  expect(getFailureKind(withFiles(2, {0: TOO_LARGE, 1: 'ENTITY_CORRUPTED'}), undefined)).toBeUndefined();
});
