import {expect, test} from 'vitest';
import {type CallRecord, describeCall} from './callRecord';

const agent = {snId: 'P_7', snType: 'QUILLMAR'};
const user = {snId: 'C_1', snType: 'QUILLMAR_LIVE_CHAT', name: 'Ida'};
const byAgent = [{...agent, creator: true}, user];
const byUser = [agent, {...user, creator: true}];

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
  const details = describeCall({...record, currentState: {state: `VIDEO_CALL_${state}`}}, viewerId);
  expect(details?.title.defaultMessage).toBe(title);
});

test.each([
  ['CONNECTED', 'C_1', 'Join Back'],
  ['CONNECTED', 'C_2', undefined],
  ['STARTING', 'C_1', undefined],
  ['ENDED', 'C_1', undefined],
])('beside a call that is %s, %s finds the link %s', (state, viewerId, link) => {
  const record = {currentState: {state: `VIDEO_CALL_${state}`}, participantInfoList: byUser};
  expect(describeCall(record, viewerId)?.buttonText?.defaultMessage).toBe(link);
});
