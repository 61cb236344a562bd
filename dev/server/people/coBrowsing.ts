import type {LooseRecord} from '../../../src/core/records';
import {templatePayload} from '../brand/templates/making';
import {badRequest, notFound} from '../http/exchange';
import type {Account} from '../world/accounts';
import {addMessage, requireConversation, type StoredMessage, updateMessage} from '../world/conversations';
import {announce} from '../world/inbox';
import type {World} from '../world/world';

type Status = 'OFFER_ACCEPTED' | 'STARTED' | 'ENDED' | 'FAILED';

/** One session, by the invitation that the user has followed. */
export interface CoBrowsing {
  world: World;
  account: Account;
  invitation: StoredMessage;
  /** What the conversation keeps of it. An agent's own screen leaves nothing. */
  record?: StoredMessage;
  /** With it the agent joins. */
  code?: string;
  status: Status;
}

const isOver = ({status}: CoBrowsing) => status === 'ENDED' || status === 'FAILED';

function moveOn(session: CoBrowsing, status: Status): void {
  const {world, account, record} = session;
  session.status = status;
  if (!record) return;
  const {currentState, previousStates} = record.messagePayload.attachment ?? {};
  updateMessage(world, account, record, {
    attachment: {
      currentState: {status: `COBROWSING_${status}`, createdTime: Date.now()},
      previousStates: [currentState, ...(previousStates as LooseRecord[])],
    },
  });
}

function tell({world, account, invitation}: CoBrowsing, status: 'LIVE' | 'COMPLETED'): void {
  announce(world, account, invitation.conversationId, invitation.sender, {type: 'CO_BROWSE_STATUS', status});
}

function begin(session: CoBrowsing): CoBrowsing {
  session.world.coBrowsings.set(session.invitation.id, session);
  return session;
}

/** The user has said yes: the conversation keeps a record of all that follows. */
export function acceptInvitation(world: World, account: Account, invitation: StoredMessage): void {
  const record = addMessage(world, account, requireConversation(account, invitation.conversationId), {
    sender: invitation.sender,
    messagePayload: templatePayload('CO_BROWSE', {
      currentState: {status: 'COBROWSING_OFFER_ACCEPTED', createdTime: Date.now()},
      previousStates: [],
    }),
  });
  begin({world, account, invitation, record, status: 'OFFER_ACCEPTED'});
}

/** The messenger has made the session, or could not. */
export function reportSetUp(session: CoBrowsing | undefined, {status, otp}: LooseRecord): void {
  if (!session || session.status === 'ENDED') return;
  if (status !== 'SUCCESS') {
    moveOn(session, 'FAILED');
    return;
  }
  session.code = String(otp);
  if (session.status === 'FAILED') moveOn(session, 'OFFER_ACCEPTED');
}

export const isLive = (session: CoBrowsing | undefined): boolean => Boolean(session && !isOver(session));

/** By the user. */
export function end(session: CoBrowsing | undefined): void {
  if (session && !isOver(session)) moveOn(session, 'ENDED');
}

/** The session that an agent can join now. */
export const findJoinable = (world: World): CoBrowsing | undefined =>
  [...world.coBrowsings.values()].findLast(session => session.code && !isOver(session));

/** What the vendor's own server says of a session, which it knows by its code. */
export function hearOfVendor(world: World, code: string, news: string): void {
  const session = [...world.coBrowsings.values()].find(known => known.code === code);
  if (!session) throw notFound('Nobody has reported this code');
  if (isOver(session)) return;
  if (news !== 'active' && news !== 'ended') throw badRequest('A session is active, or has ended');
  if (news === 'active' && session.status === 'STARTED') return;
  moveOn(session, news === 'active' ? 'STARTED' : 'ENDED');
  tell(session, news === 'active' ? 'LIVE' : 'COMPLETED');
}

/** The user looks at the agent's screen. Nothing for a page that no invitation leads to. */
export function showAgentScreen(world: World, room: string): CoBrowsing | undefined {
  if (!room) return undefined;
  for (const account of world.accounts.values()) {
    for (const {messages} of account.conversations.values()) {
      // Other messages may have no buttons, or odd ones.
      const invitation = messages.find(message => JSON.stringify(message).includes(`room=${room}`));
      if (invitation)
        return world.coBrowsings.get(invitation.id) ?? begin({world, account, invitation, status: 'STARTED'});
    }
  }
  return undefined;
}

/** The agent stops showing their screen. The page tells the messenger. */
export function stopAgentScreen(world: World): void {
  const session = [...world.coBrowsings.values()].findLast(
    ({record, status}) => !record && status === 'STARTED',
  );
  if (!session) throw notFound('No agent shows their screen');
  session.status = 'ENDED';
}
