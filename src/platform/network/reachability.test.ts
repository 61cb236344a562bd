/*
 * Checks that a connection of unknown type reads as undefined although the package reports
 * isConnected false, while "none" with the same false reads as false.
 */
import NetInfo, {type NetInfoState} from '@react-native-community/netinfo';
import {expect, test, vi} from 'vitest';
import {reachability} from './reachability.native';

vi.mock('@react-native-community/netinfo', () => ({default: {fetch: vi.fn()}}));

test.each([
  ['unknown', undefined],
  ['none', false],
])('whether a phone with the connection "%s" is online: %s', async (type, isOnline) => {
  vi.mocked(NetInfo.fetch).mockResolvedValue({type, isConnected: false} as NetInfoState);
  expect(await reachability.isConnected()).toBe(isOnline);
});
