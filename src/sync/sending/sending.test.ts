/*
 * Runs the send workers against a scripted server and checks what is posted, what the conversation
 * shows and what counts as failed. startWorkers takes the workers and a table from path to answer;
 * a test then dispatches actions, waits with until, and reads messages, failed ids and requests
 * from the messenger. The table is consulted per request, so replacing an entry halfway turns a
 * server that refuses into one that stores. Where a check follows a dispatch without waiting, it
 * proves that the change is made synchronously.
 */
import {afterEach, beforeEach, expect, test, vi} from 'vitest';
import {requestFailure, startWorkers, until} from '../../../tests/node/workers';
import {chatSession} from '../../core/chatSession';
import type {ChatMessage, LooseRecord} from '../../core/records';
import {setCurrentClient} from '../currentClient';
import {mediaSendWorker} from './mediaPipeline';
import {messageResendWorker} from './resend';
import {locationSendWorker, textSendWorker} from './sendWorkers';
import {templatePostbackSendWorker} from './templatePostbacks';

// The uploaded part is the picked file's own record here, which is how the upload answers below
// can read file.uri and tell one picture from another.
vi.mock('../../platform/files/fileUpload', () => ({toUploadPart: async (file: LooseRecord) => file}));

const SEND = '/livechat/conversation/send';
const UPLOAD = '/livechat/upload';
const WORKERS = [
  textSendWorker,
  locationSendWorker,
  messageResendWorker,
  mediaSendWorker,
  templatePostbackSendWorker,
];
/**
 * The size of 10 passes the limits used below, 1000 and 9000; the tests of a limit give 5000
 * instead.
 */
const picture = (name: string, fileSize = 10) => ({
  uri: `file:///${name}`,
  type: 'image/png',
  fileSize,
  width: 1,
  height: 1,
});

/**
 * Plays a server that accepts: it echoes the message with an id of its own, so an entry with the
 * id `server-1` has been swapped for the confirmed copy.
 */
const store = (message: ChatMessage): ChatMessage => ({...message, id: 'server-1', creationTime: 5});
/**
 * Throws instead of returning. In an answer that first records or dispatches something, it plays a
 * reply that gets lost after the server has had the message.
 */
const refuse = () => {
  throw requestFailure(SEND, 503);
};

beforeEach(() => {
  vi.spyOn(console, 'warn').mockImplementation(() => {});
});
afterEach(() => {
  // The console spies and the current client outlive a single test, so both are put back before
  // the next one.
  vi.restoreAllMocks();
  setCurrentClient(undefined);
});

test.each([
  ['text', '@conversation/TEXT_SEND', {text: 'Hello'}],
  ['place', '@conversation/LOCATION_SEND', {location: {latitude: 1, longitude: 2}}],
])(
  'a %s that could not be sent is marked, and takes its place once it is sent again',
  async (_, type, content) => {
    const answers = {[SEND]: refuse as (message: ChatMessage) => ChatMessage};
    const messenger = startWorkers(WORKERS, answers);
    messenger.dispatch(type, {conversationId: '1', sender: 'C_1', ...content});
    await until(() => expect(messenger.failedIds()).toHaveLength(1));

    const [failed] = messenger.messages();
    answers[SEND] = store;
    messenger.dispatch('@conversation/MESSAGE_RESEND', {conversationId: '1', chatMessage: failed});
    await until(() => expect(messenger.messages()[0].id).toBe('server-1'));
    expect(messenger.messages()).toHaveLength(1);
    expect(messenger.failedIds()).toEqual([]);
    // The bodies are equal as a whole, including the clientMessageId by which hasArrived knows a
    // message that the inbox brings. The transient id isn't posted, as toPostedMessage adds an id
    // only to a message that is sent already.
    expect(messenger.requests[1].body).toEqual(messenger.requests[0].body);
    expect(messenger.requests[0].body).not.toHaveProperty('id');
  },
);

test.each([
  ['nothing', undefined],
  ['the page of a network that wants a login', '<html>Welcome</html>'],
])('a text that is answered with %s is not taken for sent', async (_, answer) => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  // Neither answer holds a message id, so postMessage throws although the request itself went
  // through, and the text takes the path of a failed one.
  const messenger = startWorkers(WORKERS, {[SEND]: () => answer});
  messenger.dispatch('@conversation/TEXT_SEND', {conversationId: '1', sender: 'C_1', text: 'Hello'});
  // The failed id equals that of the entry in the conversation: the text keeps its place under the
  // transient id and can be sent again from there.
  await until(() => expect(messenger.failedIds()).toEqual([messenger.messages()[0].id]));
  expect(messenger.messages()[0].messagePayload?.text).toBe('Hello');
});

