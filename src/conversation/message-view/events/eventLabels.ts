import type {ChatMessage, ChatUser, ConversationEvent} from '../../../core/records';
import {resolvePlaceholders} from '../../../home/conversations/resolvePlaceholders';
import {ownValue} from '../../../state/ownValue';
import {getFirstName} from '../../../state/users/chatUser';
import type {Participants} from '../../../templates/types';
import type {GetFormattedDynamicMessage} from '../../../ui-foundation/intl/IntlProvider';
import type {EventMessagesConfig} from '../listEntries';

/** One agent may take the place of another. */
interface AssignmentEvent extends ConversationEvent {
  oldAgentId?: string;
  newAgentId?: string;
}

const ASSIGNMENTS: ReadonlySet<string | undefined> = new Set([
  'AGENT_ASSIGNED',
  'AGENT_UNASSIGNED',
  'AGENT_ASSIGNMENT_CHANGED',
]);

const profileOf = (which: 'OLD' | 'NEW', agent: ChatUser | undefined) =>
  agent && {
    [`agentProfile_${which}_AGENT_FIRST_NAME`]: getFirstName(agent),
    [`agentProfile_${which}_AGENT_FULL_NAME`]: agent.fullName,
  };

interface ResolvedLabel {
  eventMessage: AssignmentEvent;
  label: string;
  participants: Participants | undefined;
}

/** Fills the agents' names into the label of an event that is about agents. */
export function getResolvedEventLabel({eventMessage, label, participants}: ResolvedLabel): string {
  if (!ASSIGNMENTS.has(eventMessage.type)) return label;
  return resolvePlaceholders(label, {
    ...profileOf('OLD', ownValue(participants, eventMessage.oldAgentId)),
    ...profileOf('NEW', ownValue(participants, eventMessage.newAgentId)),
  });
}

export interface EventLine {
  key: string;
  text: string;
}

/** A line for each event of the message that the brand wants to show, in the user's language. */
export function getEventLines(
  message: ChatMessage,
  config: EventMessagesConfig | undefined,
  participants: Participants | undefined,
  getText: GetFormattedDynamicMessage,
): EventLine[] {
  return (message.messagePayload?.events ?? []).flatMap((eventMessage, index) => {
    const {type} = eventMessage;
    const entry = ownValue(config, type);
    if (!entry) return [];
    const label = getText(entry as object, 'label') ?? '';
    return [{key: `${type}${index}`, text: getResolvedEventLabel({eventMessage, label, participants})}];
  });
}
