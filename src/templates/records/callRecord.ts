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
  /** What the link does, and what it says; without a text there is no link. */
  actionType?: keyof typeof CALL_ACTION_TYPES;
  buttonText?: MessageDescriptor;
}

interface IconLook {
  audioIcon: IconName;
  stateIndicatorColor: 'qlr_clr_green' | 'cherry' | 'fossil';
  isRinging?: boolean;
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

interface SeenCall extends CallRecord {
  /** The id of the one who looks at it. */
  currentParticipantId?: string;
}

const ringing = ({audioOnly, participantInfoList = [], currentParticipantId}: SeenCall): CallDetails => ({
  ...(isCallIncoming(participantInfoList, currentParticipantId)
    ? {
        title: audioOnly ? messages.incomingAudioCall : messages.incomingVideoCall,
        description: messages.waitingToAccept,
      }
    : {
        title: audioOnly ? messages.calling : messages.videoCalling,
        description: messages.waitingToConnect,
      }),
  actionType: CALL_ACTION_TYPES.JOIN_CALL,
});

/** Whoever was cut off can come back. */
const rejoin = ({participantInfoList, currentParticipantId}: SeenCall) => ({
  actionType: CALL_ACTION_TYPES.REJOIN_CALL,
  buttonText: isViewerAParticipant(participantInfoList, currentParticipantId) ? messages.joinBack : undefined,
});

const isOfBrand = ({participantInfoList = [], currentParticipantId: id}: SeenCall): boolean =>
  !id || participantInfoList.find(({snId}) => snId === id)?.snType === AGENT;

const over =
  (audioTitle: MessageDescriptor, videoTitle: MessageDescriptor, description: MessageDescriptor) =>
  ({audioOnly}: SeenCall): CallDetails => ({title: audioOnly ? audioTitle : videoTitle, description});

/** How a call stands in each state for the one who looks at it. */
export const CALL_STATE_VS_DETAILS_MAP = new Map<string | undefined, (call: SeenCall) => CallDetails>([
  ['VIDEO_CALL_STARTING', ringing],
  ['VIDEO_CALL_INITIATED', ringing],
  [
    'VIDEO_CALL_OFFER_ACCEPTED',
    call => ({
      title: isOfBrand(call)
        ? messages.settingUp
        : call.audioOnly
          ? messages.settingUpCall
          : messages.settingUpVideoCall,
      description: messages.waitingToStart,
      ...rejoin(call),
    }),
  ],
  [
    'VIDEO_CALL_CONNECTED',
    call => ({
      title: call.audioOnly ? messages.ongoingCall : messages.ongoingVideoCall,
      description: messages.connectedAt,
      ...rejoin(call),
    }),
  ],
  ['VIDEO_CALL_ENDED', over(messages.callEnded, messages.videoCallEnded, recordMessages.callLasted)],
  ['VIDEO_CALL_DECLINED', over(messages.callDeclined, messages.videoCallDeclined, messages.declinedAt)],
  ['VIDEO_CALL_MISSED', over(messages.missedCall, messages.missedVideoCall, messages.missedAt)],
]);

const underWay = {audioIcon: 'phone', stateIndicatorColor: 'qlr_clr_green'} as const;
const ringingLook = {...underWay, isRinging: true} as const;

export const getCallTitle = (call: SeenCall): MessageDescriptor | undefined =>
  CALL_STATE_VS_DETAILS_MAP.get(call.currentState?.state)?.(call).title;

const iconLooks = new Map<string | undefined, IconLook>([
  ['VIDEO_CALL_STARTING', ringingLook],
  ['VIDEO_CALL_INITIATED', ringingLook],
  ['VIDEO_CALL_OFFER_ACCEPTED', ringingLook],
  ['VIDEO_CALL_CONNECTED', underWay],
  ['VIDEO_CALL_ENDED', {audioIcon: 'solidendcall', stateIndicatorColor: 'fossil'}],
  ['VIDEO_CALL_DECLINED', {audioIcon: 'solidendcall', stateIndicatorColor: 'cherry'}],
  ['VIDEO_CALL_MISSED', {audioIcon: 'solidendcall', stateIndicatorColor: 'cherry'}],
]);

/** The icon of a call, and the disc behind it; nothing for a state of a later release. */
export function getIconStyles(
  audioOnly: boolean | undefined,
  currentState: StateRecord,
): Partial<Omit<IconLook, 'audioIcon'>> & {name?: IconName} {
  const look = iconLooks.get(currentState.state);
  if (!look) return {};
  const {audioIcon, ...disc} = look;
  return {...disc, name: audioOnly ? audioIcon : 'video'};
}
