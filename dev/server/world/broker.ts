/*
 * Speaks MQTT over WebSockets that the http server hands over. acceptSocket makes a stream of each
 * upgraded connection for Aedes, authenticate ties the client to its session, and later
 * subscriptions and publications are judged by that session. The world is asked for at each use,
 * because a reset replaces it.
 */
import type {IncomingMessage} from 'node:http';
import type {Duplex} from 'node:stream';
import {Aedes, type AuthenticateError, type Client} from 'aedes';
import {createWebSocketStream, WebSocketServer} from 'ws';
import {clientIdPrefix} from '../brand/application';
import {inboxTopic, publishTopic} from './inbox';
import {findSession, type Session} from './sessions';
import type {World} from './world';

export const BROKER_PATH = '/mqtt';
const BAD_USERNAME_OR_PASSWORD = 4;

export interface Broker {
  acceptSocket: (request: IncomingMessage, socket: Duplex, head: Buffer) => void;
  publish: (topic: string, message: unknown) => void;
  /** A stopped broker drops its clients and takes no new ones; what is published meanwhile is lost to it. */
  setRunning: (running: boolean) => void;
  close: () => Promise<void>;
}

/** Each client may listen to its own user's inbox and write to its own user's topic, and nothing else. */
export async function createBroker(currentWorld: () => World): Promise<Broker> {
  // Filled only on a successful login, so a client without an entry may do nothing. Entries vanish
  // with their clients.
  const sessions = new WeakMap<Client, Session>();
  const sockets = new WebSocketServer({noServer: true, handleProtocols: () => 'mqtt'});
  let running = true;

  const broker = await Aedes.createBroker({
    authenticate(client, username, password, done) {
      const session = findSession(currentWorld(), username);
      // The token stands in both fields, and the client id must begin with the prefix of that
      // session's app and user.
      const isAllowed =
        session !== undefined &&
        password?.toString() === username &&
        client.id.startsWith(clientIdPrefix(session.appId, session.account.user.userId));
      if (isAllowed) {
        sessions.set(client, session);
        done(null, true);
      } else {
        const refusal = new Error('Token or client id refused') as AuthenticateError;
        refusal.returnCode = BAD_USERNAME_OR_PASSWORD;
        done(refusal, false);
      }
    },
    authorizeSubscribe(client, subscription, done) {
      const userId = sessions.get(client)?.account.user.userId;
      // Null refuses this topic alone and keeps the connection. The comparison is exact, so
      // wildcards are refused too.
      done(null, userId && subscription.topic === inboxTopic(userId) ? subscription : null);
    },
    authorizePublish(client, packet, done) {
      const userId = client && sessions.get(client)?.account.user.userId;
      if (!userId || packet.topic !== publishTopic(userId)) {
        done(new Error('This client may not publish there'));
        return;
      }
      // Kept among the HTTP requests, so that both can be read in one list.
      currentWorld().requests.push({
        method: 'PUBLISH',
        path: packet.topic,
        query: {},
        headers: {},
        body: readPayload(packet.payload),
        time: Date.now(),
      });
      done();
    },
  });
  // Clients that are refused or vanish are everyday life for a broker.
  broker.on('clientError', () => {});
  broker.on('connectionError', () => {});

  return {
    acceptSocket(request, socket, head) {
      if (!running) {
        socket.destroy();
        return;
      }
      sockets.handleUpgrade(request, socket, head, client => {
        const stream = createWebSocketStream(client, {writev: writeTogether});
        // An error event without a listener would end the process.
        stream.on('error', () => {});
        broker.handle(stream, request);
      });
    },
    publish(topic, message) {
      if (!running) return;
      broker.publish(
        {cmd: 'publish', topic, payload: JSON.stringify(message), qos: 1, retain: false, dup: false},
        () => {},
      );
    },
    setRunning(next) {
      running = next;
      // Set before the clients are dropped, so those that come back at once are turned away.
      if (!running) for (const client of sockets.clients) client.terminate();
    },
    async close() {
      // Terminated without a closing handshake, so a silent client cannot hold up the close.
      for (const client of sockets.clients) client.terminate();
      await new Promise<void>(resolve => broker.close(resolve));
      sockets.close();
    },
  };
}

/** A packet is written in pieces, and sent whole. */
function writeTogether(
  this: Duplex,
  pieces: {chunk: Buffer}[],
  callback: (error?: Error | null) => void,
): void {
  // Calls the stream's own single write, which sends one WebSocket message for all the pieces.
  this._write(Buffer.concat(pieces.map(({chunk}) => chunk)), 'binary', callback);
}

function readPayload(payload: string | Buffer): unknown {
  const text = payload.toString();
  try {
    // A payload that is not JSON is recorded as plain text.
    return JSON.parse(text);
  } catch {
    return text;
  }
}
