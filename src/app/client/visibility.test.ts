/*
 * Runs canInitializeApp on small rules built by `when` and compares the whole answer, including
 * the order of the refusing fields.
 */
import {beforeEach, expect, test, vi} from 'vitest';
import type {VisibilityFilter} from '../../core/types';
import {canInitializeApp} from './visibility';

const when = (field: string, filterType: string, value: unknown): VisibilityFilter => ({
  filterType: 'AND',
  filters: [{field, filterType, values: [value]}],
});
const noAgents = when('AVAILABLE_AGENTS', 'LT', 1);
const manyCases = when('AGENT_OUT_OF_CAPACITY', 'GTE', 5);
const noCases = when('AGENT_OUT_OF_CAPACITY', 'EQUALS', 0);

beforeEach(() => {
  vi.spyOn(console, 'debug').mockImplementation(() => {});
});

// Each row holds a name, the rules, the handshake's counts and the expected fields. With no counts
// at all, neither "fewer than 1" nor "equal to 0" may hold. In the last row 9 >= 5 and 0 < 1, so
// both rules refuse, in the order of the rules.
test.each([
  ['no rule', [], {noOfAgentsAvailable: 0}, []],
  ['counts that the server left out', [noAgents, noCases], undefined, []],
  ['one rule that holds', [noAgents, manyCases], {noOfAgentsAvailable: 0}, ['AVAILABLE_AGENTS']],
  [
    'two rules that hold',
    [manyCases, noAgents],
    {noOfAgentsAvailable: 0, numberOfPendingCases: 9},
    ['AGENT_OUT_OF_CAPACITY', 'AVAILABLE_AGENTS'],
  ],
])('with %s the messenger is refused by the right fields', (_, filters, agentAvailabilityDetails, error) => {
  const applicationConfig = {visibilityConfig: {filter: {filters}}};
  const answer = canInitializeApp(applicationConfig, {agentAvailabilityDetails});
  expect(answer).toEqual({canInitialize: error.length === 0, error});
});
