import type {LooseRecord} from '../../../src/core/records';
import type {Account} from './accounts';
import {nextId} from './ids';
import type {World} from './world';

/** An event and its place in the stream of this user's events. */
export interface StoredEvent {
  place: string;
  event: LooseRecord;
}

const KEPT_EVENTS = 2000;
const EVENTS_IN_A_PAGE = 100;
const CURSOR_PREFIX = 'A_';

export const inboxTopic = (userId: string) => `inbox/${userId}`;
export const publishTopic = (userId: string) => `publish/${userId}`;

/** Tells a user's devices, over the broker and in the next poll, that something has happened. */
export function announce(
  world: World,
  account: Account,
  conversationId: string,
  sender: string,
  payload: LooseRecord & {type: string},
): void {
  deliver(world, account, {conversationId, sender, payload});
}

export function deliver(world: World, account: Account, fields: LooseRecord): void {
  const reader = account.signedInAs ?? account;
  world.publish(inboxTopic(reader.user.userId), keepForPoll(reader, fields));
}

/** For what the broker does not carry. */
export function keepForPoll(account: Account, fields: LooseRecord): LooseRecord {
  const place = nextId();
  const event = {id: place, creationTime: Date.now(), ...fields};
  account.events.push({place, event});
  if (account.events.length > KEPT_EVENTS) account.events.shift();
  return event;
}

/** The events after the cursor, and the cursor for the next poll. */
export function pageOfEvents(account: Account, cursor: string) {
  const after = cursor.slice(CURSOR_PREFIX.length);
  const page = account.events.filter(({place}) => place > after).slice(0, EVENTS_IN_A_PAGE);
  const last = page.at(-1);
  return {
    results: page.map(({event}) => event),
    afterCursor: last ? CURSOR_PREFIX + last.place : cursor,
  };
}
