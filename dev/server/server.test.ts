/*
 * Starts one server for all tests and speaks to it over HTTP and MQTT as a client would. Tests
 * that need a user call enter, which shakes hands and gives back a client bound to its token; new
 * visitors keep the tests apart although they share one world. Prepared answers, configuration and
 * the broker's state are shared as well, so a test that changes them uses them up or restores them
 * before it ends. The tests therefore have to run one after another.
 */
import {setTimeout as wait} from 'node:timers/promises';
import {connectAsync} from 'mqtt';
import {afterAll, beforeAll, describe, expect, test} from 'vitest';
import type {LooseRecord} from '../../src/core/records';
import {dropNulls} from '../../src/core/utils/objects';
import {ATTACHMENT_TYPES, getAttachmentKind} from '../../src/state/messages/attachmentKinds';
import {type RunningServer, startServer} from './server';

let server: RunningServer;
beforeAll(async () => {
  server = await startServer();
});
afterAll(() => server.close());

interface Answer {
  status: number;
  headers: Headers;
  // biome-ignore lint/suspicious/noExplicitAny: the tests read whatever the server has sent
  body: any;
}

/**
 * An error status is returned and not thrown, so that tests can check refusals. A cut connection
 * rejects, because fetch does.
 */
async function request(method: string, path: string, body?: unknown, headers = {}): Promise<Answer> {
  const response = await fetch(server.url + path, {
    method,
    body: body === undefined ? undefined : JSON.stringify(body),
    headers: {'content-type': 'application/json', ...headers},
  });
  const text = await response.text();
  // An empty answer stays an empty string, since JSON.parse would throw on it. Tests see the body
  // after dropNulls, not as it was sent.
  return {status: response.status, headers: response.headers, body: text && dropNulls(JSON.parse(text))};
}

/**
 * These two send no token, so a signed route answers them with 401.
 */
const get = (path: string) => request('GET', path);
const post = (path: string, body?: unknown) => request('POST', path, body);
const shakeHands = (fields: LooseRecord = {}) =>
  post('/livechat/handshake/appHandshake', {appId: server.appId, ...fields});
/**
 * To be spread into a handshake. The signature belongs to this user id, so a chatUser that is set
 * after the spread no longer fits it.
 */
const signedUser = (userId: string) => ({
  chatUser: {userId},
  chatUserSignature: server.signatureOf(userId),
});

/** A client that speaks with its token. */
async function enter(fields: LooseRecord = {}) {
  // A refused handshake has no chatUser in its body, so enter throws on the lines below instead of
  // giving back a useless client.
  const {body: details} = await shakeHands(fields);
  const headers = {'x-chat-token': details.chatSessionToken, 'x-chat-appid': server.appId};
  const userId: string = details.chatUser.userId;
  const client = {
    details,
    userId,
    get: (path: string) => request('GET', path, undefined, headers),
    post: (path: string, body?: unknown) => request('POST', path, body, headers),
    // Goes through client and not through this, so it still works when a test takes it out of the
    // object.
    begin: async () => (await client.post('/livechat/conversation/new', {})).body.id as string,
    // The extra fields come last and replace whole fields: a messagePayload given there takes the
    // place of the text.
    send: (conversationId: string, text: string, more: LooseRecord = {}) =>
      client.post('/livechat/conversation/send', {
        conversationId,
        sender: userId,
        messagePayload: {text},
        ...more,
      }),
    // The broker wants the token as both user name and password, and a client id that begins with
    // the user's own prefix. The random end lets one user connect several devices, because a
    // broker drops the older of two clients with the same id. Without reconnecting, a refused or
    // dropped client stays away.
    connect: (options: LooseRecord = {}) =>
      connectAsync(details.inboxServerUrl, {
        username: details.chatSessionToken,
        password: details.chatSessionToken,
        clientId: `1042_${server.appId}_${userId}_${Math.random()}`,
        reconnectPeriod: 0,
        ...options,
      }),
  };
  return client;
}

