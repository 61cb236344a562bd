import {namesOf} from '../../core/utils/names';
import type {IconName} from '../../ui-foundation/icons/names';
import {defineMessages} from '../../ui-foundation/intl/formatMessage';
import type {MessageDescriptor} from '../../ui-foundation/intl/types';
import {recordMessages} from './recordTimes';

interface StateRecord {
  state?: string;
  /** Milliseconds since the epoch. */
  createdTime?: number;
}

export interface CallParticipant {
  snId?: string;
  /** "QUILLMAR" for an agent, "QUILLMAR_LIVE_CHAT" for a customer. */
  snType?: string;
  /** Both say who has started the call. */
  creator?: boolean;
  isCreator?: boolean;
  name?: string;
}

/** What a message keeps of a call. */
export interface CallRecord {
  audioOnly?: boolean;
  currentState?: StateRecord;
  previousStates?: readonly StateRecord[];
  participantInfoList?: readonly CallParticipant[];
}

export interface CallDetails {
  title: MessageDescriptor;
  /** With a time, or a length, of its own. */
  description: MessageDescriptor;
  icon: IconName;
  color: 'qlr_clr_green' | 'cherry' | 'fossil';
  isRinging?: boolean;
  /** What the link does, and what it says; without a text there is no link. */
  actionType?: keyof typeof CALL_ACTION_TYPES;
  buttonText?: MessageDescriptor;
}

/** Where the link of a call leads: into the call, back into it, or to a new one. */
export const CALL_ACTION_TYPES = namesOf('JOIN_CALL', 'REJOIN_CALL', 'CALL_BACK');

const AGENT = 'QUILLMAR';
const CUSTOMER = 'QUILLMAR_LIVE_CHAT';

const messages = defineMessages({
  incomingAudioCall: 'Incoming Call',
  incomingVideoCall: 'Incoming Video Call',
  calling: 'Calling…',
  videoCalling: 'Video Calling…',
  waitingToAccept: 'Waiting to accept',
  waitingToConnect: 'Waiting to connect',
  settingUp: '{name} is setting up',
  settingUpCall: 'Setting up Call',
  settingUpVideoCall: 'Setting up Video Call',
  waitingToStart: 'Waiting to start',
  joinBack: 'Join Back',
  ongoingCall: 'Ongoing Call…',
  ongoingVideoCall: 'Ongoing Video Call…',
  connectedAt: 'Connected at {time}',
  callEnded: 'Call Ended',
  videoCallEnded: 'Video Call Ended',
  callDeclined: 'Call Declined',
  videoCallDeclined: 'Video Call Declined',
  declinedAt: 'Declined at {time}',
  missedCall: 'Missed Call',
  missedVideoCall: 'Missed Video Call',
  missedAt: 'Missed at {time}',
});

const findCustomer = (participants: readonly CallParticipant[]) =>
  participants.find(({snType}) => snType === CUSTOMER);

export const getCustomerName = (participants: readonly CallParticipant[] = []) =>
  findCustomer(participants)?.name;

/** The customer who has started the call. */
export const getCreatorName = (participants: readonly CallParticipant[] = []) =>
  participants.find(({snType, isCreator}) => snType === CUSTOMER && isCreator)?.name;

const isViewerAParticipant = (participants: readonly CallParticipant[] = [], id: string | undefined) =>
  participants.some(({snId}) => snId === id);

/** Whoever looks on without an id counts as one of the brand. */
function isCallIncoming(participants: readonly CallParticipant[], viewerId: string | undefined): boolean {
  if (!viewerId) return !participants.find(({snType}) => snType === AGENT)?.creator;
  return participants.find(({creator}) => creator)?.snId !== viewerId;
}

/** When the call was connected, as far as the record tells. */
export const getStartTime = ({previousStates = []}: CallRecord): number | undefined =>
  previousStates.find(({state}) => state === 'VIDEO_CALL_CONNECTED')?.createdTime;

/** How a call stands for the one who looks at it; nothing for a state of a later release. */
export function describeCall(
  {audioOnly, currentState, participantInfoList: participants = []}: CallRecord,
  viewerId: string | undefined,
): CallDetails | undefined {
  const either = (audio: MessageDescriptor, video: MessageDescriptor) => (audioOnly ? audio : video);
  const icon = audioOnly ? 'phone' : 'video';
  const iconOfEnd = audioOnly ? 'solidendcall' : 'video';

  // Whoever was cut off can come back.
  const rejoin = {
    actionType: CALL_ACTION_TYPES.REJOIN_CALL,
    buttonText: isViewerAParticipant(participants, viewerId) ? messages.joinBack : undefined,
  };

  switch (currentState?.state) {
    case 'VIDEO_CALL_STARTING':
    case 'VIDEO_CALL_INITIATED': {
      const isIncoming = isCallIncoming(participants, viewerId);
      return {
        title: isIncoming
          ? either(messages.incomingAudioCall, messages.incomingVideoCall)
          : either(messages.calling, messages.videoCalling),
        description: isIncoming ? messages.waitingToAccept : messages.waitingToConnect,
        icon,
        color: 'qlr_clr_green',
        isRinging: true,
        actionType: CALL_ACTION_TYPES.JOIN_CALL,
      };
    }
    case 'VIDEO_CALL_OFFER_ACCEPTED': {
      const isOfBrand = !viewerId || participants.find(({snId}) => snId === viewerId)?.snType === AGENT;
      return {
        title: isOfBrand ? messages.settingUp : either(messages.settingUpCall, messages.settingUpVideoCall),
        description: messages.waitingToStart,
        icon,
        color: 'qlr_clr_green',
        isRinging: true,
        ...rejoin,
      };
    }
    case 'VIDEO_CALL_CONNECTED':
      return {
        title: either(messages.ongoingCall, messages.ongoingVideoCall),
        description: messages.connectedAt,
        icon,
        color: 'qlr_clr_green',
        ...rejoin,
      };
    case 'VIDEO_CALL_ENDED':
      return {
        title: either(messages.callEnded, messages.videoCallEnded),
        description: recordMessages.callLasted,
        icon: iconOfEnd,
        color: 'fossil',
      };
    case 'VIDEO_CALL_DECLINED':
      return {
        title: either(messages.callDeclined, messages.videoCallDeclined),
        description: messages.declinedAt,
        icon: iconOfEnd,
        color: 'cherry',
      };
    case 'VIDEO_CALL_MISSED':
      return {
        title: either(messages.missedCall, messages.missedVideoCall),
        description: messages.missedAt,
        icon: iconOfEnd,
        color: 'cherry',
      };
  }
}
