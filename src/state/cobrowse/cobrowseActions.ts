/*
 * Builds the actions that take a co-browse session from the invitation through setup and remote
 * control to its end, and those that save and resume it. Most creators just wrap their argument as
 * the payload. The reducer turns part of these types into state; others, such as those for
 * persisting and publishing, pass through it without effect.
 */
import type {
  Attachment,
  ConversationId,
  LooseRecord,
  MessageId,
  SettlePair,
  StoreAction,
  UserId,
} from '../../core/records';
import {namesOf} from '../../core/utils/names';
import {getActionDetails} from '../templates/buttonActions';
import {type CobrowseState, COBROWSE_ACTION_TYPES as TYPES} from './cobrowseReducer';

export const COBROWSE_FAILED_REASON = namesOf(
  'SESSION_CREATION_FAILED',
  'OTP_SEND_FAILED',
  'POSTBACK_SEND_FAILED',
  'RESUME_SESSION_FAILED',
);

type SessionType = CobrowseState['type'];

/** What brings a session back after a restart. */
export interface SavedCobrowseSession {
  messageId?: MessageId;
  conversationId?: ConversationId;
  agentId?: UserId;
  /** Nothing for a session in which the agent looks at the app. */
  type?: SessionType;
  agentPresentUrl?: string;
  /** The agent has joined. */
  hasStarted?: boolean;
}

export interface CobrowseFailure {
  messageId?: MessageId;
  reason: keyof typeof COBROWSE_FAILED_REASON;
  type?: SessionType;
}

export interface SessionEnd {
  messageId?: MessageId;
  endedByAgent?: boolean;
  /** Whether the session had begun. */
  markCompletedSession?: boolean;
}

/** Something for the agent's side. */
export interface CobrowseEvent {
  type: string;
  payload: LooseRecord;
}

interface PressedLink {
  conversationId?: ConversationId;
  messageId?: MessageId;
  buttonId?: string;
  attachment?: Attachment;
}

export const cobrowseActions = {
  initiateCobrowseSession: (session: SavedCobrowseSession) => ({
    type: TYPES.COBROWSE_SESSION_INITIATED,
    payload: session,
  }),
  setupCobrowseSession: () => ({type: TYPES.COBROWSE_SESSION_SETTING_UP, payload: {}}),
  /** The agent enters the code to join. */
  markCobrowseSessionStarting: (started: {otp?: string; additionalInfo?: unknown}) => ({
    type: TYPES.COBROWSE_SESSION_STARTING,
    payload: started,
  }),
  markCobrowseSessionStarted: () => ({type: TYPES.COBROWSE_SESSION_STARTED, payload: {}}),
  // The reducer has no case for this type, so on its own it leaves the session state as it was,
  // unlike `markCobrowseSessionFailed`.
  markCobrowseSessionStartFailed: (failure: CobrowseFailure) => ({
    type: TYPES.COBROWSE_SESSION_START_FAILED,
    payload: failure,
  }),
  // The reducer spreads this payload over the session. A `messageId` in it, even an undefined one,
  // would replace the stored one, so the type leaves it out.
  markCobrowseSessionFailed: (failure: Omit<CobrowseFailure, 'messageId'>) => ({
    type: TYPES.COBROWSE_SESSION_FAILED,
    payload: failure,
  }),
  // Names the three fields, so anything else on the argument stays out of the payload. With
  // `endedByAgent` the reducer keeps the session as ENDED, without it the state is emptied.
  endCobrowseSession: ({messageId, endedByAgent, markCompletedSession}: SessionEnd) => ({
    type: TYPES.COBROWSE_SESSION_ENDED,
    payload: {messageId, endedByAgent, markCompletedSession},
  }),
  acceptCobrowseRemoteControlRequest: (answer: {shouldNotifyAgent?: boolean} = {}) => ({
    type: TYPES.COBROWSE_REMOTE_CONTROL_ACCEPT,
    payload: answer,
  }),
  rejectCobrowseRemoteControlRequest: () => ({type: TYPES.COBROWSE_REMOTE_CONTROL_REJECT, payload: {}}),
  endCobrowseRemoteControl: () => ({type: TYPES.COBROWSE_REMOTE_CONTROL_END, payload: {}}),
  publishCobrowseEvent: (event: CobrowseEvent) => ({type: TYPES.COBROWSE_EVENT_PUBLISH, payload: event}),
  publishCobrowseReportingEvent: (event: LooseRecord) => ({
    type: TYPES.COBROWSE_REPORTING_EVENT_PUBLISH,
    payload: event,
  }),
  persistCobrowseSession: (saved: {state: SavedCobrowseSession}) => ({
    type: TYPES.COBROWSE_SESSION_PERSIST,
    payload: saved,
  }),
  // Changes no state yet. The session is replaced only when `resumeCobrowseSessionSucceeded`
  // brings the saved one.
  resumeCobrowseSession: (saved: {state: SavedCobrowseSession}) => ({
    type: TYPES.COBROWSE_SESSION_RESUME,
    payload: saved,
  }),
  resumeCobrowseSessionSucceeded: (saved: {state: SavedCobrowseSession}) => ({
    type: TYPES.COBROWSE_SESSION_RESUME_SUCCEEDED,
    payload: saved,
  }),
  resetCobrowseSessionState: () => ({type: TYPES.COBROWSE_SESSION_STATE_RESET, payload: {}}),
  // Works in two calls: the first takes the pressed link, the second the optional settle pair, and
  // only then is the action built. The url is looked up in that second call and is undefined when
  // the button has no action details.
  openAgentPresentUrl:
    ({conversationId, messageId, buttonId, attachment}: PressedLink) =>
    (promise?: SettlePair): StoreAction => ({
      type: TYPES.OPEN_AGENT_PRESENT_URL,
      payload: {conversationId, messageId, url: getActionDetails(buttonId, attachment)?.url},
      promise,
    }),
};
