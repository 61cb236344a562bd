/*
 * Checks the call reducer together with the selectors that read its state. States are built by
 * replaying actions from the start, not written by hand, so the tests hold only what the reducer
 * can really reach. They cover which events a call accepts, which of two calls counts, what an end
 * removes, and what the selectors answer for a few typical states.
 */
import {expect, test} from 'vitest';
import type {LooseRecord} from '../../core/records';
import {type CallState, callReducer} from './callReducer';
import {
  getCallControls,
  getIncomingCallParticipants,
  getStateForIncomingCall,
  getStateForOutgoingCall,
  isAudioCall,
  isCallActive,
  isCallDraggableEnabled,
  isCallFullScreenEnabled,
  isCallIncomingFullScreen,
  isCallOutgoingFullScreen,
  isIncomingCallInitiating,
  isIncomingCallSettingUp,
  isOutgoingCallFailed,
  isOutgoingCallWaiting,
} from './callSelectors';

const run = (...actions: [type: string, payload: LooseRecord][]) =>
  actions.reduce<CallState | undefined>(
    (state, [type, payload]) => callReducer(state, {type: `@call/${type}`, payload}),
    undefined,
  ) as CallState;

const outgoing: [string, LooseRecord] = [
  'CALL_OUTGOING_WAITING',
  {conversationId: '1', type: 'AUDIO', controls: {micEnabled: false, dragEnabled: true}},
];
const incoming: [string, LooseRecord] = ['CALL_INCOMING', {conversationId: '1', type: 'VIDEO'}];

test('a call goes on only with the events of its own conversation', () => {
  const callInfo = {participant: {id: 'p'}, conversation: {providerDetails: {room: 5}}};
  const set: [string, LooseRecord] = ['CALL_OUTGOING_SETUP', {conversationId: '1', callInfo}];
  const joined = run(outgoing, set, ['CALL_OUTGOING_START', {conversationId: '1'}]);
  expect(joined.outgoing).toMatchObject({
    state: 'JOINED',
    callData: {participantId: 'p', callDetails: {room: 5}},
  });
  // The failure of conversation 2 must give back the very same object, which `toBe` checks, and
  // not just an equal one.
  expect(isCallActive(joined)).toBe(true);
  expect(callReducer(joined, {type: '@call/CALL_OUTGOING_FAILED', payload: {conversationId: '2'}})).toBe(
    joined,
  );
});

// Both calls belong to conversation 1, and the update reaches both. Only the outgoing one is
// `AUDIO` and has `dragEnabled`, so the answers show which was chosen. `micEnabled` turns from
// false to true while `dragEnabled` survives the merge.
test('of two calls in a conversation the outgoing one counts', () => {
  const state = run(incoming, outgoing, [
    'CALL_CONTROLS_UPDATE',
    {conversationId: '1', controls: {micEnabled: true}},
  ]);
  expect(isAudioCall(state, '1')).toBe(true);
  expect(isCallFullScreenEnabled(state)).toBe(false);
  expect(getCallControls(state, '1')).toEqual({micEnabled: true, dragEnabled: true});
});

// In the second row the kind decides alone: the outgoing call ends although conversation 7 isn't
// its own. Without a kind, the same id ends nothing.
test.each([
  ['of the conversation', {conversationId: '1'}, {incoming: {}, outgoing: {}}],
  ['of one kind', {conversationId: '7', type: 'OUTGOING'}, {incoming: {state: 'INITIATING'}, outgoing: {}}],
  [
    'of another conversation',
    {conversationId: '7'},
    {incoming: {state: 'INITIATING'}, outgoing: {state: 'WAITING'}},
  ],
])('an end %s', (_, payload, expected) => {
  const {incoming: left, outgoing: right} = run(incoming, outgoing, ['CALL_END', payload]);
  // Reduces a call to its state, so that an emptied record compares as `{}` and the other fields
  // don't matter.
  const stateOf = ({state}: {state?: string}) => (state ? {state} : {});
  expect({incoming: stateOf(left), outgoing: stateOf(right)}).toEqual(expected);
});

/**
 * `ringing` has a call each way, `setUp` an incoming one alone, which is why
 * `isOutgoingCallWaiting` differs between them.
 */
const ringing = run(incoming, outgoing);
const setUp = run(incoming, [
  'CALL_INCOMING_SETUP',
  {conversationId: '1', controls: {fullScreenEnabled: true}},
]);

test.each([
  [getStateForIncomingCall, ringing, 'INITIATING'],
  [getStateForOutgoingCall, ringing, 'WAITING'],
  [isIncomingCallInitiating, ringing, true],
  [isOutgoingCallWaiting, ringing, true],
  [isOutgoingCallFailed, ringing, false],
  [isCallDraggableEnabled, ringing, true],
  [isCallOutgoingFullScreen, ringing, false],
  [isIncomingCallSettingUp, setUp, true],
  [isCallIncomingFullScreen, setUp, true],
  [isOutgoingCallWaiting, setUp, false],
  [getIncomingCallParticipants, run(outgoing), []],
])('%o of %j is %j', (select: (state: CallState) => unknown, state, expected) => {
  expect(select(state)).toEqual(expected);
});
