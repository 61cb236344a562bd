/*
 * Checks which scenes the messenger opens with and how a conversation is resumed after a sign-in.
 * Each row of the table sets a current client with its settings and then passes the host's context
 * and the application configuration to getInitialScene, so the rows show which source wins. The
 * current client is shared between tests and has to be cleared after each one.
 */
import {afterEach, expect, test} from 'vitest';
import type {ApplicationConfigRecord, ChatSettings} from '../../core/types';
import {type CurrentClient, setCurrentClient} from '../../sync/currentClient';
import type {ChatInitialisation} from '../../ui-foundation/contexts/ChatInitialisationContext';
import {getInitialScene} from './scenes';
import {resumeConversation} from './useAuthTransition';

/**
 * The cast allows a client that has nothing but its settings.
 */
const withSettings = (chatClientSettings: ChatSettings) =>
  setCurrentClient({chatClientSettings} as CurrentClient);

afterEach(() => setCurrentClient(undefined));

const CHAT = 'ChatConversationContainer';
const KNOWLEDGE = {cardConfigs: [{cards: [{type: 'KNOWLEDGE_BASE'}]}]};

// A single string stands for one scene, an array for several with the lowest first. The CASE_12
// row has knowledge base cards on purpose, so that Home can't be put down to missing cards.
test.each<[string, ChatSettings, ChatInitialisation, ApplicationConfigRecord, string | string[]]>([
  ['the home screen comes first', {}, {}, {}, 'Home'],
  [
    'one conversation stands alone',
    {landingScreen: 'KNOWLEDGE_BASE_LIST'},
    {scope: 'CONVERSATION'},
    {},
    CHAT,
  ],
  ['the scope may come from the settings', {scope: 'CONVERSATION'}, {}, {}, CHAT],
  ['a conversation lies over the home screen', {landingScreen: 'LAST_CONVERSATION'}, {}, {}, ['Home', CHAT]],
  [
    'what the host asks of this opening wins over the settings',
    {landingScreen: 'LAST_CONVERSATION'},
    {landingScreen: 'KNOWLEDGE_BASE_LIST'},
    KNOWLEDGE,
    ['Home', 'KnowledgeBase'],
  ],
  ['a brand without articles opens at home', {landingScreen: 'KNOWLEDGE_BASE_LIST'}, {}, {cards: []}, 'Home'],
  ['a case is no landing screen', {landingScreen: 'CASE_12'}, {}, KNOWLEDGE, 'Home'],
])('%s', (_, settings, chatInitialisationContext, applicationConfig, scenes) => {
  withSettings(settings);
  expect(getInitialScene({chatInitialisationContext, applicationConfig})).toEqual(scenes);
});

test('after a sign-in the conversation goes on, wherever the messenger began', () => {
  const context = {params: {a: 1}};
  expect(resumeConversation(context, 'c1')).toEqual({
    landingScreen: 'EXISTING_CONVERSATION',
    params: {a: 1, conversationId: 'c1'},
  });
  expect(resumeConversation(context, '__NEW_CONVERSATION__')).toEqual({
    landingScreen: 'NEW_CONVERSATION',
    params: {a: 1},
  });
  // toBe asks for the very same object: where there is nothing to resume, no copy is made.
  expect(resumeConversation(context, '')).toBe(context);
  const named = {landingScreen: 'NEW_CONVERSATION'} as const;
  expect(resumeConversation(named, 'c1')).toMatchObject({params: {conversationId: 'c1'}});
  expect(resumeConversation(named, '__NEW_CONVERSATION__')).toBe(named);
});
