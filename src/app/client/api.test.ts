/*
 * Calls the host's API on a real client and reads what reaches the log. Each test starts with an
 * empty list of lines and a new client, and the logger is cleaned up afterwards because its
 * configuration is shared. The cases cover refused calls, wrong settings and exceptions.
 */
import {afterEach, beforeEach, expect, test, vi} from 'vitest';
import {LOG_LEVELS, Logger} from '../../core/logger/logger';
import {QLRMessengerClient} from './api';
import {MessengerClient} from './MessengerClient';

const NOT_TAKEN_OFF = 'takeOff should be called before calling any method';
/**
 * The loose type lets the tests call a method by name with arguments the compiler would reject.
 */
const api = QLRMessengerClient as unknown as Record<string, (argument?: unknown) => unknown>;

let lines: unknown[][];

beforeEach(() => {
  lines = [];
  const write = (level: number, title: string, detail: unknown) => lines.push([level, title, detail]);
  Logger.updateConfig({enableLogs: true, transports: [{write: write as never}]});
  // getInstance would hand back the client of the test before, along with its phase.
  MessengerClient.initialize();
});

afterEach(Logger.cleanup);

// The first row fails on two counts and shows the order of the guards: the empty context is
// reported before the missing take-off.
test.each([
  ['updateUserContext', {}, false, 'userContext cannot be empty'],
  ['updateUserContext', {plan: 'gold'}, false, NOT_TAKEN_OFF],
  ['handlePushNotification', {et: 'OTHER'}, false, NOT_TAKEN_OFF],
  ['handlePushNotification', {et: 'OTHER'}, true, 'notification object is not correct'],
  ['takeOff', {appId: 'app'}, true, 'Take off can only be called once'],
  ['registerAnalyticsTracker', {}, true, 'analytics tracker should contain one of trackScreen or trackEvent'],
  ['registerVideoCallProviderConfig', {provider: 'ZOOM'}, false, 'ZOOM needs its package as vendor'],
  ['updateLocale', '', true, 'locale should be a language such as "en"'],
  ['getUnreadMessagesCount', undefined, false, NOT_TAKEN_OFF],
])(
  'a wrong call of %s with %j (taken off: %s) is refused with a line in the log',
  (name, argument, isTakenOff, detail) => {
    // The phase is set by hand, so the guards see a take-off without any boot being run.
    MessengerClient.getInstance().phase = isTakenOff ? 'starting' : 'idle';
    expect(api[name](argument)).toBeUndefined();
    // Exactly one line is expected, since the first guard that objects ends the call.
    expect(lines).toEqual([[LOG_LEVELS.ERROR, `MESSENGER_SDK_METHODS | Error in ${name}`, detail]]);
  },
);

test('a sign-out before the take-off is no mistake', () => {
  QLRMessengerClient.cleanUp();
  expect(lines).toEqual([]);
});

test('settings that name what there is not leave a line each in the log', () => {
  // The lower-case 'modern' and 'dark' don't match MODERN and DARK; scope leaves no line, so four
  // choices give three.
  const choices = {skin: 'modern', themeMode: 'dark', landingScreen: 'HOME', scope: 'ALL'};
  api.takeOff({appId: 'app', locale: 'en', ...choices});
  const details = lines.map(([, , detail]) => detail);
  expect(details).toEqual([
    'skin should be one of CLASSIC, MODERN',
    'themeMode should be one of DEFAULT, DARK',
    expect.stringMatching(/^landingScreen should be one of NEW_CONVERSATION, /),
  ]);
});

test('what fails in a call, or in a handler of the host, reaches nobody but the log', () => {
  const client = MessengerClient.getInstance();
  const fail = () => {
    throw new Error('broken');
  };
  // api.ts calls takeOff on this very instance, so the replacement is what runs, and it throws
  // inside the API's own try block.
  vi.spyOn(client, 'takeOff').mockImplementation(fail);
  expect(() => QLRMessengerClient.takeOff({appId: 'app', locale: 'en'})).not.toThrow();
  QLRMessengerClient.registerErrorHandler(fail);
  expect(() => client.errorHandler?.(new Error('a broken screen'))).not.toThrow();
  // One line comes from takeOff and one from the wrapped error handler.
  expect(lines).toHaveLength(2);
});
