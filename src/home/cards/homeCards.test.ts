/*
 * Checks which configured cards the home screen shows, where the history stands, how malformed
 * server data is dropped, and that the documentation lists the card types. The tables feed small
 * made-up cards to the pure functions, so no store or rendering is needed.
 */
import {readFileSync} from 'node:fs';
import {expect, test} from 'vitest';
import {type HomeCard, SUPPORTED_HOME_SCREEN_CARD_TYPES} from './cardTypes';
import {chooseHomeCards, getConfiguredCards, isHistoryAtBottom} from './homeCards';

/**
 * Without a widget id the card has no `provider` key at all, which covers the path where the
 * provider is missing.
 */
const card = (type: string, id: string, widget?: string): HomeCard => ({
  type,
  id,
  ...(widget && {provider: {details: {id: widget}}}),
});
/**
 * 'silent' is present but has no fields, which must count the same as a service that is not there.
 */
const widgets = {parcels: {status: 'OK'}, shop: {status: 'OK'}, silent: {}};

test.each<[string, HomeCard[], string]>([
  [
    'in the brand’s order, without those that are no cards',
    [
      card('INFO_CARD', 'a'),
      card('BANNER', 'b'),
      card('STATUS_CARD', 'c', 'parcels'),
      card('KNOWLEDGE_BASE', 'd'),
      card('CONVERSATION', 'e'),
    ],
    'acd',
  ],
  [
    'a service only once the host has told its state',
    [card('STATUS_CARD', 'a', 'silent'), card('STATUS_CARD', 'b', 'unknown'), card('STATUS_CARD', 'c')],
    '',
  ],
  [
    'one card for each service and for each id',
    [
      card('STATUS_CARD', 'a', 'parcels'),
      card('STATUS_CARD', 'b', 'parcels'),
      card('STATUS_CARD', 'c', 'shop'),
      card('INFO_CARD', 'd'),
      card('KNOWLEDGE_BASE', 'd'),
    ],
    'acd',
  ],
])('home shows %s', (_, cards, shown) => {
  // The ids are single letters, so the joined string checks both the choice and the order: 'acd'
  // means that a, c and d are left, in that order.
  expect(
    chooseHomeCards(cards, widgets)
      .map(({id}) => id)
      .join(''),
  ).toBe(shown);
});

// The flag decides unless `hideHistory` is set; then the order of the cards does. In the fourth
// row the conversation is at 0 and the history at 2, so the result is true. In the last row there
// is no history card, and -1 is not above 0.
test.each([
  [{}, 'CONVERSATION CONVERSATION_HISTORY', false],
  [{showHistoryAtBottom: true}, 'CONVERSATION', true],
  [{hideHistory: true, showHistoryAtBottom: true}, 'CONVERSATION_HISTORY CONVERSATION', false],
  [{hideHistory: true}, 'CONVERSATION INFO_CARD CONVERSATION_HISTORY', true],
  [{hideHistory: true}, 'CONVERSATION', false],
])('with %o and the cards %s, history at the bottom is %s', (config, types, isAtBottom) => {
  const cards = types.split(' ').map(type => card(type, type));
  expect(isHistoryAtBottom(cards, config)).toBe(isAtBottom);
});

test('what the server sends in the place of a card is left out', () => {
  const info = card('INFO_CARD', 'a');
  // The cast lets values through that the types would forbid.
  const cardsOf = (cards: unknown) => getConfiguredCards({cardConfigs: [{cards: cards as HomeCard[]}]});
  expect(cardsOf([null, 'b', info, 3])).toEqual([info]);
  expect(cardsOf({a: info})).toEqual([]);
});

test('the documentation tells brands of every card', () => {
  // The path is relative, so the tests must run from the directory that holds `docs`.
  const documentation = readFileSync('docs/configuration.md', 'utf8');
  const isThere = (type: string) => documentation.includes(`| \`${type}\` |`);
  // Compares the missing types with an empty list, so that a failure names them.
  expect(SUPPORTED_HOME_SCREEN_CARD_TYPES.filter(type => !isThere(type))).toEqual([]);
});