describe('who is let in', () => {
  test('nobody is signed in without a signature, or with that of somebody else', async () => {
    expect((await shakeHands({chatUser: {userId: '7'}})).status).toBe(401);
    // The later chatUser wins over the spread one, so user 7 comes with the signature of user 8.
    expect((await shakeHands({...signedUser('8'), chatUser: {userId: '7'}})).status).toBe(401);
  });

  test('a token resumes its own session, and none once that has been cleared', async () => {
    const ida = await enter(signedUser('ida'));
    const again = await enter({chatSessionToken: ida.details.chatSessionToken});
    // The server puts C_ before the id of a user whom the brand has signed in.
    expect(again.userId).toBe('C_ida');

    await ida.post('/livechat/event/close-session');
    expect((await ida.get('/livechat/conversation/getChatUser')).status).toBe(401);
    // The cleared token is no error in a handshake, or enter would throw: it just leads to another
    // user.
    expect((await enter({chatSessionToken: ida.details.chatSessionToken})).userId).not.toBe('C_ida');
  });

  test('what a visitor wrote goes with them when they sign in, what a signed-in user wrote does not', async () => {
    const visitor = await enter();
    const conversationId = await visitor.begin();
    const secondaryChatToken = visitor.details.chatSessionToken;
    // The visitor's token goes along as the secondary one, which tells the server whose
    // conversations move to the signed-in account.
    const max = await enter({...signedUser('max'), secondaryChatToken});
    expect((await max.get(`/livechat/conversation/fetch/${conversationId}`)).status).toBe(200);

    // Here the secondary token belongs to a signed-in user, whose conversations must stay where
    // they are.
    const theft = await shakeHands({...signedUser('eve'), secondaryChatToken: max.details.chatSessionToken});
    expect(theft.status).toBe(400);
  });

  test('a conversation is open to its own user alone, in their own name', async () => {
    const [ann, bea] = [await enter(), await enter()];
    const conversationId = await ann.begin();
    const messages = `/livechat/conversation/fetchMessages?conversationId=${conversationId}`;
    expect((await ann.get(messages)).status).toBe(200);
    // The refusals differ by the check that fails: 404 for a conversation of another account, 401
    // without a session, and 403 for a foreign sender in one's own conversation.
    expect((await bea.get(messages)).status).toBe(404);
    expect((await get(messages)).status).toBe(401);
    expect((await bea.send(conversationId, 'Hi')).status).toBe(404);
    expect((await ann.send(conversationId, 'Hi', {sender: bea.userId})).status).toBe(403);
  });
});

describe('the broker', () => {
  test('refuses a wrong token and the name of another user’s client', async () => {
    const [ann, bea] = [await enter(), await enter()];
    // The user name is still a valid token here; the password alone differs from it.
    await expect(ann.connect({password: 'guess'})).rejects.toThrow();
    // Ann's token is right, but the client id carries Bea's user id.
    await expect(ann.connect({clientId: `1042_${server.appId}_${bea.userId}_1`})).rejects.toThrow();
  });

  test('brings a user’s events to each of their devices, and to nobody else', async () => {
    const [ann, bea] = [await enter(), await enter()];
    const conversationId = await ann.begin();
    const [phone, tablet, stranger] = [await ann.connect(), await ann.connect(), await bea.connect()];
    const heard: unknown[] = [];
    for (const device of [phone, tablet]) {
      // The subscription has to stand before the message is sent: the broker publishes without
      // retaining, so a device that comes later would not hear it.
      await device.subscribeAsync(ann.details.userInbox, {qos: 1});
      device.on('message', (_, payload) =>
        heard.push(JSON.parse(payload.toString()).payload.chatMessage?.text),
      );
    }
    // The broker compares the topic with the inbox of the client's own session.
    await expect(stranger.subscribeAsync(ann.details.userInbox)).rejects.toThrow();

    const {body: sent} = await ann.send(conversationId, 'Hello');
    // Delivery does not wait for the answer to the sending, hence the poll. One message reaches
    // two devices, and other events would be counted too.
    await expect.poll(() => heard.length).toBeGreaterThanOrEqual(2);
    // The same message can also be fetched over HTTP, for clients without a connection to the
    // broker.
    const {body: polled} = await ann.post('/livechat/event/fetch-notifications?cursor=A_0', {});
    expect(polled.results[0].payload.messageId).toBe(sent.id);
    // Forced, so that ending does not wait for open acknowledgements.
    await Promise.all([phone, tablet, stranger].map(client => client.endAsync(true)));
  });
});

