/*
 * Runs devices against a development server and checks that those of one user end up with the same
 * conversations and messages, whatever happens to the line, the broker or the session. The hooks
 * give each test a new server, and `start` enters each device in `running` so that it is stopped
 * afterwards. The tests act through `write`, `dispatch` or the api, disturb the server with
 * `tellServer`, and wait on state with `until`. Fixed pauses are used just where a test must show
 * that nothing more happens.
 */
import {afterEach, beforeEach, expect, test} from 'vitest';
import {type RunningServer, startServer} from '../../dev/server/server';
import {type Device, type DeviceOptions, startDevice, tellServer} from '../../tests/node/device';
import {startLine} from '../../tests/node/line';
import {bindActionToPromise} from '../state/bindActionToPromise';
import {NEW_CONVERSATION_ID} from '../state/messages/reservedIds';
import {conversationActions} from './conversations/actionCreators';

/** All tests at once leave little of the machine to each. */
const BUSY_MACHINE = 120_000;

let server: RunningServer;
/**
 * Whatever has a `stop` fits in here, so a line can be closed along with the devices.
 */
const running: {stop(): Promise<unknown>}[] = [];

beforeEach(async () => {
  server = await startServer();
});
afterEach(async () => {
  // `splice(0)` empties the list while handing it over, so the next test begins with none. The
  // devices stop before the server closes, as they would otherwise go on calling a server that is
  // gone.
  await Promise.all(running.splice(0).map(device => device.stop()));
  await server.close();
});

async function start(options: DeviceOptions): Promise<Device> {
  const device = await startDevice(server, options);
  running.push(device);
  return device;
}

/** Waits until both devices show the same messages, with these among them and nothing twice. */
async function expectSame(one: Device, other: Device, id: string, ...texts: string[]): Promise<void> {
  const hasAll = (device: Device) => texts.every(text => device.texts(id).includes(text));
  const isSame = () => JSON.stringify(one.texts(id)) === JSON.stringify(other.texts(id));
  // Equal lists alone would pass at once while both devices still lack the new texts, so the texts
  // are awaited too.
  await one.until(() => hasAll(one) && hasAll(other) && isSame());
  // Ids are counted, not texts, because two messages may rightly say the same. A repeated id makes
  // the set smaller than the list.
  const ids = one.messages(id).map(message => message.id);
  expect(new Set(ids).size).toBe(ids.length);
}

test(
  'a device that was offline catches up, and what it could not send is sent again',
  async () => {
    const home = await start({userId: 'ada'});
    const line = await startLine(server.url);
    // `home` has started already, so the new addresses are there for `travelling`, and cutting the
    // line leaves `home` connected. `replace` changes the first `http` alone, which would also
    // turn `https` into `wss`.
    await tellServer(server, 'config', {
      application: {chatUrl: line.url},
      handshake: {inboxServerUrl: `${line.url.replace('http', 'ws')}/mqtt`},
    });
    const travelling = await start({userId: 'ada', url: line.url});
    running.push({stop: line.close});
    const [id] = home.conversationIds();
    await Promise.all([home.open(id), travelling.open(id)]);

    line.cut();
    travelling.write('from the tunnel', id);
    home.write('from home', id);
    await tellServer(server, 'say', {
      userId: 'C_ada',
      conversationId: id,
      text: 'from the workshop',
      as: 'agent',
    });
    await travelling.until(() => travelling.state().chat.connectionStatus === 'DISCONNECTED');
    // Looked up by text at each call, since the device chooses the id. Until the message is found,
    // the empty string keeps the check below from passing.
    const failed = () =>
      travelling.messages(id).find(({messagePayload}) => messagePayload?.text === 'from the tunnel');
    await travelling.until(() =>
      travelling
        .state()
        .chatConversations.conversationParts[id].messages.failedItemIds.includes(failed()?.id ?? ''),
    );
    // Shows that the message really did not get through, so that its arrival at the end can only
    // come from sending it again.
    expect(home.texts(id)).not.toContain('from the tunnel');

    line.mend();
    // The missed message is awaited before anything is sent again, which proves the catching up
    // apart from the resending.
    await travelling.until(() => travelling.texts(id).includes('from the workshop'));
    travelling.dispatch(conversationActions.reSendMessage(id, failed() ?? {}));
    await expectSame(home, travelling, id, 'from home', 'from the workshop', 'from the tunnel');
  },
  BUSY_MACHINE,
);

