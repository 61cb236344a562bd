/*
 * Checks that drafts move on to the next conversation only while the user has said nothing in the
 * first, even across two sign-ins. Each case leaves a text, a file and a form draft in
 * conversation 1, clears the store twice, begins conversation 2 and looks where the drafts are.
 */
import {afterEach, expect, test} from 'vitest';
import {startWorkers} from '../../../tests/node/workers';
import {chatSession} from '../../core/chatSession';
import {drafts} from './drafts';
import {takeUpDrafts, unusedConversationWorker} from './takeUpDrafts';

afterEach(() => chatSession.end());

const asVisitor = {chatUser: {userId: 'A_1'}};
/**
 * The text is the same whatever the id, so the form in 2 can be matched by content although its id
 * differs.
 */
const question = (id: string) => ({id, creationTime: 1, messagePayload: {text: 'What is it about?'}});

test.each([
  ['goes on in the next one', 'nothing', 'bot', ['2', '2', '2']],
  ['stays where it is', 'something', 'A_1', ['1', '1', '1']],
])('what is half done %s when the user had said %s before signing in', (_, __, sender, places) => {
  const messenger = startWorkers([unusedConversationWorker], {}, {}, asVisitor);
  const begin = (id: string) => {
    const conversationResponse = {id, defaultMessages: [question(`form of ${id}`)]};
    messenger.dispatch('@conversation/NEW_CONVERSATION_INITIATED', {conversationResponse});
    takeUpDrafts(id, messenger.state());
  };
  begin('1');
  const chatMessage = {id: 'm', creationTime: 2, sender, messagePayload: {text: 'Hello'}};
  messenger.dispatch('@chat/MESSAGE_RECEIVED', {conversationId: '1', chatMessage});
  drafts.ofConversation('text', '1').keep('It came on');
  drafts.ofConversation('files', '1').keep([{uri: 'file:///a.png'}]);
  drafts
    .ofMessage('form', {conversationId: '1', messageId: 'form of 1'})
    ?.keep({fields: [], state: {} as never});

  // The first sign-in fails, and the second one works.
  for (const _attempt of [1, 2]) {
    // The state is read anew in each round: the second passes on what the first has left, so
    // messages noted in the first must outlast it.
    const payload = {cleanupType: 'ANONYMOUS_TO_AUTHENTICATED', oldState: messenger.state()};
    messenger.dispatch('CLEAR_STORE_NATIVE', payload);
  }
  begin('2');
  const hasDraft = [
    (id: string) => drafts.ofConversation('text', id).get(),
    (id: string) => drafts.ofConversation('files', id).get(),
    (id: string) => drafts.ofMessage('form', {conversationId: id, messageId: `form of ${id}`})?.get(),
  ];
  // A draft found in both conversations would give '1,2', so a copy left behind fails too.
  expect(hasDraft.map(get => ['1', '2'].filter(get).join())).toEqual(places);
});