test('paging back gives every message once, in its order', async () => {
  // A signed-in user starts with seeded conversations, which gives the test a long history to page
  // through.
  const user = await enter(signedUser('reader'));
  const {body: list} = await user.get('/livechat/conversation/fetch?fetchNumberOfOpenConversations=false');
  const path = `/livechat/conversation/fetchMessages?size=50&conversationId=${list.results[1].id}`;
  const times: number[] = [];
  let page = (await user.get(path)).body;
  for (;;) {
    // A page runs from old to new and each further page is older, so it goes in front as a whole.
    times.unshift(...page.results.map(({creationTime}: {creationTime: number}) => creationTime));
    if (!page.hasMore) break;
    // The first message is the oldest of its page, and the next page ends before it.
    const [{creationTime, id}] = page.results;
    page = (await user.get(`${path}&cursor=B_${creationTime}_${id}`)).body;
  }
  // With pages of 50, more than 200 messages take at least five pages, so the cursor is used
  // several times.
  expect(times.length).toBeGreaterThan(200);
  // The set would remove a message that came twice and the sort would move one out of place, so
  // the lists are equal only if neither happened.
  expect(times).toEqual([...new Set(times)].sort((one, other) => one - other));
});

test('a message that is sent again because its answer was lost is kept once', async () => {
  const user = await enter();
  const conversationId = await user.begin();
  const first = await user.send(conversationId, 'Hello', {clientMessageId: 'same'});
  const second = await user.send(conversationId, 'Hello', {clientMessageId: 'same'});
  // Equal bodies mean an equal message id: the second sending got the first message back.
  expect(second.body).toEqual(first.body);
});

test('every kind of message can be sent, and all that it points to exists', async () => {
  const user = await enter();
  const conversationId = await user.begin();
  const {body: groups} = await get('/dev/say');
  const sent = await Promise.all(
    (Object.values(groups) as string[][])
      .flat()
      .map(kind => post('/dev/say', {userId: user.userId, conversationId, kind})),
  );
  const {body: application} = await get(`/livechat/handshake/application/${server.appId}`);
  // Searching the text finds addresses at any depth, also inside HTML or markdown.
  const texts = JSON.stringify([sent.map(({body}) => body), application, user.details]);
  // An address ends at a quote, a backslash, an angle bracket or a closing parenthesis. The set
  // makes sure that each is fetched once.
  const addresses = new Set(texts.match(new RegExp(`${server.url}/[^"\\\\<)]+`, 'g')));
  // Only the exact address is taken out; a longer one that begins with it would still be fetched.
  addresses.delete(`${server.url}/vault/secure-data`);
  addresses.delete(`${server.url}/api/screen-sharing`);
  const answers = await Promise.all(
    [...addresses].map(async address => [address, (await fetch(address)).status]),
  );
  // Without this the check below would also pass if the pattern found nothing.
  expect(answers.length).toBeGreaterThan(10);
  // Some files are missing on purpose.
  const isMeant = (address: unknown) => !String(address).includes('/nothing-here.');
  // Comparing with an empty list makes a failure name the addresses and their statuses.
  expect(answers.filter(([address, status]) => status !== 200 && isMeant(address))).toEqual([]);
});

test('the bot answers, and shows that a form has been sent', async () => {
  const user = await enter();
  const conversationId = await user.begin();
  const {body: form} = await post('/dev/say', {userId: user.userId, kind: 'contact form'});
  // The messageId ties the answer to the form, so the server knows which message to mark.
  await user.send(conversationId, 'Ida', {
    messagePayload: {
      text: 'Ida',
      attachment: {
        type: 'CONTACT_DETAILS_POST_BACK',
        templateType: true,
        messageId: form.id,
        filledForm: {formId: 'contact-details', plainFieldValues: {FIRST_NAME: 'Ida'}},
      },
    },
  });
  const read = async () =>
    (await user.get(`/livechat/conversation/fetchMessages?conversationId=${conversationId}`)).body.results;
  // The bot answers after a while, so the messages are read again until its own is the last; the
  // default timeout of a poll is shorter.
  await expect.poll(async () => (await read()).at(-1).sender, {timeout: 3000}).toBe('P_-200');
  expect(
    (await read()).find(({id}: {id: string}) => id === form.id).messagePayload.attachment.submitted,
  ).toBe(true);
});