test('a message is sent with what belongs to it, and keeps what the answer leaves out', async () => {
  const answers: Record<string, (message: never) => unknown> = {[SEND]: refuse};
  const messenger = startWorkers(WORKERS, answers);
  messenger.dispatch('@conversation/TEXT_SEND', {conversationId: '1', sender: 'C_1', text: 'Hello'});
  await until(() => expect(messenger.failedIds()).toHaveLength(1));

  // With only an id in the answer, toConfirmedMessage takes the payload and the sender from what
  // was sent, and the creationTime from serverClock.
  answers[SEND] = () => ({id: 'server-1'});
  // `_id` and `user` are extras of the screen's copy. The resend worker prefers the entry it finds
  // in the store under the same id, so they don't reach the body compared below.
  const onScreen = {...messenger.messages()[0], _id: 'row', user: {email: 'ann@example.com'}};
  messenger.dispatch('@conversation/MESSAGE_RESEND', {conversationId: '1', chatMessage: onScreen});
  await until(() => expect(messenger.messages()[0].id).toBe('server-1'));
  expect(messenger.requests[1].body).toEqual(messenger.requests[0].body);
  expect(messenger.messages()[0]).toMatchObject({
    creationTime: expect.any(Number),
    sender: 'C_1',
    messagePayload: {text: 'Hello'},
  });
});

test('texts leave one after the other, and one that hangs holds the next back for a few seconds', async () => {
  vi.useFakeTimers();
  // Holds the release of the posts in the order in which the server got them: waiting[0] belongs
  // to `a`, and calling it lets that request be answered.
  const waiting: (() => void)[] = [];
  const messenger = startWorkers(WORKERS, {
    [SEND]: async (message: ChatMessage) => {
      await new Promise<void>(resolve => waiting.push(resolve));
      return {...message, id: message.messagePayload?.text, creationTime: 5};
    },
  });
  const sent = () => messenger.requests.map(({body}) => (body as ChatMessage).messagePayload?.text);
  for (const text of ['a', 'b', 'c'])
    messenger.dispatch('@conversation/TEXT_SEND', {conversationId: 'slow', text});
  // The three entries are there before any post is answered, because the push into the
  // conversation doesn't wait for a turn.
  expect(messenger.messages('slow')).toHaveLength(3);
  await vi.advanceTimersByTimeAsync(100);
  expect(sent()).toEqual(['a']);
  waiting[0]();
  await vi.advanceTimersByTimeAsync(100);
  expect(sent()).toEqual(['a', 'b']);
  // `b` is never released. Five more seconds let `c` go all the same, so a post that hangs delays
  // its successor for a bounded time instead of blocking the conversation.
  await vi.advanceTimersByTimeAsync(5000);
  expect(sent()).toEqual(['a', 'b', 'c']);
  vi.useRealTimers();
});

test('what is written below a photo does not arrive before it, and is not held back by one that cannot be uploaded', async () => {
  // An upload request puts its own resolve and reject here, so these settle the latest upload;
  // before the first one they do nothing.
  let upload = {resolve: (_token: unknown) => {}, reject: (_error: unknown) => {}};
  const messenger = startWorkers(WORKERS, {
    [UPLOAD]: () =>
      new Promise((resolve, reject) => {
        upload = {resolve, reject};
      }),
    [SEND]: store,
  });
  const countUploads = () => messenger.requests.filter(({path}) => path === UPLOAD).length;
  const sent = () =>
    messenger.requests
      .filter(({path}) => path === SEND)
      .map(({body}) => (body as ChatMessage).messagePayload?.text);
  const write = async (text: string) => {
    messenger.dispatch('MEDIA_SEND', {conversationId: 'p', attachments: [picture('a.png')], text});
    messenger.dispatch('@conversation/TEXT_SEND', {conversationId: 'p', text: `below ${text}`});
    // The count is taken after both dispatches and still has to grow by one, which works because
    // the upload is requested only after dispatch has returned.
    const before = countUploads();
    await until(() => expect(countUploads()).toBe(before + 1));
  };
  await write('photo');
  // The photo takes its turn before it has a token to post, so the text behind it waits for the
  // upload too and not just for the post.
  expect(sent()).toEqual([]);
  upload.resolve('token');
  await until(() => expect(sent()).toEqual(['photo', 'below photo']));

  await write('broken');
  upload.reject(requestFailure(UPLOAD, 500));
  // Two seconds are less than the wait of about five after which a text goes anyway, so passing
  // shows that the failed upload gave up its turn.
  await vi.waitFor(() => expect(sent().at(-1)).toBe('below broken'), {timeout: 2000});
});

