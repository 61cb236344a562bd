/*
 * Checks how host modules are found and heard, on the web and natively. The web tests use the real
 * global registry, so modules registered in one test stay for the rest of the file. The native
 * lookup runs against a map that stands in for React Native's registry.
 */
import {expect, test, vi} from 'vitest';
import {registerHostModules} from './findHostModule.web';
import {emitHostEvent, hostEvents} from './hostEvents.web';
import {hostModules} from './hostModules';

/**
 * Hoisted because `vi.mock` moves above the imports, and its factory needs the map.
 */
const nativeModules = vi.hoisted(() => new Map<string, object>());
vi.mock('react-native', () => ({
  TurboModuleRegistry: {get: (name: string) => nativeModules.get(name) ?? null},
}));

test('a page may add its modules one after another', () => {
  expect(hostModules.QLRAppInfo).toBeUndefined();
  registerHostModules({QLRAppInfo: {appVersion: '1.2'}});
  registerHostModules({QLRBuildInfo: {appMode: 'E2E'}});
  expect([hostModules.QLRAppInfo?.appVersion, hostModules.QLRBuildInfo?.appMode]).toEqual(['1.2', 'E2E']);
});

test('constants of a native module are members, beside its functions', async () => {
  const {findHostModule} = await import('./findHostModule.native');
  // This miss must not be remembered, or the lookup after the module is added would fail too.
  expect(findHostModule('QLRAppInfo')).toBeUndefined();
  nativeModules.set('QLRAppInfo', {getConstants: () => ({appVersion: '1.2'}), pushInfo: () => 'asked'});
  const found = findHostModule('QLRAppInfo') as {appVersion: string; pushInfo(): string};
  expect([found.appVersion, found.pushInfo()]).toEqual(['1.2', 'asked']);
});

test('a module is heard only by those who listen to it', () => {
  const heard: unknown[] = [];
  const stop = hostEvents.subscribe('QLRGlobalEventEmitter', 'logout', payload => heard.push(payload));
  // Same event name but another module, so the listener must not hear 1; 3 comes after `stop`.
  emitHostEvent('QLRCallKit', 'logout', 1);
  emitHostEvent('QLRGlobalEventEmitter', 'logout', 2);
  stop();
  emitHostEvent('QLRGlobalEventEmitter', 'logout', 3);
  expect(heard).toEqual([2]);
});
