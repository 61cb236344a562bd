import {readFileSync} from 'node:fs';
import {expect, test, vi} from 'vitest';
import {EVENT_TYPES, MessengerEventsEmitter} from './externalEvents';
import {InternalEventEmitter} from './internalEvents';

test('a host listener hears an event once for each registration, and not at all after it has left', () => {
  const emitter = MessengerEventsEmitter.getInstance();
  const listener = vi.fn();
  emitter.registerListener(listener);
  emitter.registerListener(listener);
  emitter.emit('MESSENGER', 'BOOT_COMPLETE');
  expect(listener.mock.calls).toEqual(Array(2).fill(['MESSENGER', 'BOOT_COMPLETE', undefined]));
  emitter.unregisterListener(listener);
  emitter.emit('MESSENGER', 'BOOT_COMPLETE');
  expect(listener).toHaveBeenCalledTimes(2);
});

test('on the bus a failing handler keeps the event from nobody, and one that has left is not called', () => {
  const bus = InternalEventEmitter.getInstance();
  const last = vi.fn();
  const leaving = vi.fn();
  bus.on('UPDATE_LOCALE', () => {
    bus.off('UPDATE_LOCALE', leaving);
    throw new Error('handler');
  });
  bus.on('UPDATE_LOCALE', leaving);
  bus.on('UPDATE_LOCALE', last);
  bus.emit('UPDATE_LOCALE', {locale: 'fr'});
  expect(last).toHaveBeenCalledWith({locale: 'fr'});
  expect(leaving).not.toHaveBeenCalled();
});

test('the README tells integrators of every event', () => {
  const readme = readFileSync('README.md', 'utf8');
  const table = readme.slice(readme.indexOf('### Events'), readme.indexOf('### Calls of'));
  // "`UPDATE_USER_STARTING`, `…_FAILED`" stands for two names.
  const endings = [...table.matchAll(/`…(_[A-Z_]+)`/g)].map(([, ending]) => ending);
  const isThere = (type: string) =>
    table.includes(`\`${type}\``) || endings.some(ending => type.endsWith(ending));
  const {SSL_CERTIFICATE, ...sent} = EVENT_TYPES;
  expect(Object.keys(sent).filter(type => !isThere(type))).toEqual([]);
});