test('however many photos stand still on their way, a text waits only a few seconds for them', async () => {
  vi.useFakeTimers();
  // This upload never settles, so only the time limit can let the text go.
  const messenger = startWorkers(WORKERS, {[UPLOAD]: () => new Promise(() => {}), [SEND]: store});
  for (const name of ['a.png', 'b.png', 'c.png'])
    messenger.dispatch('MEDIA_SEND', {conversationId: 'still', attachments: [picture(name)]});
  messenger.dispatch('@conversation/TEXT_SEND', {conversationId: 'still', text: 'below'});
  const countSent = () => messenger.requests.filter(({path}) => path === SEND).length;
  // Nothing has gone at 4.9 seconds and one post at 5.1: the waits for the three photos run side
  // by side. One after the other they would add up to about 15 seconds.
  await vi.advanceTimersByTimeAsync(4900);
  expect(countSent()).toBe(0);
  await vi.advanceTimersByTimeAsync(200);
  expect(countSent()).toBe(1);
  vi.useRealTimers();
});

test('of three pictures the one that is too large stays with its mark while the others are sent, and can follow them', async () => {
  const messenger = startWorkers(WORKERS, {
    [UPLOAD]: ({file}: {file: {uri: string}}) => `token of ${file.uri}`,
    [SEND]: (message: ChatMessage) => {
      const mediaAttachments = message.messagePayload?.mediaAttachments?.map(item => ({
        ...item,
        url: 'https://s/1',
      }));
      // The id tells how many files came with the message: `server-2` for the two that fit,
      // `server-1` for the one that follows. Thus both messages can stand in the conversation
      // under different ids.
      const id = `server-${mediaAttachments?.length}`;
      return {
        ...message,
        id,
        creationTime: 5,
        messagePayload: {...message.messagePayload, mediaAttachments},
      };
    },
  });
  const attachments = [picture('a.png'), picture('b.png', 5000), picture('c.png')];
  messenger.dispatch('MEDIA_SEND', {conversationId: '1', attachments, maximumContentLength: 1000});
  await until(() => expect(messenger.messages()[0]?.id).toBe('server-2'));

  // A file that was uploaded shows its token, even if the server has added a url; one that wasn't
  // has no token and shows its local uri.
  const files = () =>
    messenger
      .messages()
      .map(({messagePayload}) =>
        messagePayload?.mediaAttachments?.map(({fileToken, url}) => fileToken ?? url),
      );
  const [chatMessage] = messenger.messages();
  const {mediaAttachments = [], mediaErrorMap} = chatMessage.messagePayload ?? {};
  // `b.png` keeps its place in the middle although the server's copy holds only the other two, and
  // the error map names it by the id of its attachment.
  expect(files()).toEqual([['token of file:///a.png', 'file:///b.png', 'token of file:///c.png']]);
  expect(mediaErrorMap).toEqual({[mediaAttachments[1].id as string]: 'ENTITY_TOO_LARGE'});

  // The message counts as sent and has an error map, so sendFailedFiles takes `b.png` out of it
  // and sends that file as a new message. No limit goes along this time, so its 5000 passes.
  messenger.dispatch('@conversation/MESSAGE_RESEND', {conversationId: '1', chatMessage});
  await until(() => expect(messenger.messages()[1]?.id).toBe('server-1'));
  expect(files()).toEqual([['token of file:///a.png', 'token of file:///c.png'], ['token of file:///b.png']]);
});

