/*
 * Pins down which actions are offered, in what order, and how they are shared between header and
 * menu. The small helpers build a configuration and run getVisibleActions on it, with an open
 * conversation as the starting point that single cases alter.
 */
import {expect, test} from 'vitest';
import type {OtherConfigs} from '../../../core/customisation/schema';
import {type ActionSurroundings, getVisibleActions, splitActions} from './visibleActions';

const everything = [
  'DELETE',
  'CLOSE',
  'SAVE',
  'NEW_CONVERSATION',
  'VIDEO_CALL',
  'AUDIO_CALL',
  'CHANGE_LOCALE',
];
/**
 * Video and audio answer differently, so that mixing them up would show: AUDIO_CALL is in none of
 * the expected lists.
 */
const open: ActionSurroundings = {
  isClosed: false,
  isNewConversationLocked: false,
  isCallInProgress: false,
  isOutgoingVideoCallSupported: () => true,
  isOutgoingAudioCallSupported: () => false,
};

const actionsOf = (types: string[]) => ({ANY: types.map(type => ({type, label: type}))});
/**
 * Hands back the configured label as it is, without the fallback that the real caller adds.
 */
const visible = (customization: OtherConfigs, surroundings = open) =>
  getVisibleActions(customization, surroundings, ({label}) => label);
const types = (...args: Parameters<typeof visible>) => visible(...args).map(({type}) => type);

// Each row names what differs from the open conversation. The expected string also checks the
// order, which follows the configuration as long as nothing is upfront.
test.each<[string, Partial<ActionSurroundings>, string]>([
  ['is open', {}, 'DELETE CLOSE SAVE VIDEO_CALL CHANGE_LOCALE'],
  ['is open during a call', {isCallInProgress: true}, 'DELETE CLOSE SAVE CHANGE_LOCALE'],
  ['is closed', {isClosed: true}, 'DELETE SAVE NEW_CONVERSATION CHANGE_LOCALE'],
  [
    'is closed and no other may begin',
    {isClosed: true, isNewConversationLocked: true},
    'DELETE SAVE CHANGE_LOCALE',
  ],
])('what can be done while a conversation %s', (_, change, expected) => {
  const config = {conversationScreen: {actions: actionsOf(everything)}};
  expect(types(config, {...open, ...change}).join(' ')).toBe(expected);
});

test('actions of all screens add to those of the conversation, and upfront ones come first', () => {
  const config: OtherConfigs = {
    allScreens: {
      actions: actionsOf(['CLEAR_SESSION', 'SAVE', 'CHANGE_LOCALE']),
      upfrontActions: ['CHANGE_LOCALE'],
    },
    conversationScreen: {
      actions: {ANY: [{type: 'CLOSE'}, {type: 'SAVE', label: 'Keep it'}]},
      upfrontActions: ['SAVE'],
    },
  };
  // For arrays toMatchObject compares the length as well. So this also proves that CLEAR_SESSION,
  // which is no conversation action, is dropped, and that SAVE, configured in both places, appears
  // once with the conversation's label.
  expect(visible(config)).toMatchObject([
    {type: 'CHANGE_LOCALE', isUpfront: true, submit: false},
    {type: 'SAVE', isUpfront: true, label: 'Keep it'},
    {type: 'CLOSE', isUpfront: false},
  ]);
});

test('upfront actions without room in the header go into the menu', () => {
  const actions = [{isUpfront: true}, {isUpfront: true}, {isUpfront: true}, {isUpfront: false}];
  // The two upfront actions that find no room keep their place ahead of the ordinary one.
  expect(splitActions(actions, 1)).toEqual({upfront: actions.slice(0, 1), others: actions.slice(1)});
});
