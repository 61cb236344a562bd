/*
 * Checks what the map of call states says to different viewers, without rendering anything. Both
 * tables go through describeCall, which looks up a state and applies its function to a record and
 * a viewer's id; the default English texts are then compared.
 */
import {expect, test} from 'vitest';
import {CALL_STATE_VS_DETAILS_MAP, type CallRecord} from './callRecord';

const agent = {snId: 'P_7', snType: 'QUILLMAR'};
const user = {snId: 'C_1', snType: 'QUILLMAR_LIVE_CHAT', name: 'Ida'};
/**
 * The same two people in both lists; what changes is who carries the creator flag, and with it
 * whether the call is incoming for "C_1".
 */
const byAgent = [{...agent, creator: true}, user];
const byUser = [agent, {...user, creator: true}];

/**
 * Adds the common prefix, so "MISSED" in a table looks up "VIDEO_CALL_MISSED".
 */
const describeCall = (state: string, record: CallRecord, currentParticipantId: string) =>
  CALL_STATE_VS_DETAILS_MAP.get(`VIDEO_CALL_${state}`)?.({...record, currentParticipantId});

// With no participants there is no creator to match the viewer, so the call counts as incoming.
test.each<[string, Partial<CallRecord> & {state: string}, viewerId: string, title: string]>([
  ['the agent calls', {state: 'STARTING', participantInfoList: byAgent}, 'C_1', 'Incoming Video Call'],
  ['the user calls', {state: 'INITIATED', participantInfoList: byUser}, 'C_1', 'Video Calling…'],
  ['somebody calls', {state: 'STARTING'}, 'C_1', 'Incoming Video Call'],
  [
    'the user calls, seen by the brand',
    {state: 'INITIATED', participantInfoList: byUser},
    '',
    'Incoming Video Call',
  ],
  [
    'an agent has answered',
    {state: 'OFFER_ACCEPTED', participantInfoList: byUser},
    'C_1',
    'Setting up Video Call',
  ],
  [
    'an agent looks on',
    {state: 'OFFER_ACCEPTED', participantInfoList: byUser},
    'P_7',
    '{name} is setting up',
  ],
  ['it was without pictures', {state: 'MISSED', audioOnly: true}, 'C_1', 'Missed Call'],
])('the record of a call says what holds when %s', (_, {state, ...record}, viewerId, title) => {
  expect(describeCall(state, record, viewerId)?.title.defaultMessage).toBe(title);
});

// "C_2" isn't among the participants, so even a connected call offers no way back.
test.each([
  ['CONNECTED', 'C_1', 'Join Back'],
  ['CONNECTED', 'C_2', undefined],
  ['STARTING', 'C_1', undefined],
  ['ENDED', 'C_1', undefined],
])('beside a call that is %s, %s finds the link %s', (state, viewerId, link) => {
  const details = describeCall(state, {participantInfoList: byUser}, viewerId);
  expect(details?.buttonText?.defaultMessage).toBe(link);
});
