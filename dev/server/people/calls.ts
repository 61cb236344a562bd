/*
 * Takes a video call from its first ring to its end and tells the user's side about it. The state
 * lives in the attachment of the message that records the call, so a `Call` is a mere handle that
 * can be built anew when needed. `moveOn` writes a state, after which `tell` announces it to the
 * messenger and `pushCall` to devices. Whoever rings sets a timer, and the timer looks at the
 * state again before it acts, because the call may have moved on by then.
 */
import type {LooseRecord} from '../../../src/core/records';
import {AGENT_IDS, findPerson} from '../brand/people';
import type {MakingContext} from '../brand/templates/making';
import {HttpError, notFound} from '../http/exchange';
import type {Account} from '../world/accounts';
import {type StoredMessage, updateMessage} from '../world/conversations';
import {announce, keepForPoll} from '../world/inbox';
import {meetingIdOf} from '../world/meetings';
import type {World} from '../world/world';

const AGENT_PICKS_UP = 2500;
const RINGING = 30_000;

/**
 * Written without the prefix `VIDEO_CALL_`, which `moveOn` adds on writing and `isIn` on
 * comparing.
 */
type CallState = 'STARTING' | 'INITIATED' | 'OFFER_ACCEPTED' | 'CONNECTED' | 'DECLINED' | 'ENDED' | 'MISSED';

/**
 * An agent's call rings as STARTING and the user's as INITIATED, which is how the two timers tell
 * them apart.
 */
const RINGS: readonly CallState[] = ['STARTING', 'INITIATED'];
const OVER: readonly CallState[] = ['DECLINED', 'ENDED', 'MISSED'];

/** One call, by the message that keeps its record. */
export interface Call {
  world: World;
  account: Account;
  message: StoredMessage;
}

const recordOf = ({message}: Call) => message.messagePayload.attachment ?? {};
const idOf = (call: Call) => recordOf(call).videoChatConversationId as string;
const currentState = (call: Call) => recordOf(call).currentState as LooseRecord;
const isIn = (call: Call, states: readonly CallState[]) =>
  states.some(state => currentState(call).state === `VIDEO_CALL_${state}`);

export const isCallRecord = ({messagePayload}: StoredMessage): boolean =>
  messagePayload.attachment?.type === 'VIDEO_CHAT';

function moveOn(call: Call, state: CallState): void {
  // Read before the update, so that the state being left can be put in front. The newest comes
  // first: a call that went from STARTING through OFFER_ACCEPTED to CONNECTED holds
  // OFFER_ACCEPTED, then STARTING.
  const previousStates = recordOf(call).previousStates as LooseRecord[];
  // Names just the two fields that change. The id and the rest of the attachment are read again
  // afterwards, so they have to survive the update.
  updateMessage(call.world, call.account, call.message, {
    attachment: {
      currentState: {state: `VIDEO_CALL_${state}`, createdTime: Date.now()},
      previousStates: [currentState(call), ...previousStates],
    },
  });
}

function tell(call: Call, type: string, more: object = {}): void {
  const {world, account, message} = call;
  announce(world, account, message.conversationId, message.sender, {
    type,
    videoConversationId: idOf(call),
    ...more,
  });
}

export function findCall(world: World, account: Account, callId: string): Call {
  // Searches all conversations of the account, since a call's id does not say which one it belongs
  // to.
  for (const {messages} of account.conversations.values()) {
    const message = messages.findLast(
      ({messagePayload}) => messagePayload.attachment?.videoChatConversationId === callId,
    );
    if (message) return {world, account, message};
  }
  throw notFound('There is no such call');
}

export function requireRunning(call: Call): void {
  if (isIn(call, OVER)) throw new HttpError(409, 'The call is over');
}

/** The user has the agent on the phone, or is called by one. */
export function acceptOffer(call: Call): void {
  if (isIn(call, RINGS)) moveOn(call, 'OFFER_ACCEPTED');
}

/** Somebody has reached the meeting. */
export function connect(call: Call): void {
  if (isIn(call, ['OFFER_ACCEPTED'])) moveOn(call, 'CONNECTED');
}

/** Calls out of which the user has been cut. There is nothing to leave until they are back. */
const cutOff = new WeakSet<StoredMessage>();

/**
 * Undoes the mark set by `drop`, after which `leave` works again. The state of the call is not
 * touched.
 */
export function rejoin(call: Call): void {
  cutOff.delete(call.message);
}

