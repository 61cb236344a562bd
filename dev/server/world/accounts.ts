import type {ChatUser, LooseRecord} from '../../../src/core/records';
import {seedConversations} from '../brand/history';
import type {Conversation} from './conversations';
import {nextId} from './ids';
import type {StoredEvent} from './inbox';
import type {World} from './world';

/** All that belongs to one chat user. Nobody else's requests ever reach it. */
export interface Account {
  user: ChatUser & {userId: string};
  signedIn: boolean;
  conversations: Map<string, Conversation>;
  events: StoredEvent[];
  /** The devices that get push notifications, by their push token. */
  pushDevices: Map<string, LooseRecord>;
  /** Who the visitor turned out to be. What is still said to them arrives there. */
  signedInAs?: Account;
}

const SIGNED_IN_PREFIX = 'C_';

/** The account of a user whom the brand has signed in. They have been here before. */
export function signedInAccount(world: World, hostUserId: string): Account {
  const userId = SIGNED_IN_PREFIX + hostUserId;
  const known = world.accounts.get(userId);
  if (known) return known;

  const account = addAccount(world, {userId, loginMethod: {type: 'PRE_AUTH'}}, true);
  for (const conversation of seedConversations(world.origin, userId)) {
    account.conversations.set(conversation.id, conversation);
  }
  return account;
}

/** Somebody who has just opened the app: nothing is known of them yet. */
export function visitorAccount(world: World): Account {
  return addAccount(world, {userId: `A_${nextId()}`}, false);
}

function addAccount(world: World, user: Account['user'], signedIn: boolean): Account {
  const account: Account = {
    user,
    signedIn,
    conversations: new Map(),
    events: [],
    pushDevices: new Map(),
  };
  world.accounts.set(user.userId, account);
  return account;
}

/** By chat user id, or by the id that the brand itself knows the user under. */
export function findAccount(world: World, userId: string): Account | undefined {
  return world.accounts.get(userId) ?? world.accounts.get(SIGNED_IN_PREFIX + userId);
}

/** What a visitor wrote before signing in goes with them. */
export function takeOver(account: Account, visitor: Account): void {
  const {userId} = account.user;
  for (const conversation of visitor.conversations.values()) {
    conversation.participants = conversation.participants.map(id =>
      id === visitor.user.userId ? userId : id,
    );
    for (const message of conversation.messages) {
      if (message.sender === visitor.user.userId) message.sender = userId;
    }
    account.conversations.set(conversation.id, conversation);
  }
  visitor.conversations.clear();
  visitor.signedInAs = account;
}
