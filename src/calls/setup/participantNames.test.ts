/*
 * Checks the participant names against what the declared types rule out, a number and a null,
 * which is why the records are cast. First names win over full names.
 */
import {expect, test} from 'vitest';
import type {CallConversation} from '../service/callInfo';
import {getAgentName, getParticipantMap} from './participantNames';

test('a name that comes as a number is read as a text, and what is no participant has none', () => {
  const infos = {
    a: {snType: 'QUILLMAR', name: 4711},
    b: {firstName: 'Nora', name: 'Nora Lindqvist'},
    c: null,
  };
  const given = infos as unknown as CallConversation['participantInfos'];
  expect([...getParticipantMap(given)].map(([, {name}]) => name)).toEqual(['4711', 'Nora', undefined]);
  expect(getAgentName(given, 'Agent')).toBe('4711');
});
