/*
 * Tests the bridge between a native host and the messenger from the host's side. Commands go in as
 * host events, pass through the subscriptions that BootManager makes, and show up either in the
 * client's settings and pending store actions or as calls of the mocked emitJSEvent. The last
 * tests call toJson and the two push readers directly, without a command.
 */
import {afterEach, beforeEach, expect, test, vi} from 'vitest';
import {toJson} from '../../core/utils/toJson';
import {registerHostModules} from '../../platform/host/findHostModule.web';
import {emitHostEvent} from '../../platform/host/hostEvents.web';
import {MessengerClient} from '../client/MessengerClient';
import {BootManager} from './BootManager';
import {readOnAndroid, readOnIOS} from './push';

const emitJSEvent = vi.fn();
const command = (name: string, payload?: unknown) => emitHostEvent('QLRGlobalEventEmitter', name, payload);

// The host modules are replaced before each test, so that events end in the mock. The second
// initialize must give the first instance: another one would subscribe to the commands again and
// forward events through a listener of its own.
beforeEach(() => {
  vi.spyOn(console, 'log').mockImplementation(() => {});
  registerHostModules({QLRMessengerEventsCenter: {emitJSEvent}});
  BootManager.initialize();
  BootManager.initialize();
});

afterEach(() => {
  vi.restoreAllMocks();
});

test('a host that boots twice hears of everything once', async () => {
  MessengerClient.initialize();
  command('boot', {});
  command('boot', {});
  await vi.waitFor(() => expect(emitJSEvent).toHaveBeenCalled());
  const error =
    'Error in takeOff: provided settings is not valid, missing one of appId, environment / environmentUrl or locale';
  // Comparing the whole list of calls, not just one of them, makes a second report fail the test.
  expect(emitJSEvent.mock.calls).toEqual([['MESSENGER', 'BOOT_FAILED', JSON.stringify({error})]]);
});

test('the time of a widget arrives as a number, and a date as it is', () => {
  const client = MessengerClient.initialize();
  // In this phase the store actions wait in pendingStoreActions, where the test can read their
  // payloads.
  client.phase = 'starting';
  command('updateWidget', {id: 'w', details: {updatedAt: '1700000000000', text: 'x'}});
  command('updateWidget', {id: 'w', details: {updatedAt: '2026-12-24'}});
  command('updateWidget', {id: 'w', details: {text: 'x'}});
  expect(client.pendingStoreActions.map(({payload}) => payload)).toEqual([
    {id: 'w', details: {updatedAt: 1700000000000, text: 'x'}},
    {id: 'w', details: {updatedAt: '2026-12-24'}},
    {id: 'w', details: {text: 'x'}},
  ]);
});

test('a context for no conversation in particular names none', () => {
  const client = MessengerClient.initialize();
  client.phase = 'starting';
  command('updateConversationContext', {context: {coupon: null}, conversationId: null, filters: null});
  // The strict comparison also refuses a conversationId that is present but undefined. The null
  // inside the context has to survive; only the outer ones are dropped.
  expect(client.pendingStoreActions[0].payload).toStrictEqual({context: {coupon: null}});
});

test('a command that carries nothing breaks nothing', () => {
  const client = MessengerClient.initialize();
  client.phase = 'starting';
  // Settings are put in beforehand to show that neither an empty boot nor a language command
  // without a locale overwrites them.
  client.chatClientSettings = {locale: 'en'};
  for (const name of ['boot', 'updateLanguage', 'updateWidget', 'updateThemeMode']) command(name, null);
  expect(client.chatClientSettings).toEqual({locale: 'en'});
});

test('a host that names no language gets English', () => {
  const client = MessengerClient.initialize();
  // The null must be dropped before the settings are laid over the default, or it would replace
  // "en".
  command('boot', {appId: 'app', locale: null});
  expect(client.chatClientSettings).toMatchObject({appId: 'app', locale: 'en', native: true});
});

test('an error reaches a native host with its message', () => {
  // JSON.stringify alone would turn an Error into an empty object, since its message is not
  // enumerable.
  expect(toJson({error: new Error('Too late'), conversationId: 'c1'})).toBe(
    '{"error":{"message":"Too late"},"conversationId":"c1"}',
  );
});

const conversation = {cId: 'c1'};

// Each row holds a name, the reader, the raw push and what should come of it; undefined means that
// the messenger gets nothing. A type in et wins over the eventType in userInfo. A packed iOS push
// carries its data as JSON text, and if that is broken the type remains with empty data.
test.each([
  ['Android, not tapped', readOnAndroid, {userInfo: conversation}, undefined],
  [
    'Android, tapped',
    readOnAndroid,
    {userInteraction: true, userInfo: {...conversation, eventType: 'CHAT'}},
    {
      et: 'CHAT',
      data: {
        ...conversation,
        eventType: 'CHAT',
        userInteraction: true,
        userInfo: {...conversation, eventType: 'CHAT'},
      },
    },
  ],
  [
    'Android, from the server',
    readOnAndroid,
    {userInteraction: true, et: 'CHAT', userInfo: {eventType: 'CHAT_MESSAGE'}},
    {et: 'CHAT', data: expect.anything()},
  ],
  ['iOS, not tapped', readOnIOS, {data: {et: 'CHAT'}, foreground: true}, undefined],
  ['iOS, of another sender', readOnIOS, {data: {title: 'x'}}, undefined],
  ['iOS, plain', readOnIOS, {data: {et: 'CALL', ...conversation}}, {data: {et: 'CALL', ...conversation}}],
  [
    'iOS, packed',
    readOnIOS,
    {data: {et: 'X', data: JSON.stringify({userInfo: conversation})}},
    {et: 'LIVE_CHAT_MOBILE_NOTIFICATION', data: conversation},
  ],
  ['iOS, packed and broken', readOnIOS, {data: {et: 'X', data: '{'}}, {et: 'X', data: {}}],
])('a push is read as the messenger wants it: %s', (_, read, push, expected) => {
  expect(read(push)).toEqual(expected);
});
