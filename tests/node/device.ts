/*
 * Starts the messenger client in a test against a running server, with an in-memory map as the
 * device's storage. Modules are reset and mocked first, then imported, and the client takes off;
 * the device is handed out once its conversations are loaded. Its helpers read the client's store
 * or dispatch to it, and `until` waits for what arrives later. To act out a restart, stop one
 * device and start another with the same `storage`.
 */
import {vi} from 'vitest';
import type {RunningServer} from '../../dev/server/server';
import type {ChatMessage, ConversationId, LooseRecord, StoreAction} from '../../src/core/records';
import type {RootState} from '../../src/state/rootState';

export interface DeviceOptions {
  /** Signed in on this device; a visitor without. */
  userId?: string;
  /** What the device keeps over a restart of the app. */
  storage?: Map<string, string>;
  /** The way to the server, when it is not the direct one. */
  url?: string;
}

/** One phone with the messenger on it. Each has modules of its own, as if it were another process. */
export async function startDevice(
  server: RunningServer,
  {userId, storage = new Map(), url = server.url}: DeviceOptions = {},
) {
  // Must come before the imports below, or a second device would get the first one's client and
  // store.
  vi.resetModules();
  vi.doMock('../../src/platform/device/keyValueStore', () => ({
    keyValueStore: {
      // A missing key gives null, not the undefined of a Map.
      getItem: async (key: string) => storage.get(key) ?? null,
      setItem: async (key: string, value: string) => void storage.set(key, value),
      removeItem: async (key: string) => void storage.delete(key),
      getAllKeys: async () => [...storage.keys()],
    },
  }));
  // Fast enough to wait for.
  vi.doMock('../../src/sync/durations', async original => ({
    ...(await original<object>()),
    POLL_INTERVAL: 200,
  }));

  // These imports have to stay here: doMock reaches only what is imported after it, so imports at
  // the top of the module would get the real storage.
  const {QLRMessengerClient} = await import('../../src/app/client/api');
  const {MessengerClient} = await import('../../src/app/client/MessengerClient');
  const {getRTDClient} = await import('../../src/sync/realtime/rtdClient');
  const {conversationActions} = await import('../../src/sync/conversations/actionCreators');
  const {bindActionToPromise} = await import('../../src/state/bindActionToPromise');

  const client = MessengerClient.getInstance();
  const events: string[] = [];
  // Listens before takeOff, so that events from the very start are recorded, too.
  QLRMessengerClient.registerEventsListener((_group, type) => events.push(type));
  const user = userId && {id: userId, hash: server.signatureOf(userId)};
  QLRMessengerClient.takeOff({appId: server.appId, environmentUrl: url, locale: 'en', ...(user && {user})});

  const state = (): RootState => {
    // Reading without a store is an error, whereas `dispatch` then does nothing.
    if (!client.store) throw new Error('The messenger has not started');
    return client.store.getState();
  };
  const dispatch = (action: StoreAction): void => void client.store?.dispatch(action);
  // A conversation that the store doesn't hold counts as one without messages.
  const messages = (id: ConversationId): readonly ChatMessage[] =>
    state().chatConversations.conversationParts[id]?.messages.items ?? [];

  const device = {
    client,
    api: QLRMessengerClient,
    events,
    storage,
    state,
    dispatch,
    messages,
    texts: (id: ConversationId) => messages(id).map(({messagePayload}) => messagePayload?.text),
    conversationIds: () => state().chatConversations.conversations.ids,
    open: (id: ConversationId) => bindActionToPromise(conversationActions.fetchConversation, dispatch)(id),
    write: (text: string, conversationId: ConversationId) =>
      dispatch(conversationActions.sendText({text, conversationId, sender: state().usersMap.chatUserId})),
    userId: () => state().usersMap.chatUserId,
    async until(condition: () => unknown): Promise<void> {
      // The condition isn't called before the boot is complete, so it may read the state. It is
      // tried every 10 ms, and after 30 seconds the wait fails.
      await vi.waitUntil(() => client.isBootCompleted && condition(), {timeout: 30_000, interval: 10});
    },
    /** The app is gone: nothing of it runs any more. */
    async stop(): Promise<void> {
      // Empties the store and then closes this device's own realtime connection, if it has one.
      dispatch({type: 'CLEAR_STORE_NATIVE'});
      await getRTDClient()?.disconnect();
    },
  };
  await device.until(() => state().chatConversations.conversations.loaded);
  return device;
}

export type Device = Awaited<ReturnType<typeof startDevice>>;

/**
 * Posts to the server's development routes, for what a test makes happen from outside the device.
 * A failed answer throws with path, status and text, so the test shows the reason.
 */
export async function tellServer(server: RunningServer, path: string, body: LooseRecord): Promise<unknown> {
  const response = await fetch(`${server.url}/dev/${path}`, {
    method: 'POST',
    headers: {'content-type': 'application/json'},
    body: JSON.stringify(body),
  });
  if (!response.ok) throw new Error(`${path}: ${response.status} ${await response.text()}`);
  return response.text();
}
