/*
 * Checks which actions the home screen offers in which surroundings, how the brand's settings mix
 * with the defaults, and which languages the header can list. The helpers build a small
 * configuration and a usual state, and each case changes only what it is about.
 */
import {expect, test} from 'vitest';
import type {OtherConfigs} from '../../core/customisation/schema';
import {getSupportedLanguages, toLanguageItems} from '../../shell/header/languages';
import {getVisibleHomeActions, type HomeSurroundings} from './homeActions';

/**
 * Each label equals its type, and the whole list stands under the single variant ANY.
 */
const actionsOf = (...types: string[]) => ({ANY: types.map(type => ({type, label: type}))});
/**
 * Plain replacements for the intl functions, so that expected texts can be compared without a
 * provider.
 */
const texts = {
  getLabel: ({label}: {label?: string}) => label,
  formatMessage: ({defaultMessage}: {defaultMessage: string}) => defaultMessage,
};
const usual: HomeSurroundings = {hasConversations: true, areAllClosed: false, isPreAuthenticated: false};
/**
 * A case names only the surroundings that differ from the usual ones.
 */
const visible = (config: OtherConfigs, change: Partial<HomeSurroundings> = {}) =>
  getVisibleHomeActions(config, {...usual, ...change}, texts);

test.each<[string, Partial<HomeSurroundings>, string]>([
  ['with open conversations', {}, 'CLOSE_ALL DELETE_ALL CLEAR_SESSION CHANGE_LOCALE'],
  ['once all are closed', {areAllClosed: true}, 'DELETE_ALL CLEAR_SESSION CHANGE_LOCALE'],
  ['without conversations', {hasConversations: false, areAllClosed: true}, 'CHANGE_LOCALE'],
  ['for a user whom the host signs in', {isPreAuthenticated: true}, 'CLOSE_ALL DELETE_ALL CHANGE_LOCALE'],
])('what home offers %s', (_, change, expected) => {
  // SAVE is no home action, so it must be missing from each expected list.
  const actions = actionsOf('CLOSE_ALL', 'SAVE', 'DELETE_ALL', 'CLEAR_SESSION', 'CHANGE_LOCALE');
  const types = visible({homeScreen: {actions}}, change).map(({type}) => type);
  expect(types.join(' ')).toBe(expected);
});

// CLOSE_ALL is configured for both places, yet is expected once, with the text of the home
// screen's entry. DELETE_ALL has no text and takes the default.
test('the brand’s own texts and order hold, and the language list keeps its sheet', () => {
  const config: OtherConfigs = {
    allScreens: {actions: actionsOf('CHANGE_LOCALE', 'CLOSE_ALL'), upfrontActions: ['CHANGE_LOCALE']},
    homeScreen: {
      actions: {ANY: [{type: 'CLOSE_ALL', successNotificationMessage: 'Bye'}, {type: 'DELETE_ALL'}]},
    },
  };
  expect(visible(config)).toMatchObject([
    {type: 'CHANGE_LOCALE', isUpfront: true, submit: false},
    {type: 'CLOSE_ALL', successNotificationMessage: 'Bye'},
    {type: 'DELETE_ALL', successNotificationMessage: 'All conversations have been deleted'},
  ]);
});

// Neither a string in place of a list nor a null within one may break the menu.
test('what is no action is left out of the menu', () => {
  const config = {
    allScreens: {actions: {ANY: 'x'}},
    homeScreen: {actions: {ANY: [null, {type: 'DELETE_ALL'}]}},
  };
  expect(visible(config as unknown as OtherConfigs)).toMatchObject([{type: 'DELETE_ALL'}]);
});

test('languages: the default first, each once, unknown ones never, and all where none are named', () => {
  // The default "en" moves ahead of "fr" although it is named second, and "tlh" is dropped.
  const languages = getSupportedLanguages({defaultLocale: 'en', supportedLocales: ['fr', 'en', 'tlh']});
  const change = {
    type: 'CHANGE_LOCALE',
    id: 'CHANGE_LOCALE',
    iconConfig: {name: 'language'},
    submit: false,
  } as const;
  expect(toLanguageItems(change, languages)).toMatchObject([
    {id: 'en', label: 'English', iconConfig: {}, submit: true},
    {id: 'fr', label: 'Français'},
  ]);
  expect(getSupportedLanguages({}).length).toBeGreaterThan(50);
});