test(
  'while the broker is down the poll brings the messages, and nothing comes twice when it is back',
  async () => {
    const [phone, tablet] = [await start({userId: 'bea'}), await start({userId: 'bea'})];
    const [id] = phone.conversationIds();
    await Promise.all([phone.open(id), tablet.open(id)]);
    await phone.until(() => phone.events.includes('MQTT_CLIENT_CONNECTED'));

    await tellServer(server, 'broker', {up: false});
    // This device starts without a broker and has never been connected. That is why it waits for
    // `MQTT_CLIENT_CONNECTED` below, while the phone waits for a reconnect.
    const watch = await start({userId: 'bea'});
    tablet.write('without a broker', id);
    await expectSame(phone, tablet, id, 'without a broker');

    await tellServer(server, 'broker', {up: true});
    await phone.until(() => phone.events.includes('MQTT_CLIENT_RECONNECT'));
    await watch.until(() => watch.events.includes('MQTT_CLIENT_CONNECTED'));
    tablet.write('with a new one', id);
    // The first text is asked for again: had the broker delivered it once more after the poll, its
    // id would now be there twice.
    await expectSame(phone, tablet, id, 'without a broker', 'with a new one');
  },
  BUSY_MACHINE,
);

test(
  'a conversation that begins on one device is listed on the other',
  async () => {
    const [phone, tablet] = [await start({userId: 'dov'}), await start({userId: 'dov'})];
    const begin = bindActionToPromise(conversationActions.initConversation, tablet.dispatch);
    // The reserved id goes in, and the promise gives the id under which the conversation is known
    // from then on.
    const id = (await begin(NEW_CONVERSATION_ID)) as string;
    tablet.write('Is anybody there?', id);
    const openCount = ({state}: Device) => state().chatConversations.conversations.totalOpenConversations;
    // The count of open conversations is a field of its own beside the list, so both have to
    // arrive.
    await phone.until(() => phone.conversationIds().includes(id) && openCount(phone) === openCount(tablet));
  },
  BUSY_MACHINE,
);

test(
  'what is closed or deleted on one device is so on the other, also when only the list tells it',
  async () => {
    const [phone, tablet] = [await start({userId: 'eli'}), await start({userId: 'eli'})];
    // Needs a user who has at least three conversations from the start.
    const [closed, deleted, unheard] = phone.conversationIds();
    const conversation = (id: string) => phone.state().chatConversations.conversations.byId[id];
    const remove = (conversationId: string) => conversationActions.deleteConversations({conversationId})();
    tablet.dispatch(conversationActions.closeConversations({conversationId: closed})());
    tablet.dispatch(remove(deleted));
    await phone.until(() => Boolean(conversation(closed).closed && conversation(deleted).deleted));

    await tellServer(server, 'broker', {up: false});
    // With the broker down and the polls refused, neither can bring the phone the news. The list
    // is the one way left.
    await tellServer(server, 'respond', {
      path: '/livechat/event/fetch-notifications',
      status: 503,
      times: 1000,
    });
    tablet.dispatch(remove(unheard));
    await tablet.until(() => !tablet.conversationIds().includes(unheard));
    // Had the news come by another way, this would fail before the list is fetched.
    expect(phone.conversationIds()).toContain(unheard);
    phone.dispatch(conversationActions.fetchAllConversations());
    await phone.until(() => !phone.conversationIds().includes(unheard));
    await tellServer(server, 'broker', {up: true});
  },
  BUSY_MACHINE,
);

test(
  'a restart resumes the session, and a logout leaves nothing of it',
  async () => {
    // Both starts share this map, so the second device finds what the first one stored.
    const storage = new Map<string, string>();
    const before = await start({storage});
    const visitor = before.userId();
    // Awaited, so that the first device no longer writes to the map when the second reads it.
    await before.stop();
    const phone = await start({storage});
    expect(phone.userId()).toBe(visitor);

    phone.api.updateUser({id: 'cem', hash: server.signatureOf('cem')});
    await phone.until(() => phone.userId() === 'C_cem' && phone.conversationIds().length > 0);
    const [id] = phone.conversationIds();

    // Answers to the old user that come after the logout.
    await tellServer(server, 'respond', {path: '/livechat/conversation/fetch', delay: 400, times: 2});
    phone.dispatch(conversationActions.fetchAllConversations());
    phone.dispatch(conversationActions.fetchConversation(id)());
    phone.api.cleanUp();
    await phone.until(() => phone.events.includes('ANONYMOUS_SESSION_CREATION_SUCCESS'));
    // Longer than the 400 ms for which the answers are held back, so a late one would have left
    // its trace by now.
    await new Promise(resolve => setTimeout(resolve, 500));

    const {conversations, conversationParts} = phone.state().chatConversations;
    expect(Object.keys(conversations.byId)).toEqual([NEW_CONVERSATION_ID]);
    expect(Object.keys(conversationParts)).toEqual([NEW_CONVERSATION_ID]);
    expect(phone.texts(NEW_CONVERSATION_ID)).not.toEqual([]);

    // One poller runs, not one for each session so far.
    const countPolls = async () => {
      const requests: {path: string}[] = await (await fetch(`${server.url}/dev/requests`)).json();
      return requests.filter(({path}) => path === '/livechat/event/fetch-notifications').length;
    };
    const polls = await countPolls();
    await new Promise(resolve => setTimeout(resolve, 1000));
    // The difference is taken because the server's list still holds the polls of the earlier
    // sessions.
    expect((await countPolls()) - polls).toBeLessThanOrEqual(5);
  },
  BUSY_MACHINE,
);