test('a picture that is too large for the pressed button stays so when it is sent again', async () => {
  // Two limits meet here: 9000 for the application and 1000 for the button. The picture of 5000
  // passes the first but not the second. A resend hands on the application's 9000 together with
  // the kept postback, whose limit has to win.
  const config = {uploadPolicy: 'QLR', maximumContentLength: 9000};
  const messenger = startWorkers(WORKERS, {}, config);
  const attachments = [picture('a.png', 5000)];
  const postback = {
    postbackType: 'ATTACH_MEDIA_POST_BACK',
    values: {attachments, maximumContentLength: 1000},
  };
  messenger.dispatch('@conversation/TEMPLATE_POSTBACK_SEND', {conversationId: '1', postback});
  // Actions are counted rather than marks, since the message looks the same after the second
  // refusal as after the first. The update with an empty error map, with which a resend begins,
  // doesn't match.
  const refusals = () =>
    messenger.actions.filter(
      ({type, payload}) =>
        type.endsWith('MESSAGE_UPDATED') && /"ENTITY_TOO_LARGE"/.test(JSON.stringify(payload)),
    );
  await until(() => expect(refusals()).toHaveLength(1));
  messenger.dispatch('@conversation/MESSAGE_RESEND', {
    conversationId: '1',
    chatMessage: messenger.messages()[0],
  });
  await until(() => expect(refusals()).toHaveLength(2));
  // The size is checked before anything is uploaded, so neither attempt reaches the server.
  expect(messenger.requests).toEqual([]);
});

test('pictures that the server has had already are shown once they are sent again', async () => {
  const answers: Record<string, (body: never) => unknown> = {[UPLOAD]: () => 'token', [SEND]: refuse};
  const messenger = startWorkers(WORKERS, answers);
  messenger.dispatch('MEDIA_SEND', {conversationId: '1', attachments: [picture('a.png'), picture('b.png')]});
  await until(() => expect(messenger.failedIds()).toHaveLength(1));

  // The server answers with the files of the first attempt, whose tokens differ from the `token`
  // uploaded now. Its attachments have to replace the ones just sent.
  const mediaAttachments = ['1', '2'].map(name => ({fileToken: `older ${name}`, url: `https://s/${name}`}));
  answers[SEND] = () => store({messagePayload: {mediaAttachments}});
  messenger.dispatch('@conversation/MESSAGE_RESEND', {
    conversationId: '1',
    chatMessage: messenger.messages()[0],
  });
  await until(() => expect(messenger.messages()[0].id).toBe('server-1'));
  expect(messenger.messages()[0].messagePayload?.mediaAttachments).toEqual(mediaAttachments);
});

// The columns are the end of the title, the file whose upload fails in the second round, and one
// name for the three files. Equal names rule out telling the pictures apart by their titles.
test.each([
  ['', undefined, undefined],
  [', also when another one fails then', 'b.png', undefined],
  [', also when it fails again, and all have the same name', 'a.png', 'image.jpg'],
])(
  'a picture that was left behind when the answer got lost is not taken for sent later%s',
  async (_, failing, title) => {
    let known: ChatMessage | undefined;
    const answers: Record<string, (body: never) => unknown> = {
      [UPLOAD]: ({file}: {file: {uri: string}}) => {
        if (file.uri.endsWith('a.png')) throw requestFailure(UPLOAD, 503);
        return `older token of ${file.uri}`;
      },
      [SEND]: (message: ChatMessage) => {
        // The server now has the message with `b.png` and `c.png`, and the sender learns nothing
        // of it.
        known = store(message);
        refuse();
      },
    };
    const messenger = startWorkers(WORKERS, answers);
    const attachments = ['a.png', 'b.png', 'c.png'].map(name => ({
      ...picture(name),
      fileName: title ?? name,
    }));
    messenger.dispatch('MEDIA_SEND', {conversationId: '1', attachments});
    await until(() => expect(messenger.failedIds()).toHaveLength(1));
    // Loading the conversation brings the server's copy with its two files into a store whose
    // failed entry knows of three.
    messenger.dispatch('@conversation/CONVERSATION_LOADED', {
      conversationId: '1',
      conversationMessagesResponse: {results: [known]},
    });

    answers[UPLOAD] = ({file}: {file: {uri: string}}) =>
      failing && file.uri.endsWith(failing) ? refuse() : 'token';
    // Whatever is sent now, the server returns the copy it already has. That copy lacks `a.png`,
    // so a fresh token for it, as in the first case, doesn't mean that it has arrived.
    answers[SEND] = () => known;
    const [chatMessage] = messenger.messages();
    messenger.dispatch('@conversation/MESSAGE_RESEND', {conversationId: '1', chatMessage});
    await until(() => expect(messenger.messages()[0].id).toBe('server-1'));
    const {mediaAttachments = [], mediaErrorMap} = messenger.messages()[0].messagePayload ?? {};
    // Three titles are expected although the copy has two files. The mark belongs to the first
    // alone, even when the upload of `b.png` failed in this round, because the server has had that
    // one since the first.
    expect(mediaAttachments.map(({title}) => title)).toEqual(attachments.map(({fileName}) => fileName));
    expect(mediaErrorMap).toEqual({[mediaAttachments[0].id as string]: 'DEFAULT'});
  },
);

