/*
 * Checks that launch options of type NOTIFICATION lead to the conversation scene whichever shape
 * the push has, and that a push without a usable id leads nowhere. Both tests put a spy in place
 * of navigate and look at its calls.
 */
import {expect, test, vi} from 'vitest';
import {navigationService} from './navigation/navigationService';
import {routeLaunchOptions} from './routePush';

const et = 'LIVE_CHAT_MOBILE_NOTIFICATION';
const userInfo = {cId: 'c1'};

// In the last row data is a string, so data.et is undefined and the outer et decides.
test.each([
  ['whole, as from Firebase', {data: {et, cId: 'c1'}}],
  ['by its fields, as from Expo', {et, cId: 'c1'}],
  ['with a record packed as a text', {data: {et, userInfo: JSON.stringify(userInfo)}}],
  ['with everything packed as a text', {data: {et, data: JSON.stringify({userInfo})}}],
  ['by its fields, with everything packed as a text', {et, data: JSON.stringify({userInfo})}],
])('a tapped push opens its conversation when the app hands it over %s', (_, push) => {
  const navigate = vi.spyOn(navigationService, 'navigate').mockImplementation(() => {});
  routeLaunchOptions({type: 'NOTIFICATION', ...push});
  expect(navigate).toHaveBeenCalledExactlyOnceWith('ExistingConversationView', {conversationId: 'c1'});
  navigate.mockRestore();
});

// Texts that are not JSON, and objects, numbers or arrays in the wrong place, must neither throw
// nor navigate.
test.each([
  [{et, data: 'none'}],
  [{et, data: {cId: {id: 'c1'}, userInfo: 7}}],
  [{et, data: null, cId: [], userInfo: []}],
])('a push that names no conversation opens none: %j', push => {
  const navigate = vi.spyOn(navigationService, 'navigate').mockImplementation(() => {});
  routeLaunchOptions({type: 'NOTIFICATION', ...push});
  expect(navigate).not.toHaveBeenCalled();
  navigate.mockRestore();
});
