import {createRequire} from 'node:module';
import {expect, test, vi} from 'vitest';
import * as messenger from './index';

test('what the package offers has its stand-in for Jest', () => {
  vi.stubGlobal('jest', {fn: vi.fn});
  const standIn = createRequire(import.meta.url)('./jest.cjs');
  expect(Object.keys(standIn).sort()).toEqual(['__esModule', ...Object.keys(messenger)].sort());

  standIn.default.takeOff({appId: 'shop'});
  expect(standIn.QLRMessengerClient.takeOff).toHaveBeenCalledWith({appId: 'shop'});
});