test('files that all fail are not sent, tell why, and can be sent again', async () => {
  const answers: Record<string, (body: never) => unknown> = {
    [SEND]: store,
    // The kind of failure decides the mark: 500 for `a.pdf` becomes ENTITY_CORRUPTED, and 404 for
    // `b.pdf` becomes DEFAULT.
    [UPLOAD]: ({fileName}: {fileName: string}) => {
      throw requestFailure(UPLOAD, fileName === 'a.pdf' ? 500 : 404);
    },
  };
  const messenger = startWorkers(WORKERS, answers);
  const attachments = ['a.pdf', 'b.pdf'].map(title => ({
    uri: `file:///${title}`,
    type: 'application/pdf',
    title,
  }));
  messenger.dispatch('MEDIA_SEND', {conversationId: '1', attachments, text: 'Two files'});
  const marks = () => Object.values(messenger.messages()[0]?.messagePayload?.mediaErrorMap ?? {});
  await until(() => expect(marks()).toEqual(['ENTITY_CORRUPTED', 'DEFAULT']));
  expect(messenger.requests.filter(({path}) => path === SEND)).toEqual([]);

  answers[UPLOAD] = () => 'token';
  const [failed] = messenger.messages();
  messenger.dispatch('@conversation/MESSAGE_RESEND', {conversationId: '1', chatMessage: failed});
  await until(() => expect(messenger.messages()[0].id).toBe('server-1'));
  expect(messenger.messages()).toHaveLength(1);
  // The clientMessageId survives the resend, as resendMediaMessage passes it on along with the
  // text and the transient id.
  expect(messenger.messages()[0]).toMatchObject({
    clientMessageId: failed.clientMessageId,
    messagePayload: {text: 'Two files'},
  });
});

test.each([
  ['', undefined],
  [' with a text', 'It is broken'],
])('a photo%s that is sent again stands there once, also when the answer gets lost', async (_, text) => {
  // No answer for the send path is needed yet: with its only file refused, the message isn't
  // posted.
  const answers: Record<string, (body: never) => unknown> = {[UPLOAD]: refuse};
  const messenger = startWorkers(WORKERS, answers);
  messenger.dispatch('MEDIA_SEND', {conversationId: '1', attachments: [picture('a.png')], text});
  const marks = () => Object.values(messenger.messages()[0]?.messagePayload?.mediaErrorMap ?? {});
  await until(() => expect(marks()).toEqual(['DEFAULT']));

  answers[UPLOAD] = () => 'token';
  // The inbox brings the message with its clientMessageId before the post fails. sendUserMessage
  // then finds it through hasArrived, and neither marks it as failed nor throws.
  answers[SEND] = (message: ChatMessage) => {
    messenger.dispatch('@chat/MESSAGE_RECEIVED', {conversationId: '1', chatMessage: store(message)});
    refuse();
  };
  const files = () =>
    messenger.messages().map(({messagePayload}) => messagePayload?.mediaAttachments?.length);
  messenger.dispatch('@conversation/MESSAGE_RESEND', {
    conversationId: '1',
    chatMessage: messenger.messages()[0],
  });
  // Read without waiting: resendMediaMessage empties the error map in its first step, so the photo
  // loses its mark before the upload is over, and stays a single entry.
  expect([files(), marks()]).toEqual([[1], []]);
  await until(() => expect(messenger.messages()[0].id).toBe('server-1'));
  expect([files(), marks(), messenger.failedIds()]).toEqual([[1], [], []]);
});

test('what was still being uploaded when the session ended is not sent in the next one', async () => {
  let finishUpload = (_token: string) => {};
  const messenger = startWorkers(WORKERS, {
    [SEND]: store,
    [UPLOAD]: () => new Promise(resolve => (finishUpload = resolve)),
  });
  messenger.dispatch('MEDIA_SEND', {conversationId: '1', attachments: [picture('a.png')]});
  await until(() => expect(messenger.requests).toHaveLength(1));
  // The session ends while the upload is still open, and clearing the store removes the entry. The
  // late token must then lead to no post, so the upload stays the only request.
  chatSession.end();
  messenger.dispatch('CLEAR_STORE_NATIVE', {});
  finishUpload('token');
  // A timer fires after the promise callbacks that are already queued, which gives a post that
  // followed from the token the time to show up.
  await new Promise(resolve => setTimeout(resolve));
  expect(messenger.requests).toHaveLength(1);
  expect(messenger.messages()).toEqual([]);
});

