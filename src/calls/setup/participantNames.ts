/*
 * Finds names in the participant records of a call: one for the phone's call screen, and a map of
 * them all for the provider's view. Either copes with missing records, null entries and names that
 * are not texts.
 */
import {asText, toPlainRecord} from '../../core/utils/objects';
import {defineMessages} from '../../ui-foundation/intl/formatMessage';
import {useIntl} from '../../ui-foundation/intl/IntlProvider';
import type {CallConversation, ParticipantInfo} from '../service/callInfo';

const messages = defineMessages({defaultAgentName: 'Agent', defaultParticipantName: 'Anonymous'});

type ParticipantInfos = CallConversation['participantInfos'];

/**
 * The first participant of the given `snType` decides: if their name is missing or empty the
 * fallback is used, and no later one is tried.
 */
const nameOf = (snType: string) => (infos: ParticipantInfos, fallback: string) =>
  asText(Object.values(infos ?? {}).find(info => info?.snType === snType)?.name) || fallback;

export const getAgentName = nameOf('QUILLMAR');
export const getParticipantName = nameOf('QUILLMAR_LIVE_CHAT');

/** The name under which the phone's own call screen shows the call. */
export function useParticipantName(call: {
  isOutbound: boolean;
  participantName?: string;
  participantInfos: ParticipantInfos;
}): string {
  const {formatMessage} = useIntl();
  // A name given at launch wins over the records, which are still empty while the server has not
  // answered.
  if (call.participantName) return call.participantName;
  return call.isOutbound
    ? getAgentName(call.participantInfos, formatMessage(messages.defaultAgentName))
    : getParticipantName(call.participantInfos, formatMessage(messages.defaultParticipantName));
}

/** Who is who, by participant id. Others see the first name where there is one. */
export type ParticipantMap = ReadonlyMap<string, ParticipantInfo>;

export const getParticipantMap = (infos: ParticipantInfos): ParticipantMap =>
  new Map(
    Object.entries(infos ?? {}).map(([id, given]) => {
      const info = toPlainRecord(given);
      // The spread comes first so that the chosen name replaces the record's own: "Nora" instead
      // of "Nora Lindqvist".
      return [id, {...info, name: asText(info.firstName ?? info.name)}];
    }),
  );
