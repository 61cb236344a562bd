/*
 * Checks the log through its public calls: levels, transports, the hint about a lacking package
 * and posting to an address. The configuration is shared by the whole module, so it is cleared
 * after each test.
 */
import {afterEach, expect, test, vi} from 'vitest';
import {MissingPackageError} from '../../platform/missingPackage';
import {LOG_LEVELS, Logger, LogTransports} from './logger';

afterEach(() => Logger.cleanup());

test('lines up to the level reach every transport, without their empty details', () => {
  const write = vi.fn();
  const broken = {
    write() {
      throw new Error('transport');
    },
  };
  // The transport that throws and the one without a write method come first, so the last gets its
  // line only if neither stops the loop.
  Logger.updateConfig({enableLogs: true, level: LOG_LEVELS.WARN, transports: [broken, {}, {write}]});
  Logger.info('MESSENGER', 'not written');
  // ERROR is 1 and within WARN, which is 2, while INFO is 3 and stays out. Of the details 0,
  // undefined and false are dropped as falsy.
  Logger.error('PUSH_NOTIFICATION', 'Registration failed', 0, undefined, {token: 'a'}, false);
  expect(write.mock.calls).toEqual([
    [LOG_LEVELS.ERROR, 'PUSH_NOTIFICATION | Registration failed', {token: 'a'}],
  ]);
});

test('level 0 is a level, and nothing is written unless the host wants it', () => {
  const write = vi.fn();
  // FATAL is 0: a default chosen by falsiness would replace it with INFO and let the error line
  // through.
  Logger.updateConfig({enableLogs: true, level: LOG_LEVELS.FATAL, transports: [{write}]});
  Logger.error('MESSENGER', 'too low');
  Logger.fatal('MESSENGER', 'written');
  // Replaces the whole configuration, so the absent enableLogs falls back to false instead of
  // keeping true.
  Logger.updateConfig({transports: [{write}]});
  Logger.fatal('MESSENGER', 'switched off');
  expect(write).toHaveBeenCalledTimes(1);
});

test('a package that the app lacks is named once in the console, also while the log is off', () => {
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
  const error = new MissingPackageError('document picker', '@react-native-documents/picker');
  Logger.error('MESSENGER', 'Nothing could be attached', error);
  Logger.error('MESSENGER', 'Nothing could be attached', error);
  expect(warn.mock.calls).toEqual([[expect.stringContaining('@react-native-documents/picker')]]);
});

test('a line that is posted to an address of the host tells what an error says', () => {
  // The stub has to return a promise, since the transport attaches a catch to it.
  const post = vi.fn(async () => new Response());
  vi.stubGlobal('fetch', post);
  const transports = [new LogTransports.Api({url: 'https://logs.example.com'})];
  Logger.updateConfig({enableLogs: true, transports});
  // Plain JSON.stringify turns an Error into "{}", which would lose the message.
  Logger.error('MESSENGER', 'Failed', new Error('Too late'));
  vi.unstubAllGlobals();
  expect(post).toHaveBeenCalledWith(
    'https://logs.example.com',
    expect.objectContaining({body: expect.stringContaining('Too late')}),
  );
});