test('a template shows at once that it is answered, and asks again when the answer fails', async () => {
  const attachment = {type: 'CARD', templateType: true, buttons: [{id: 'b', title: 'Yes'}]};
  const card = {id: 'card', creationTime: 1, messagePayload: {attachment}};
  const messenger = startWorkers(WORKERS, {[SEND]: refuse});
  messenger.dispatch('@chat/MESSAGE_RECEIVED', {conversationId: '1', chatMessage: card});
  // The callbacks in the third argument of dispatch are settled by the worker, so the test can
  // wait for the outcome of this very press.
  const settled = new Promise((resolve, reject) => {
    const postback = {attachment, messageId: 'card', postbackId: 'b', postbackType: 'TEXT_POST_BACK'};
    messenger.dispatch(
      '@conversation/TEMPLATE_POSTBACK_SEND',
      {conversationId: '1', postback},
      {resolve, reject},
    );
  });
  // The executor of a promise runs at once, so this is read right after the press, before the
  // request can fail.
  expect(messenger.messages()[0].messagePayload?.attachment?.submitted).toBe(true);
  await expect(settled).rejects.toBeUndefined();
  // The card equals the one received, so the mark is taken off again, while the answer stays
  // behind as a failed entry of its own at index 1.
  expect(messenger.messages()[0]).toEqual(card);
  expect(messenger.failedIds()).toHaveLength(1);

  messenger.dispatch('@conversation/MESSAGE_RESEND', {
    conversationId: '1',
    chatMessage: messenger.messages()[1],
  });
  expect(messenger.messages()[0].messagePayload?.attachment?.submitted).toBe(true);
  // A resend removes the failed id first, so a length of one means that the second attempt has
  // failed as well.
  await until(() => expect(messenger.failedIds()).toHaveLength(1));
  expect(messenger.messages()[0]).toEqual(card);
});

test('the same answer once more is the one that could not be sent', async () => {
  const attachment = {type: 'CARD', templateType: true, buttons: [{id: 'b', title: 'Yes'}]};
  const answers: Record<string, (message: never) => unknown> = {[SEND]: refuse};
  const messenger = startWorkers(WORKERS, answers);
  const card = {id: 'card', creationTime: 1, messagePayload: {attachment}};
  messenger.dispatch('@chat/MESSAGE_RECEIVED', {conversationId: '1', chatMessage: card});
  const postback = {attachment, messageId: 'card', postbackId: 'b', postbackType: 'TEXT_POST_BACK'};
  const press = () =>
    messenger.dispatch('@conversation/TEMPLATE_POSTBACK_SEND', {conversationId: '1', postback});
  press();
  await until(() => expect(messenger.failedIds()).toHaveLength(1));
  answers[SEND] = store;
  // The second press takes up the failed answer of the first, so the conversation ends with one
  // answer below the card and not with two.
  press();
  await until(() => expect(messenger.messages().map(({id}) => id)).toEqual(['card', 'server-1']));
  // By this the server knows the answer again if it had the first one after all.
  const [first, second] = messenger.requests.map(({body}) => (body as ChatMessage).clientMessageId);
  expect(second).toBe(first);
});

test('an answer from another device takes the place of one that could not be sent', async () => {
  const attachment = {type: 'CARD', templateType: true, buttons: [{id: 'b', title: 'Yes'}]};
  const messenger = startWorkers(WORKERS, {[SEND]: refuse});
  const card = {id: 'card', creationTime: 1, messagePayload: {attachment}};
  messenger.dispatch('@chat/MESSAGE_RECEIVED', {conversationId: '1', chatMessage: card});
  const postback = {attachment, messageId: 'card', postbackId: 'b', postbackType: 'TEXT_POST_BACK'};
  messenger.dispatch('@conversation/TEMPLATE_POSTBACK_SEND', {conversationId: '1', postback});
  await vi.waitFor(() => expect(messenger.failedIds()).toHaveLength(1));
  // Only the messageId `card` in its attachment ties this message to the failed answer; its
  // clientMessageId is a different one.
  const ofTablet = {
    id: 'other',
    clientMessageId: 'other',
    creationTime: 2,
    messagePayload: {text: 'No', attachment: {type: 'TEXT_POST_BACK', messageId: 'card'}},
  };
  messenger.dispatch('@chat/MESSAGE_RECEIVED', {conversationId: '1', chatMessage: ofTablet});
  expect(messenger.messages().map(({id}) => id)).toEqual(['card', 'other']);
});

