/*
 * Checks which landing rules hold for a pair of values: the screen in the settings and the one
 * asked for this opening. Each row lists the names of all rules that must hold, so a rule that
 * wrongly holds fails it too.
 */
import {afterEach, expect, test, vi} from 'vitest';
import type {ChatSettings} from '../core/types';
import {currentClient} from './currentClient';
import * as landing from './landing';

afterEach(() => vi.restoreAllMocks());

type Landing = ChatSettings['landingScreen'];

const {isHomeLandingScreen, isExistingCaseLandingScreen, isNewConversationLandingScreen} = landing;
const {isLastConversationLandingScreen, isConversationLandingScreen, isKBLandingScreen} = landing;
/**
 * The order matters: the names are compared as a list, in the order of these keys.
 */
const RULES = {
  isHomeLandingScreen,
  isExistingCaseLandingScreen,
  isNewConversationLandingScreen,
  isLastConversationLandingScreen,
  isConversationLandingScreen,
  isKBLandingScreen,
};

test.each<[Landing, Landing, string[]]>([
  [undefined, undefined, ['isHomeLandingScreen']],
  ['CASE_42', undefined, ['isExistingCaseLandingScreen']],
  ['NEW_CONVERSATION', undefined, ['isNewConversationLandingScreen', 'isConversationLandingScreen']],
  ['LAST_CONVERSATION', 'KNOWLEDGE_BASE_LIST', ['isKBLandingScreen']],
])('with %s in the settings and %s for this opening, %j', (set, asked, expected) => {
  vi.spyOn(currentClient, 'getAppSettings').mockReturnValue({landingScreen: set});
  // The home and existing-case rules take no argument and look at the settings alone. The others
  // prefer `asked`, so 'KNOWLEDGE_BASE_LIST' beats 'LAST_CONVERSATION' in the last row.
  const holding = Object.entries(RULES).filter(([, holds]) => holds({landingScreen: asked}));
  expect(holding.map(([name]) => name)).toEqual(expected);
});
