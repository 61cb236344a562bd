import type {EventTypeOf} from '../../core/events/eventPayloads';
import {EVENT_GROUPS, EVENT_TYPES, reportToHost} from '../../core/events/externalEvents';
import {LOG_GROUPS, Logger} from '../../core/logger/logger';
import {parseJSON} from '../../core/utils/json';
import {dropNulls} from '../../core/utils/objects';
import type {PusherEvent} from '../events/pusherEvent';
import {getRTDClient} from './rtdClient';

export interface InboxFailure {
  shouldInitPoller: boolean;
}

/** Gets a server event, or nothing but the news that the inbox cannot be relied on. */
export type InboxListener = (event: PusherEvent | undefined, failure?: InboxFailure) => void;

const tellHost = (type: EventTypeOf<'MQTT_CLIENT'>) => reportToHost(EVENT_GROUPS.MQTT_CLIENT, type);

function report(title: string, type: EventTypeOf<'MQTT_CLIENT'>): void {
  Logger.info(LOG_GROUPS.MQTT_CLIENT, title);
  tellHost(type);
}

/** Connects the client of the running session and listens to its inbox. The result closes that same client, whichever is current by then. */
export function subscribeToRTDClient(listener: InboxListener): () => Promise<void> {
  const client = getRTDClient();

  const fail = (title: string, error?: unknown) => {
    Logger.error(LOG_GROUPS.MQTT_CLIENT, title, error);
    listener(undefined, {shouldInitPoller: true});
  };

  const close = async () => {
    try {
      await client?.disconnect();
      report('Disconnected', EVENT_TYPES.MQTT_CLIENT_DISCONNECTED);
    } catch (error) {
      Logger.error(LOG_GROUPS.MQTT_CLIENT, 'Disconnection Error', error);
    }
  };

  try {
    if (!client) throw new Error('There is no session to connect');
    client.connect().catch(error => fail('Connection Error', error));
    let hasConnected = false;
    client.on('connect', () => {
      // Later ones are reconnects, and told as such. The first may come after attempts that have failed.
      if (!hasConnected) report('Connected', EVENT_TYPES.MQTT_CLIENT_CONNECTED);
      hasConnected = true;
    });
    client.on('error', () => {
      tellHost(EVENT_TYPES.MQTT_CLIENT_ERROR);
      fail('Error');
    });
    client.on('offline', () => report('Offline', EVENT_TYPES.MQTT_CLIENT_OFFLINE));
    client.on('reconnect', () => report('Reconnect', EVENT_TYPES.MQTT_CLIENT_RECONNECT));
    client.on('close', () => report('Closed', EVENT_TYPES.MQTT_CLIENT_CLOSED));
    client.subscribe().catch(error => fail('Subscribe Error', error));
    client.on('message', (_topic, payload) => {
      const event = parse(payload.toString());
      if (event) listener(event);
    });
  } catch (error) {
    console.error(error);
    close();
  }
  return close;
}

function parse(text: string): PusherEvent | undefined {
  try {
    return dropNulls(parseJSON(text) as PusherEvent);
  } catch (error) {
    console.error('A message of the inbox is not JSON', error);
    return undefined;
  }
}