// The flags say whether the first and the second answer are photos, so both directions of the
// change are covered.
test.each([
  ['a photo', 'a word', [true, false]],
  ['a word', 'a photo', [false, true]],
])('%s that could not be sent as an answer makes way for %s', async (_, __, isPhoto) => {
  const attachment = {type: 'CARD', templateType: true, buttons: [{id: 'b', title: 'Yes'}]};
  const answers: Record<string, (message: never) => unknown> = {[UPLOAD]: refuse, [SEND]: refuse};
  const messenger = startWorkers(WORKERS, answers);
  const card = {id: 'card', creationTime: 1, messagePayload: {attachment}};
  messenger.dispatch('@chat/MESSAGE_RECEIVED', {conversationId: '1', chatMessage: card});
  const answer = (isPhoto: boolean) => {
    const postbackType = isPhoto ? 'ATTACH_MEDIA_POST_BACK' : 'TEXT_POST_BACK';
    const values = isPhoto ? {attachments: [picture('a.png')]} : {};
    const postback = {attachment, messageId: 'card', postbackId: 'b', postbackType, values};
    messenger.dispatch('@conversation/TEMPLATE_POSTBACK_SEND', {conversationId: '1', postback});
  };
  answer(isPhoto[0]);
  await until(() => expect(messenger.messages()).toHaveLength(2));
  // The card is marked as answered while the first attempt runs, so its return to the received
  // state shows that the attempt has failed.
  await until(() => expect(messenger.messages()[0]).toEqual(card));
  // The object is changed in place, since the workers were started with this one.
  Object.assign(answers, {[UPLOAD]: () => 'token', [SEND]: store});
  answer(isPhoto[1]);
  await until(() => expect(messenger.messages().map(({id}) => id)).toEqual(['card', 'server-1']));
});

test('a survey whose answer could not be sent says so, since no message stands for it', async () => {
  const attachment = {type: 'SURVEY', templateType: true, surveyButton: {id: 'b', title: 'Begin'}};
  const survey = {id: 'survey', creationTime: 1, messagePayload: {attachment}};
  const messenger = startWorkers(WORKERS, {[SEND]: refuse});
  messenger.dispatch('@chat/MESSAGE_RECEIVED', {conversationId: '1', chatMessage: survey});
  const postback = {attachment, messageId: 'survey', postbackId: 'b', postbackType: 'SURVEY_POST_BACK'};
  messenger.dispatch('@conversation/TEMPLATE_POSTBACK_SEND', {conversationId: '1', postback});
  // The failure is kept under the id of the survey's message, as there is no entry in the
  // conversation that could carry it.
  await until(() => expect(messenger.state().messageFeedback.submitFeedbackMeta.survey?.error).toBe(true));
});

test('so does a press on a product, which is no rating', async () => {
  const attachment = {type: 'PRODUCT_CARD', templateType: true, buttons: [{id: 'b'}]};
  const messenger = startWorkers(WORKERS, {[SEND]: refuse});
  const postback = {attachment, messageId: 'product', postbackId: 'b', postbackType: 'TEXT_POST_BACK'};
  messenger.dispatch('@conversation/TEMPLATE_POSTBACK_SEND', {conversationId: '1', postback});
  // failedPress holds the id of the message whose button was pressed, and the feedback state stays
  // empty.
  await until(() => expect(messenger.state().failedPress).toBe('product'));
  expect(messenger.state().messageFeedback.submitFeedbackMeta).toEqual({});
});

test.each([
  ['PRODUCT_CARD', 'TEXT_POST_BACK'],
  ['FEEDBACK_FORM', 'FEEDBACK_POST_BACK'],
])('a press on a %s is the same one until it has arrived, and then another', async (type, postbackType) => {
  // The first post is refused and the later ones are stored, so three presses give ids like x, x,
  // y: the retry repeats the id of the failed press, and a press after a success gets a new one.
  const ids: unknown[] = [];
  const messenger = startWorkers(WORKERS, {
    [SEND]: (message: ChatMessage) => {
      ids.push(message.clientMessageId);
      return ids.length === 1 ? refuse() : store(message);
    },
  });
  const postback = {attachment: {type, templateType: true}, messageId: type, postbackId: 'b', postbackType};
  // Settles on success and failure alike, so the loop below can wait until one press is over
  // before it makes the next.
  const press = () =>
    new Promise(done =>
      messenger.dispatch(
        '@conversation/TEMPLATE_POSTBACK_SEND',
        {conversationId: '1', postback},
        {resolve: done, reject: done},
      ),
    );
  for (let presses = 0; presses < 3; presses += 1) await press();
  expect(ids).toEqual([ids[0], ids[0], expect.not.stringMatching(String(ids[0]))]);
});

