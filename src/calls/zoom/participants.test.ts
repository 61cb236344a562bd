/*
 * Runs listUsers over a table of meetings and checks two things: which ids remain, in order, and
 * whose id fills the screen. A row may replace the user or pass a kept id, and "1 me" is the user
 * otherwise.
 */
import {expect, test} from 'vitest';
import {listUsers} from './participants';
import type {VideoCallUser} from './zoomProvider';

/** "id name" or "id name customId". */
function user(text: string): VideoCallUser {
  // Without a third word the userId stands in, so "9 me" and "1 me" differ by custom id and are
  // matched by name instead.
  const [userId, userName, customUserId = userId] = text.split(' ');
  return {userId, userName, customUserId, isMuted: async () => true, isVideoOn: async () => false};
}

test.each<[string, {me?: string; others: string[]; kept?: string}, string[], string]>([
  ['nobody else is there', {others: []}, ['1'], '1'],
  ['an agent is there', {others: ['2 agent']}, ['1', '2'], '2'],
  ['the user is there twice under one id', {me: '1 me x', others: ['9 me x', '2 agent']}, ['1', '2'], '2'],
  ['the user is there twice under one name', {others: ['9 me', '2 agent']}, ['1', '2'], '2'],
  ['somebody else has left', {others: ['2 agent', '3 boss'], kept: '3'}, ['1', '2', '3'], '3'],
  ['whoever filled the screen has left', {others: ['2 agent'], kept: '3'}, ['1', '2'], '2'],
])('who fills the screen when %s', (_, {me = '1 me', others, kept}, ids, fullScreenUserId) => {
  const list = listUsers(user(me), others.map(user), kept);
  expect(list.users.map(({userId}) => userId)).toEqual(ids);
  expect(list.fullScreenUserId).toBe(fullScreenUserId);
});