/** A call that rings is declined, a running one ends, and one that is over stays as it was. */
export function leave(call: Call): void {
  // Leaving twice has no further effect, and a user who was cut off does not end the call that
  // they may come back to.
  if (isIn(call, OVER) || cutOff.has(call.message)) return;
  // The record tells a declined call from an ended one, but both are announced as
  // VIDEO_CALL_ENDED.
  moveOn(call, isIn(call, RINGS) ? 'DECLINED' : 'ENDED');
  tell(call, 'VIDEO_CALL_ENDED');
  pushCall(call, 'VIDEO_CALL_ENDED');
}

/** The user's call reaches the agents. */
export function ringAgent(call: Call): void {
  call.world.later(AGENT_PICKS_UP, () => {
    // Looked up when the 2.5 seconds are over, not when they begin: a user who hung up in the
    // meantime is not answered, nor is one whose agents have gone away since.
    if (!call.world.areAgentsAway && isIn(call, ['INITIATED'])) answer(call);
  });
}

function answer(call: Call): void {
  acceptOffer(call);
  // Carries the meeting's data along, so that the user's side can join without asking for it.
  tell(call, 'VIDEO_CALL_OFFER_ACCEPTED', callInfo(call));
}

/** An agent's call reaches the user's devices, in the messenger and, by push, outside of it. */
export function ringUser({world, account}: MakingContext, message: StoredMessage): void {
  const call = {world, account, message};
  const {participantInfos} = callInfo(call).conversation;
  tell(call, 'VIDEO_CALL_STARTING', {audioOnly: recordOf(call).audioOnly, participantInfos});
  pushCall(call, 'VIDEO_CALL_STARTING');
  // Accepting or leaving takes the call out of STARTING, so after 30 seconds only one that nobody
  // took counts as missed.
  world.later(RINGING, () => isIn(call, ['STARTING']) && giveUp(call));
}

function giveUp(call: Call): void {
  moveOn(call, 'MISSED');
  tell(call, 'VIDEO_CALL_ENDED');
  pushCall(call, 'VIDEO_CALL_ENDED');
}

function pushCall(call: Call, type: string): void {
  const {world, account, message} = call;
  // Devices of the type IPHONE are left out. The push is recorded even when no tokens remain.
  const devices = [...account.pushDevices].filter(([, {mobileClientType}]) => mobileClientType !== 'IPHONE');
  // `audioOnly` is sent as text, and a record without it gives "false".
  const data = {
    et: 'VIDEO_CALL_MOBILE_NOTIFICATION',
    type,
    callUUID: idOf(call),
    videoConversationId: idOf(call),
    cId: message.conversationId,
    audioOnly: String(Boolean(recordOf(call).audioOnly)),
    participantName: findPerson(world.origin, message.sender)?.firstName,
  };
  world.pushes.push({tokens: devices.map(([token]) => token), data});
}

/** What the agent, or the network, does to the user's latest call. */
export const callMoves: Record<string, (call: Call) => void> = {
  answer,
  // Unlike the other ways to end a call, this one sends no push.
  decline(call) {
    moveOn(call, 'DECLINED');
    tell(call, 'VIDEO_CALL_DECLINED');
  },
  miss: giveUp,
  hangUp(call) {
    moveOn(call, 'ENDED');
    tell(call, 'VIDEO_CALL_ENDED');
    pushCall(call, 'VIDEO_CALL_ENDED');
  },
  /** The user is cut off, and can come back. Only the poll tells of it. */
  drop(call) {
    const {account, message} = call;
    // The state stays as it was, so the call still counts as running; the mark alone keeps `leave`
    // from ending it.
    cutOff.add(message);
    const payload = {type: 'VIDEO_CALL_DROPPED', videoConversationId: idOf(call)};
    keepForPoll(account, {conversationId: message.conversationId, sender: message.sender, payload});
  },
};

export function callInfo(call: Call) {
  const {world, account} = call;
  const callId = idOf(call);
  // The first agent stands for the other side, whoever sent the message of the call.
  const agent = findPerson(world.origin, AGENT_IDS[0]);
  // A user without a full name appears by first name, and one without either as "You".
  const {userId, fullName, firstName} = account.user;
  return {
    conversation: {
      id: callId,
      agentWaitTime: 0,
      providerDetails: {meeting: {sessionName: callId, token: 'local', passcode: 'local'}},
      participantInfos: {
        [AGENT_IDS[0]]: {name: agent?.fullName, firstName: agent?.firstName, snType: 'QUILLMAR'},
        [userId]: {name: fullName ?? firstName ?? 'You', firstName, snType: 'QUILLMAR_LIVE_CHAT'},
      },
    },
    participant: {
      id: userId,
      participantProviderDetails: {meetingId: meetingIdOf(callId), attendee: {id: userId}},
    },
  };
}
