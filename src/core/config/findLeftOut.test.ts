/*
 * Reads a sample configuration with readApplication and compares the exact paths that findLeftOut
 * gives.
 */
import {expect, test} from 'vitest';
import {readApplication} from '../recordReaders';
import {findLeftOut} from './findLeftOut';

test('a developer is told where the configuration can’t be read, and of nothing else', () => {
  const given = {
    id: 7,
    chatUrl: 'chat.example.com',
    maskingConfigs: {card: {regex: '\\d+'}},
    cardConfigs: [{cards: [{imageUrl: {}, adaptedButtons: [{}]}]}, {cards: [{}, 'x']}],
    otherConfigs: {settings: {hour12: 'false'}, conversationScreen: 'none', own: {free: [1]}},
  };
  // Paths follow the order of the given keys. The text 'false' for hour12 is not among them, so it
  // counts as readable.
  expect(findLeftOut(given, readApplication(given))).toEqual([
    'chatUrl',
    'cardConfigs.0.cards.0.imageUrl',
    'cardConfigs.1.cards',
    'otherConfigs.conversationScreen',
  ]);
});
