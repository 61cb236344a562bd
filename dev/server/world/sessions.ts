import {createHmac, randomBytes, timingSafeEqual} from 'node:crypto';
import {HttpError} from '../http/exchange';
import type {Account} from './accounts';
import type {World} from './world';

/** One device's stay with one user. It may hold several tokens, since tokens are renewed while it lasts. */
export interface Session {
  appId: string;
  account: Account;
  expiresAt: number;
  newestToken: string;
  renewAt: number;
  /** A session that the user has cleared lets nobody in any more. */
  ended: boolean;
}

const SESSION_LIFETIME = 12 * 60 * 60 * 1000;
const TOKEN_RENEWAL = 60 * 1000;

/** The signature that the brand's own server makes for a user who has signed in there. */
export function signUserId(world: World, userId: string): string {
  return createHmac('sha256', world.secret).update(userId).digest('hex');
}

export function isSignedBy(world: World, userId: string, signature: string): boolean {
  const expected = Buffer.from(signUserId(world, userId));
  const given = Buffer.from(signature);
  return expected.length === given.length && timingSafeEqual(expected, given);
}

export function openSession(world: World, appId: string, account: Account): Session {
  const session: Session = {
    appId,
    account,
    expiresAt: Date.now() + SESSION_LIFETIME,
    newestToken: '',
    renewAt: 0,
    ended: false,
  };
  renewToken(world, session);
  return session;
}

/** A new token for the session. The earlier ones stay good: other requests are still on their way with them. */
export function renewToken(world: World, session: Session): string {
  session.newestToken = randomBytes(24).toString('base64url');
  session.renewAt = Date.now() + TOKEN_RENEWAL;
  world.sessions.set(session.newestToken, session);
  return session.newestToken;
}

export function findSession(world: World, token: string | undefined): Session | undefined {
  const session = token ? world.sessions.get(token) : undefined;
  return session && !session.ended && session.expiresAt > Date.now() ? session : undefined;
}

export function requireSession(world: World, headers: Record<string, string>): Session {
  const session = findSession(world, headers['x-chat-token']);
  if (!session) throw new HttpError(401, 'There is no session with this token');
  if (headers['x-chat-appid'] !== session.appId) {
    throw new HttpError(401, 'The token belongs to another application');
  }
  return session;
}

/** Seconds until a signed-in user has to sign in again; a visitor has nothing that could run out. */
export function secondsLeft(session: Session): number {
  return session.account.signedIn ? Math.max(0, Math.round((session.expiresAt - Date.now()) / 1000)) : 0;
}
