import {type MqttClient as Connection, connect, type IClientOptions, type ISubscriptionMap} from 'mqtt';
import {paceReconnects} from './reconnects';

type Payload = {toString(): string};

export interface MqttEvents {
  connect: () => void;
  message: (topic: string, payload: Payload) => void;
  error: (error: Error) => void;
  offline: () => void;
  reconnect: () => void;
  close: () => void;
}

/**
 * The package has no client before it connects. Ours exists at once: handlers and subscriptions made before
 * `connect` wait for it.
 */
export class MqttClient {
  private connection?: Connection;
  private reconnects?: ReturnType<typeof paceReconnects>;
  private readonly waiting: ((connection: Connection) => void)[] = [];

  /** Settles with the first attempt; later ones go on in the background. */
  connect(url: string, options: IClientOptions): Promise<void> {
    const connection = connect(url, {
      ...options,
      // Tokens rotate: one refusal must not be the end of the inbox.
      reconnectOnConnackError: true,
      // Otherwise the first packet makes 65,536 buffers, which holds up a phone's start.
      writeCache: false,
    });
    this.connection = connection;
    this.reconnects = paceReconnects(connection);
    // Without a listener of its own, an emitter throws its errors.
    connection.on('error', () => {});
    for (const start of this.waiting.splice(0)) start(connection);

    return new Promise((resolve, reject) => {
      connection.once('connect', () => resolve());
      connection.once('error', reject);
      connection.once('close', () => reject(new Error('The connection was closed before it stood')));
    });
  }

  /** A connection that is lost does not wait for its next try. */
  reconnectNow(): void {
    this.reconnects?.tryNow();
  }

  async disconnect(): Promise<void> {
    this.waiting.length = 0;
    this.reconnects?.stop();
    await this.connection?.endAsync();
  }

  async subscribe(topics: ISubscriptionMap): Promise<void> {
    const connection = await this.whenStarted();
    await connection.subscribeAsync(topics);
  }

  unsubscribe(topic: string): void {
    this.connection?.unsubscribe(topic);
  }

  publish(topic: string, record: unknown): void {
    this.connection?.publish(topic, JSON.stringify(record));
  }

  on<Name extends keyof MqttEvents>(event: Name, handler: MqttEvents[Name]): void {
    const listen = (connection: Connection) => connection.on(event, handler as never);
    if (this.connection) listen(this.connection);
    else this.waiting.push(listen);
  }

  private whenStarted(): Promise<Connection> {
    return this.connection
      ? Promise.resolve(this.connection)
      : new Promise(resolve => this.waiting.push(resolve));
  }
}
