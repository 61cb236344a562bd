/*
 * Binds the handshake of one session to an `MqttClient`: address, credentials and two topics come
 * from it, one topic to listen to and one to publish on. Handlers and the subscription may be set
 * up before or after `connect`, since the client below holds them until there is a connection. The
 * client made last is shared through `current`, which is undefined until the first
 * `initRTDClient`.
 */
import type {HandshakeDetailsRecord, LooseRecord} from '../../core/records';
import type {ApplicationConfigRecord} from '../../core/types';
import {generateUuidV4} from '../../core/utils/uuid';
import {MqttClient, type MqttEvents} from './mqttClient';

type SubscribeOptions = {qos: 0 | 1 | 2};

/** The connection of one chat session to the server's inbox of its user. */
export class RTDClient {
  private readonly userName: string;
  private readonly clientId: string;
  private readonly inboxServerUrl: string;
  private readonly userInbox: string;
  private readonly fanPublishTopic: string;
  private readonly client = new MqttClient();

  constructor(handshakeDetails: HandshakeDetailsRecord, applicationConfig: ApplicationConfigRecord) {
    const {
      chatSessionToken = '',
      inboxServerUrl = '',
      userInbox = '',
      fanPublishTopic = '',
    } = handshakeDetails;
    this.userName = chatSessionToken;
    this.inboxServerUrl = inboxServerUrl;
    this.userInbox = userInbox;
    this.fanPublishTopic = fanPublishTopic;
    // Time and random characters keep two clients of one user apart: a broker drops the older
    // connection when an id is used twice. A missing user leaves an empty place between two
    // underscores.
    this.clientId = [
      applicationConfig.partnerId,
      applicationConfig.id,
      handshakeDetails.chatUser?.userId,
      Date.now(),
      generateUuidV4().slice(2, 10),
    ].join('_');
  }

  connect(): Promise<void> {
    // Reconnects use the same `clientId`, so with `clean: false` the broker can keep the
    // subscription and undelivered messages meanwhile. `connectTimeout` is in milliseconds,
    // `keepalive` in seconds.
    return this.client.connect(this.inboxServerUrl, {
      username: this.userName,
      password: this.userName,
      clientId: this.clientId,
      clean: false,
      connectTimeout: 10000,
      keepalive: 20,
    });
  }

  reconnectNow(): void {
    this.client.reconnectNow();
  }

  disconnect(): Promise<void> {
    return this.client.disconnect();
  }

  subscribe(options: SubscribeOptions = {qos: 1}): Promise<void> {
    return this.client.subscribe({[this.userInbox]: options});
  }

  unsubscribe(): void {
    this.client.unsubscribe(this.userInbox);
  }

  on<Name extends keyof MqttEvents>(event: Name, handler: MqttEvents[Name]): void {
    this.client.on(event, handler);
  }

  /**
   * Does nothing before `connect`: unlike a subscription, a message does not wait for the
   * connection.
   */
  publish(message: LooseRecord): void {
    this.client.publish(this.fanPublishTopic, message);
  }
}

let current: RTDClient | undefined;

/** Each boot makes the client of its session. The one before is left as it is. */
export function initRTDClient(
  handshakeDetails: HandshakeDetailsRecord,
  applicationConfig: ApplicationConfigRecord,
): RTDClient {
  current = new RTDClient(handshakeDetails, applicationConfig);
  return current;
}

export const getRTDClient = (): RTDClient | undefined => current;
