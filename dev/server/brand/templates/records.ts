/*
 * Makes the records of calls, shared browsing and changes of agent that stand among the messages.
 * `call`, `coBrowse` and `event` each take the fixed part and return a `MakePayload`, so times and
 * ids are fresh for each message. `callRecord` is exported by itself for callers that need the
 * record without a message around it.
 */
import {randomUUID} from 'node:crypto';
import {AGENT_IDS} from '../people';
import {type MakePayload, type MakingContext, templatePayload, textPayload} from './making';

const MINUTE = 60 * 1000;

/**
 * `isUsersCall` may be left out; `callRecord` then takes it as false, and the agent is the one who
 * rings.
 */
const call =
  (audioOnly: boolean, state: string, isUsersCall?: boolean): MakePayload =>
  context =>
    templatePayload('VIDEO_CHAT', callRecord(context, audioOnly, state, isUsersCall));

/** A call between an agent and the user, whom the agent has rung unless it is the user's own call. */
export function callRecord(
  {account, sender}: MakingContext,
  audioOnly: boolean,
  state: string,
  isUsersCall = false,
) {
  // Read once, so that in an ended call the connection lies exactly twelve minutes before the end.
  const now = Date.now();
  // Exactly one side comes out as the creator. When the agent rings, `isUsersCall` is false: the
  // agent's `isUser` is false as well, which matches and gives true, while the user's true does
  // not match.
  const whoHasBegun = (isUser: boolean) => ({
    creator: isUser === isUsersCall,
    isCreator: isUser === isUsersCall,
  });
  // Each record gets a new conversation id, so two calls are never taken for the same one. Only an
  // ended call has an earlier state; for the others the list is empty. The user's name falls back
  // to "You" when `firstName` is null or undefined, but an empty one is kept.
  return {
    audioOnly,
    videoChatConversationId: randomUUID(),
    currentParticipantId: account.user.userId,
    currentState: {state, createdTime: now},
    previousStates:
      state === 'VIDEO_CALL_ENDED' ? [{state: 'VIDEO_CALL_CONNECTED', createdTime: now - 12 * MINUTE}] : [],
    participantInfoList: [
      {snId: sender, snType: 'QUILLMAR', ...whoHasBegun(false), name: 'Nora'},
      {
        snId: account.user.userId,
        snType: 'QUILLMAR_LIVE_CHAT',
        ...whoHasBegun(true),
        name: account.user.firstName ?? 'You',
      },
    ],
  };
}

/**
 * The times are taken when the message is made, with the start set three minutes back.
 */
const coBrowse =
  (status: string): MakePayload =>
  () =>
    templatePayload('CO_BROWSE', {
      currentState: {status, createdTime: Date.now()},
      previousStates: [{status: 'COBROWSING_STARTED', createdTime: Date.now() - 3 * MINUTE}],
    });

/**
 * Returns bare events, without the `messageType` and text that `textPayload` would add. An agent
 * id that is not given stays `undefined`, and JSON leaves such a key out.
 */
const event =
  (type: string, oldAgentId?: string, newAgentId?: string): MakePayload =>
  () => ({events: [{type, oldAgentId, newAgentId}]});

/** What a conversation keeps of things that happened beside the talking. */
export const records: Record<string, MakePayload> = {
  'incoming call': call(false, 'VIDEO_CALL_STARTING'),
  'incoming audio call': call(true, 'VIDEO_CALL_STARTING'),
  'outgoing call': call(false, 'VIDEO_CALL_INITIATED', true),
  'outgoing audio call': call(true, 'VIDEO_CALL_INITIATED', true),
  'call being set up': call(false, 'VIDEO_CALL_OFFER_ACCEPTED'),
  'running call': call(false, 'VIDEO_CALL_CONNECTED'),
  'ended call': call(true, 'VIDEO_CALL_ENDED'),
  'declined call': call(true, 'VIDEO_CALL_DECLINED'),
  'missed call': call(false, 'VIDEO_CALL_MISSED'),
  'co-browse requested': coBrowse('COBROWSING_OFFER_ACCEPTED'),
  'co-browse running': coBrowse('COBROWSING_STARTED'),
  'co-browse ended': coBrowse('COBROWSING_ENDED'),
  'co-browse failed': coBrowse('COBROWSING_FAILED'),
  'agent joined': event('AGENT_ASSIGNED', undefined, AGENT_IDS[0]),
  'agent changed': event('AGENT_ASSIGNMENT_CHANGED', AGENT_IDS[0], AGENT_IDS[1]),
  'agent left': event('AGENT_UNASSIGNED', AGENT_IDS[0]),
  'unknown template': () =>
    textPayload('', {attachment: {type: 'SOMETHING_NEW', templateType: true, title: 'From a later release'}}),
};