test('an answer that the inbox has brought counts as sent, although the request for it failed', async () => {
  const attachment = {type: 'SURVEY', templateType: true, surveyButton: {id: 'b', title: 'Begin'}};
  const messenger = startWorkers(WORKERS, {
    [SEND]: (message: ChatMessage) => {
      messenger.dispatch('@chat/MESSAGE_RECEIVED', {conversationId: '1', chatMessage: store(message)});
      refuse();
    },
  });
  const postback = {attachment, messageId: 'survey', postbackId: 'b', postbackType: 'SURVEY_POST_BACK'};
  // A rejection would fail the test here, so getting past this line shows that the press was
  // settled as a success despite the lost reply.
  await new Promise((resolve, reject) => {
    messenger.dispatch(
      '@conversation/TEMPLATE_POSTBACK_SEND',
      {conversationId: '1', postback},
      {resolve, reject},
    );
  });
  expect(messenger.state().messageFeedback.submitFeedbackMeta).toEqual({});
});

test('a template stays answered when the server says so, although its answer to the user got lost', async () => {
  const attachment = {type: 'CARD', templateType: true, buttons: [{id: 'b', title: 'Yes'}]};
  const card = {id: 'card', creationTime: 1, messagePayload: {attachment}};
  const answered = {...card, messagePayload: {attachment: {...attachment, submitted: true}}};
  const messenger = startWorkers(WORKERS, {
    [SEND]: () => {
      messenger.dispatch('@chat/MESSAGE_UPDATED', {conversationId: '1', chatMessage: answered});
      refuse();
    },
  });
  messenger.dispatch('@chat/MESSAGE_RECEIVED', {conversationId: '1', chatMessage: card});
  const postback = {attachment, messageId: 'card', postbackId: 'b', postbackType: 'TEXT_POST_BACK'};
  messenger.dispatch('@conversation/TEMPLATE_POSTBACK_SEND', {conversationId: '1', postback});
  await until(() => expect(messenger.failedIds()).toHaveLength(1));
  // toBe asks for the server's own record: taking back the local mark must not undo an update in
  // which the server itself calls the card submitted. The answer still counts as failed.
  expect(messenger.messages()[0]).toBe(answered);
});

test('an answer lies over whatever the server sends of its template, and leaves it as the server has it when it fails', async () => {
  const attachment = {type: 'CARD', templateType: true, buttons: [{id: 'b', title: 'Yes'}]};
  const card = {id: 'card', creationTime: 1, messagePayload: {attachment}};
  // An update that the server sends while the answer is on its way; it brings a rating and says
  // nothing of `submitted`.
  const liked = {...card, messagePayload: {attachment, feedbackRating: 1}};
  let fail = () => {};
  const messenger = startWorkers(WORKERS, {
    [SEND]: () =>
      new Promise((_, reject) => {
        fail = () => reject(requestFailure(SEND, 503));
      }),
  });
  messenger.dispatch('@chat/MESSAGE_RECEIVED', {conversationId: '1', chatMessage: card});
  const postback = {attachment, messageId: 'card', postbackId: 'b', postbackType: 'TEXT_POST_BACK'};
  messenger.dispatch('@conversation/TEMPLATE_POSTBACK_SEND', {conversationId: '1', postback});
  messenger.dispatch('@chat/MESSAGE_UPDATED', {conversationId: '1', chatMessage: liked});
  // Both show together: the rating from the server's new record and the mark of the answer that is
  // still pending.
  expect(messenger.messages()[0].messagePayload).toMatchObject({
    feedbackRating: 1,
    attachment: {submitted: true},
  });
  // `fail` does nothing until the send handler has put the real one in its place, so the request
  // has to be there first.
  await until(() => expect(messenger.requests).toHaveLength(1));
  fail();
  await until(() => expect(messenger.failedIds()).toHaveLength(1));
  // Not the card as it was when the button was pressed, but the later record with its rating;
  // going back to an older copy would lose what the server sent in between.
  expect(messenger.messages()[0]).toBe(liked);
});
