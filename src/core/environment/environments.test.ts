import {describe, expect, test} from 'vitest';
import {buildSettings} from '../buildSettings';
import {
  getBaseUrlForEnv,
  getDomainForEnvironment,
  getDomainFromUrl,
  getMqttDomainFromUrl,
} from './environments';

test('a known environment gives its server, anything else is the address itself', () => {
  const {chatDomain} = buildSettings;
  expect(getBaseUrlForEnv('PROD2')).toBe(`https://prod2-${chatDomain}`);
  expect(getDomainForEnvironment('QLR-UAT')).toBe(`qlr-uat-${chatDomain}`);
  expect(getBaseUrlForEnv('prod2')).toBe('prod2');
  expect(getDomainForEnvironment('https://chat.brand.example:8443/x')).toBe('chat.brand.example');
});

test.each([
  ['https://www.chat.example:8443/path', 'chat.example'],
  ['chat.example?x=1', 'chat.example'],
  ['https://user:secret@chat.example/', 'chat.example'],
  ['https://good.example/p?m=a@evil.example/x', 'good.example'],
  ['https://good.example#@evil.example/', 'good.example'],
  ['', undefined],
])('the pinned host of %s is %s', (url, host) => {
  expect(getDomainFromUrl(url)).toBe(host);
});

describe('the host of the real-time server', () => {
  test.each([
    ['wss://broker.example:443/mqtt', 'broker.example'],
    ['ws:/broker.example/mqtt?a=1#b', 'broker.example'],
    ['broker.example/a/b', 'broker.example'],
    ['wss://broker.example/mqtt/', 'broker.example'],
    ['wss://broker.example', undefined],
    ['wss://broker.example/m', undefined],
    ['wss://broker.example/mqtt /x', undefined],
  ])('of %s is %s', (url, host) => {
    expect(getMqttDomainFromUrl(url)).toBe(host);
  });

  test('is found at once in a long address', () => {
    const start = performance.now();
    expect(getMqttDomainFromUrl(`wss://broker.example${'/segment'.repeat(20_000)} `)).toBeUndefined();
    expect(performance.now() - start).toBeLessThan(5_000);
  });
});
