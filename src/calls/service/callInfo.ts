import type {LooseRecord} from '../../core/records';
import {dropNulls, hasNoItems, isPlainRecord} from '../../core/utils/objects';

/** The chat server's record of one call: who takes part, and the provider's meeting. */
export interface CallInfo {
  conversation: CallConversation;
  /** The user's own part in it. */
  participant: CallParticipant;
}

export interface CallConversation extends LooseRecord {
  id?: string;
  agentWaitTime?: number;
  /** Without a meeting until the server has one. */
  providerDetails?: {meeting?: LooseRecord};
  /** By participant id, under which each one is in the meeting. */
  participantInfos?: Record<string, ParticipantInfo>;
}

export interface ParticipantInfo extends LooseRecord {
  name?: string;
  firstName?: string;
  /** "QUILLMAR" for an agent, "QUILLMAR_LIVE_CHAT" for the user. */
  snType?: string;
}

export interface CallParticipant extends LooseRecord {
  id?: string;
  participantProviderDetails?: {attendee?: unknown; meetingId?: string; token?: string; passcode?: string};
}

/** Whatever the server has answered with; nothing when it says nothing of a call. */
export function readCallInfo(data: unknown): CallInfo | undefined {
  if (!isPlainRecord(data) || hasNoItems(data)) return undefined;
  return {conversation: readRecord(data.conversation), participant: readRecord(data.participant)};
}

export function readRecord<Fields extends LooseRecord>(value: unknown): Fields {
  return (isPlainRecord(value) ? dropNulls(value) : {}) as Fields;
}
