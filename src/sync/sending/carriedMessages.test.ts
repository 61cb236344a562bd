/*
 * Follows unsent messages through a restart, a deletion and a sign-in, with the workers for
 * carrying, sending and resending run together against a server made of plain functions. A test
 * lets an upload or a send fail, waits until the text is in the mocked storage or the failure is
 * in the state, then starts a second app or clears the store, and looks at what is shown again.
 * Since the workers run asynchronously, nearly each step waits with `until` before the next one
 * relies on it.
 */
import {afterEach, beforeEach, expect, test, vi} from 'vitest';
import {requestFailure, startWorkers, until} from '../../../tests/node/workers';
import {chatSession} from '../../core/chatSession';
import type {ChatMessage} from '../../core/records';
import {carriedMessagesWorker} from './carriedMessages';
import {keptMessages} from './keptMessages';
import {mediaSendWorker} from './mediaPipeline';
import {messageResendWorker} from './resend';

/**
 * Stands for the device's storage. It outlives a call of `startApp`, which is what makes a second
 * call a restart. The mock is hoisted above the imports, but its functions read this variable only
 * when they are called.
 */
let kept: unknown;
vi.mock('../../core/storage/secret', () => ({
  makeSecret: () => ({
    get: async () => kept,
    set: async (value: unknown) => {
      kept = value;
    },
    forget: async () => {
      kept = undefined;
    },
  }),
}));
// The file goes through unchanged, so the server's answer can build a token from its `uri`.
vi.mock('../../platform/files/fileUpload', () => ({toUploadPart: async (file: object) => file}));

const SEND = '/livechat/conversation/send';
const UPLOAD = '/livechat/upload';
const photo = {uri: 'file:///a.png', type: 'image/png', fileSize: 10, width: 1, height: 1};
const film = {uri: 'file:///a.mp4', type: 'video/mp4', thumbnailUrl: 'file:///a.jpeg'};
/**
 * With `hasMore: false` the list is complete, so a conversation that it lacks counts as deleted.
 */
const listed = (...ids: string[]) => ({
  conversationResponse: {results: ids.map(id => ({id, participants: []})), hasMore: false},
});

/** One of the server's paths can be out of order. */
interface Line {
  broken?: string;
  status?: number;
}

function startApp(line: Line = {}) {
  const answer = <Body, Answer>(path: string, reply: (body: Body) => Answer) => ({
    // The line is looked at on each request, so a test can repair the server of a running app by
    // changing the object it passed in.
    [path]: (body: Body) => {
      if (line.broken === path) throw requestFailure(path, line.status ?? 503);
      return reply(body);
    },
  });
  const messenger = startWorkers(
    [carriedMessagesWorker, mediaSendWorker, messageResendWorker],
    {
      ...answer(UPLOAD, ({file}: {file: {uri: string}}) => `token of ${file.uri}`),
      ...answer(SEND, (message: ChatMessage) => ({...message, id: 'sent', creationTime: 5})),
    },
    {uploadPolicy: 'QLR'},
    {chatUser: {userId: 'C_1'}},
  );
  // Makes the worker read what was kept for this user. Until that is done it writes nothing, so it
  // can't overwrite texts it has not seen.
  messenger.dispatch('@chat/CONNECTION_INIT', {});
  return messenger;
}

async function failToSend(text: string, line: Line = {broken: UPLOAD}, file: object = photo) {
  const messenger = startApp(line);
  // The list has to come first: unsent messages are kept only for a conversation that is listed or
  // open.
  messenger.dispatch('@conversation/COLLECTION_LOADED', listed('1', '2'));
  messenger.dispatch('MEDIA_SEND', {conversationId: '1', text, attachments: [file]});
  await until(() => expect(messenger.messages()[0]?.messagePayload?.mediaErrorMap).toBeDefined());
  return messenger;
}

beforeEach(() => void vi.spyOn(console, 'warn').mockImplementation(() => {}));
afterEach(async () => {
  vi.restoreAllMocks();
  await keptMessages.forget();
});

