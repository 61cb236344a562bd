/*
 * Checks how a place in the queue becomes the text for the user, and how long the pause is until
 * the server is asked again. Both are plain functions of their arguments, so no server or clock is
 * needed.
 */
import {expect, test} from 'vitest';
import type {WaitTimeConfig} from '../../../core/customisation/schema';
import {formatIntlMessage} from '../../../ui-foundation/intl/formatMessage';
import {getTranslatedField} from '../../../ui-foundation/intl/translatedField';
import {getPollDelay, getWaitTimeMessage} from './waitTime';

const MINUTE = 60_000;

const config: WaitTimeConfig = {
  fieldType: 'QUEUE_POSITION',
  min: 1,
  max: 5,
  noWaitMessage: 'You are next',
  waitMessage: '%%[PIQ:w] of many (%%[PIQ:w]), %%[WAIT_TIME:w] to go',
  unavailableMessage: 'Later',
};
/**
 * Changes are spread last, so an explicit undefined takes a limit away.
 */
const messageFor = (waitTime: number | undefined, queuePosition: number | undefined, changes = {}) =>
  getWaitTimeMessage(
    {waitTime, queuePosition},
    {...config, ...changes},
    (source, field) => getTranslatedField(source, field, 'en'),
    {formatMessage: formatIntlMessage},
  );

// Position 3 lies between the limits 1 and 5 and gets the waiting text, while 5 is no longer below
// the upper limit. With WAIT_TIME the limits apply to the milliseconds, so 90,000 meets its lower
// limit whatever the position. Position 0 still sets the loader, but leaves the text empty.
test.each([
  ['the next one waits with a loader', 90_000, 1, {}, 'You are next', true],
  [
    'only the first position is filled in',
    65 * MINUTE,
    3,
    {},
    '<strong>3</strong> of many (%%[PIQ:w]), <strong>1 hr 5 mins</strong> to go',
    false,
  ],
  [
    'a short wait has seconds',
    90_000,
    2,
    {waitMessage: '%%[WAIT_TIME:w]'},
    '<strong>1 min 30 secs</strong>',
    false,
  ],
  ['too many wait', 90_000, 5, {}, 'Later', false],
  ['the limits can be times', 90_000, 9, {fieldType: 'WAIT_TIME', min: 90_000}, 'You are next', true],
  ['without limits nothing can be said', 90_000, 3, {min: undefined}, 'Later', false],
  ['nobody waits', 0, 0, {}, '', true],
  ['the server does not know', undefined, undefined, {}, '', false],
])('%s', (_, waitTime, queuePosition, changes, waitTimeMessage, showLoader) => {
  expect(messageFor(waitTime, queuePosition, changes)).toEqual({waitTimeMessage, showLoader});
});

// A threshold includes its own value: exactly 10 minutes already gives a pause of 2. Below that it
// is one minute.
test.each([
  [MINUTE, 1, MINUTE],
  [10 * MINUTE, 1, 2 * MINUTE],
  [60 * MINUTE, 1, 10 * MINUTE],
  [300 * MINUTE, 1, 30 * MINUTE],
  [MINUTE, 0, undefined],
  [undefined, 3, undefined],
])('a wait of %s ms at position %s is looked up again after %s ms', (waitTime, queuePosition, delay) => {
  expect(getPollDelay({waitTime, queuePosition})).toBe(delay);
});