describe('what a test can ask for', () => {
  // A function, so that each call is a new request and meets whatever has been prepared since.
  const application = () => get(`/livechat/handshake/application/${server.appId}`);

  test('the next answer fails, then all is as before', async () => {
    // The path leaves out the app id that the request has at its end, and still matches.
    await post('/dev/respond', {path: '/livechat/handshake/application', status: 503, body: {why: 'tired'}});
    expect(await application()).toMatchObject({status: 503, body: {why: 'tired'}});
    expect((await application()).status).toBe(200);
  });

  test('an answer that is only delayed is the usual one, and a status of 0 cuts the connection', async () => {
    await post('/dev/respond', {path: '/livechat/handshake/application', delay: 150});
    const began = performance.now();
    expect((await application()).body.id).toBe(server.appId);
    // Ten milliseconds less than the delay, as timers and clocks do not round alike.
    expect(performance.now() - began).toBeGreaterThan(140);

    // No HTTP answer arrives at all, so fetch rejects instead of giving a status.
    await post('/dev/respond', {path: '/livechat/handshake/application', status: 0});
    await expect(application()).rejects.toThrow();
  });

  test('the configuration changes for the next boots, until the reset', async () => {
    await post('/dev/config', {
      application: {name: 'Other', otherConfigs: {settings: null}},
      handshake: {timeToAvailability: 5},
    });
    // The change is merged in: allScreens stays although otherConfigs was given without it.
    expect((await application()).body).toMatchObject({name: 'Other', otherConfigs: {allScreens: {}}});
    expect((await application()).body.otherConfigs.settings).toBeUndefined();
    expect((await shakeHands()).body.timeToAvailability).toBe(5);

    await post('/dev/reset');
    expect((await application()).body.name).toBe('Hazel & Reed');
    // The reset starts a new record and calls to dev routes are not recorded, which leaves the one
    // application request above.
    expect((await get('/dev/requests')).body).toHaveLength(1);
  });

  test('a stopped broker drops its clients and takes them again later', async () => {
    const user = await enter();
    const device = await user.connect();
    // Listens before the broker stops, or the close could be missed.
    const closed = new Promise(resolve => device.once('close', () => resolve('closed')));
    await post('/dev/broker', {up: false});
    expect(await closed).toBe('closed');
    // The wait resolves, so an attempt that never settles fails the expectation instead of hanging
    // the test.
    await expect(Promise.race([user.connect({connectTimeout: 300}), wait(1000)])).rejects.toThrow();
    // Later tests share this broker and need it running.
    await post('/dev/broker', {up: true});
    await (await user.connect()).endAsync(true);
  });
});

test('the agent can send whatever a conversation shows', async () => {
  const {userId, begin} = await enter();
  // The kinds below are sent without a conversation id, so the user must have a conversation
  // first.
  await begin();
  const sent = new Set<string>();
  const {body: kinds} = await get('/dev/say');
  for (const kind of Object.values(kinds).flat()) {
    const {body} = await post('/dev/say', {userId, kind});
    const {attachment, mediaAttachments = []} = body.messagePayload;
    for (const each of [attachment, ...mediaAttachments]) if (each) sent.add(each.type);
  }
  // These types are what a user sends back, such as CONTACT_DETAILS_POST_BACK, so the agent need
  // not send them.
  const isAnswer = (type: string) => type.endsWith('_POST_BACK');
  const shown = Object.keys(ATTACHMENT_TYPES).filter(
    type => getAttachmentKind(type)?.isShown && !isAnswer(type),
  );
  // What is left are the shown types that no kind has produced, by name.
  expect(shown.filter(type => !sent.has(type))).toEqual([]);
});
