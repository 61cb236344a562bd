import type {ChatMessage, UserId} from '../../core/records';

/** Who has written a message, and the agents whose coming and going it tells. */
export const getPeopleOf = ({sender, messagePayload}: ChatMessage): (UserId | undefined)[] => [
  sender,
  ...(messagePayload?.events ?? []).flatMap(({oldAgentId, newAgentId}) => [oldAgentId, newAgentId]),
];