test.each([
  ['photo', photo, UPLOAD],
  ['photo whose message could not be sent', photo, SEND],
  ['film', film, UPLOAD],
])('a %s is there again after a restart, and goes out once its file can be read', async (_, file, broken) => {
  await failToSend('It is broken', {broken}, file);
  await until(() => expect(JSON.stringify(kept)).toContain('It is broken'));

  const line: Line = {broken: UPLOAD};
  const messenger = startApp(line);
  // It does not matter whether this or the stored text comes first. Luggage that finds its
  // conversation loaded is placed at once; otherwise it waits for this action.
  messenger.dispatch('@conversation/CONVERSATION_LOADED', {
    conversationId: '1',
    conversationMessagesResponse: {results: []},
  });
  await until(() => expect(messenger.failedIds()).toHaveLength(1));
  const payload = () => messenger.messages()[0].messagePayload;
  // A failed film bears the address of its picture, `a.jpeg`; when it is placed again it gets that
  // of the picked file, `a.mp4`.
  expect(payload()).toMatchObject({text: 'It is broken', mediaAttachments: [{url: file.uri}]});
  // The mark `DEFAULT` says no more than that the file was not sent, and is taken off when the
  // message is placed.
  expect(payload()?.mediaErrorMap, 'the file itself is shown').toBeUndefined();

  const retry = () =>
    messenger.dispatch('@conversation/MESSAGE_RESEND', {
      conversationId: '1',
      chatMessage: messenger.messages()[0],
    });
  // The first retry meets the upload that is still broken. As the mark was gone before, its return
  // proves that the file was really tried again.
  retry();
  await until(() => expect(Object.values(payload()?.mediaErrorMap ?? {})).toEqual(['DEFAULT']));
  line.broken = undefined;
  retry();
  await until(() => expect(messenger.messages()).toMatchObject([{id: 'sent'}]));
  expect(payload()).toMatchObject({
    text: 'It is broken',
    mediaAttachments: [{fileToken: `token of ${file.uri}`}],
  });
  // A successful send sets off another write, and with nothing left to keep the storage is
  // emptied.
  await until(() => expect(kept).toBeUndefined());
});

test('a photo that is too large says so after a restart, too', async () => {
  await failToSend('', {broken: UPLOAD, status: 413});
  await until(() => expect(JSON.stringify(kept)).toContain('ENTITY_TOO_LARGE'));
  const messenger = startApp();
  messenger.dispatch('@conversation/CONVERSATION_LOADED', {
    conversationId: '1',
    conversationMessagesResponse: {results: []},
  });
  await until(() => expect(messenger.failedIds()).toHaveLength(1));
  const {items, failedItemErrors} = messenger.state().chatConversations.conversationParts['1'].messages;
  // Only `DEFAULT` marks are taken off, so the reason why this file can't be sent survives the
  // restart.
  expect(Object.values(items[0].messagePayload?.mediaErrorMap ?? {})).toEqual(['ENTITY_TOO_LARGE']);
  expect(Object.values(failedItemErrors), 'nothing else is said').toEqual([undefined]);
});

// The two ways in which a conversation counts as gone: it is known and marked as deleted, or a
// complete list lacks it.
test.each([
  ['here', '@conversation/CONVERSATIONS_UPDATED', {conversationId: '1', deleted: true}],
  ['on another device', '@conversation/COLLECTION_LOADED', listed('2')],
])(
  'a conversation that is deleted %s leaves no text on this one, also after a restart',
  async (_, type, news) => {
    const messenger = await failToSend('It is broken');
    await until(() => expect(kept).toBeDefined());
    const before = kept;
    messenger.dispatch(type, news);
    await until(() => expect(kept).toBeUndefined());

    await keptMessages.forget();
    // Puts the text back as though the app had been closed before the deletion was written down.
    // The next app has to find out from the list alone.
    kept = before;
    startApp().dispatch('@conversation/COLLECTION_LOADED', listed('2'));
    await until(() => expect(kept).toBeUndefined());
  },
);

