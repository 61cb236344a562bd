/*
 * Runs logError on four kinds of error and watches two exits, the crash reports and a log
 * transport. The last value of a row is what the crash reports should receive; undefined means
 * that neither exit gets anything.
 */
import {afterEach, beforeEach, expect, test, vi} from 'vitest';
import {requestFailure} from '../../../tests/node/workers';
import {crashReports} from '../../platform/device/crashReports';
import {Logger} from '../logger/logger';
import {logError} from './crashReporting';

beforeEach(() => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  vi.spyOn(console, 'warn').mockImplementation(() => {});
});
// The logger is shared, so the transport of one row must go before the next.
afterEach(() => {
  Logger.cleanup();
  vi.restoreAllMocks();
});

const fault = new Error('Of our own');

test.each([
  ['a fault of the messenger', fault, fault],
  ['an outcome that is unexpected', 'UNEXPECTED_ERROR', new Error('UNEXPECTED_ERROR')],
  ['a failed request', requestFailure('/send', 503), undefined],
  ['an outcome that is to be expected', 'LIMIT_REACHED', undefined],
])(
  '%s reaches the log of the host and the crash reports only when somebody should mend it',
  (_, error, reported) => {
    // Without this getSentry gives undefined and nothing would be captured.
    vi.spyOn(crashReports, 'isStarted').mockReturnValue(true);
    const capture = vi.spyOn(crashReports, 'captureException').mockImplementation(() => {});
    const write = vi.fn();
    Logger.initialize({enableLogs: true, transports: [{write}]});
    logError(error);
    expect(capture.mock.calls).toEqual(reported ? [[reported]] : []);
    // The log gets the error as it came, while a text is wrapped in an Error for the crash
    // reports.
    expect(write.mock.calls).toEqual(reported ? [[1, 'MESSENGER | Unexpected error', error]] : []);
  },
);