test('a conversation that the list lacks, and that can be opened all the same, has its text again', async () => {
  await failToSend('It is broken');
  await until(() => expect(kept).toBeDefined());
  const messenger = startApp();
  messenger.dispatch('@conversation/COLLECTION_LOADED', listed('2'));
  await until(() => expect(kept).toBeUndefined());
  // The list has emptied the storage, but the worker still holds the text in memory, and opening
  // the conversation releases it from there.
  messenger.dispatch('@conversation/CONVERSATION_LOADED', {
    conversationId: '1',
    conversationMessagesResponse: {results: []},
  });
  await until(() => expect(messenger.failedIds()).toHaveLength(1));
});

test.each([
  ['', undefined],
  [', also when the answer got lost', 'lost'],
  [', also when the answer was still to come', 'late'],
])(
  'a photo without which its message went out can still be sent when the visitor has signed in%s',
  async (_, answer) => {
    // While this is true, the first photo can't be uploaded, a lost answer fails and a late one is
    // held back.
    let isBroken = true;
    const answers = {
      [UPLOAD]: ({file}: {file: {uri: string}}) => {
        if (isBroken && file.uri === photo.uri) throw requestFailure(UPLOAD, 503);
        return file.uri;
      },
      [SEND]: async (message: ChatMessage) => {
        if (isBroken && answer === 'lost') throw requestFailure(SEND, 503);
        if (answer === 'late') await until(() => expect(isBroken).toBe(false));
        return {...message, id: `of ${message.clientMessageId}`, creationTime: 5};
      },
    };
    const visitor = {chatUser: {userId: 'A_1'}};
    const workers = [carriedMessagesWorker, mediaSendWorker, messageResendWorker];
    const messenger = startWorkers(workers, answers, {uploadPolicy: 'QLR'}, visitor);
    messenger.dispatch('@conversation/COLLECTION_LOADED', listed('1'));
    const attachments = [photo, {...photo, uri: 'file:///b.png', fileName: 'b.png'}];
    messenger.dispatch('MEDIA_SEND', {conversationId: '1', text: 'It is broken', attachments});
    await until(() => expect(messenger.requests.at(-1)?.path).toBe(SEND));
    // A late answer is still held back here, so the test goes on without waiting for the marks.
    if (answer !== 'late')
      await until(() => expect(messenger.messages()[0].messagePayload?.mediaErrorMap).toBeDefined());

    // Taken before the store is cleared: the server's copy below needs the same id to be
    // recognised as this message.
    const [{clientMessageId}] = messenger.messages();
    chatSession.end({hasUserLeft: false});
    const payload = {cleanupType: 'ANONYMOUS_TO_AUTHENTICATED', oldState: messenger.state()};
    messenger.dispatch('CLEAR_STORE_NATIVE', payload);
    // The server has only `b.png`. Where the whole message was carried, titles are compared:
    // `b.png` has arrived, the first photo has no title and is left over. Where the send was
    // answered, the failed photo was split off before the move.
    const onServer = {text: 'It is broken', mediaAttachments: [{title: 'b.png', url: 'https://s/b.png'}]};
    messenger.dispatch('@conversation/CONVERSATION_LOADED', {
      conversationId: '1',
      conversationMessagesResponse: {
        results: [{id: 'sent', clientMessageId, creationTime: 4, messagePayload: onServer}],
      },
    });
    await until(() => expect(messenger.failedIds()).toHaveLength(1));
    // Also lets the late answer through, now that its session is over. It must not bring back the
    // old message as a third one.
    isBroken = false;
    // The server's copy, with the older `creationTime`, stands first; the photo left behind comes
    // second.
    const chatMessage = messenger.messages()[1];
    messenger.dispatch('@conversation/MESSAGE_RESEND', {conversationId: '1', chatMessage});
    await until(() => expect(messenger.messages()[1].creationTime).toBe(5));
    const shown = messenger
      .messages()
      .map(({messagePayload: {text, mediaAttachments} = {}}) => [
        text,
        mediaAttachments?.map(({url, fileToken}) => url ?? fileToken),
      ]);
    // The text appears once, with the photo that arrived. The other one goes out with an empty
    // text, and its token is its `uri`, as this server answers uploads with that.
    expect(shown).toEqual([
      ['It is broken', ['https://s/b.png']],
      ['', [photo.uri]],
    ]);
  },
);
