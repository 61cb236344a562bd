/*
 * Holds the co-browse session and moves it through its states as actions arrive. Starting and
 * resuming build a new record, while setup, start and remote control change one field of the
 * present one. A reset, or an end that isn't marked as the agent's, empties it. Action types
 * without a case leave the state untouched.
 */
import type {ConversationId, LooseRecord, MessageId, StoreAction, UserId} from '../../core/records';
import {namesOf} from '../../core/utils/names';
import {prefixTypes} from '../actions/types';

export const COBROWSE_ACTION_TYPES = prefixTypes('@cobrowse/', [
  'COBROWSE_SESSION_INITIATED',
  'COBROWSE_SESSION_SETTING_UP',
  'COBROWSE_SESSION_STARTING',
  'COBROWSE_SESSION_STARTED',
  'COBROWSE_SESSION_START_FAILED',
  'COBROWSE_SESSION_FAILED',
  'COBROWSE_SESSION_ENDED',
  'COBROWSE_SESSION_STATE_RESET',
  'COBROWSE_SESSION_PERSIST',
  'COBROWSE_SESSION_RESUME',
  'COBROWSE_SESSION_RESUME_SUCCEEDED',
  'COBROWSE_REMOTE_CONTROL_PENDING',
  'COBROWSE_REMOTE_CONTROL_ACCEPT',
  'COBROWSE_REMOTE_CONTROL_REJECT',
  'COBROWSE_REMOTE_CONTROL_END',
  'COBROWSE_EVENT_PUBLISH',
  'COBROWSE_REPORTING_EVENT_PUBLISH',
  'OPEN_AGENT_PRESENT_URL',
]);

export const SESSION_STATE = namesOf('INITIATED', 'SETUP', 'STARTED', 'FAILED', 'RESUMED', 'ENDED');

export const REMOTE_CONTROL_STATE = namesOf('PENDING', 'ACTIVE', 'INACTIVE');

export const MODE = namesOf('REMOTE_CONTROL', 'FULL_DEVICE');

/** The user agreed to be watched, or the agent presents a page. */
export const COBROWSE_TYPE = namesOf('REQUEST', 'AGENT_PRESENT');

/** The one co-browse session; an empty record stands for none. */
export interface CobrowseState extends LooseRecord {
  sessionState?: keyof typeof SESSION_STATE;
  /** The message that invited. */
  messageId?: MessageId;
  conversationId?: ConversationId;
  agentId?: UserId;
  type?: keyof typeof COBROWSE_TYPE;
  agentPresentUrl?: string;
  /** Of a session that was saved. */
  hasStarted?: boolean;
  /**
   * Moves by the remote control actions. Setup, start and an end by the agent carry it over
   * unchanged.
   */
  remoteControlState?: keyof typeof REMOTE_CONTROL_STATE;
  reason?: unknown;
}

/** Neither over nor failed. */
export const isCobrowseRunning = ({messageId, sessionState}: CobrowseState): boolean =>
  Boolean(messageId && sessionState) &&
  sessionState !== SESSION_STATE.ENDED &&
  sessionState !== SESSION_STATE.FAILED;

interface CobrowsePayload extends CobrowseState {
  endedByAgent?: boolean;
  /** A session that was saved. */
  state?: CobrowseState;
}

function startSession({
  messageId,
  conversationId,
  agentId,
  type,
  agentPresentUrl,
}: CobrowsePayload): CobrowseState {
  // Built from the payload alone, so no reason, `hasStarted` or remote control state of an earlier
  // session survives. The page's url is kept for AGENT_PRESENT only; with REQUEST or no type it is
  // dropped.
  const session = {sessionState: SESSION_STATE.INITIATED, messageId, conversationId, agentId, type};
  return type === COBROWSE_TYPE.AGENT_PRESENT ? {...session, agentPresentUrl} : session;
}

export function cobrowseReducer(state: CobrowseState = {}, action: StoreAction): CobrowseState {
  // An action without a payload reads as an empty one, so the cases can take fields from it
  // without a check.
  const payload = (action.payload ?? {}) as CobrowsePayload;
  switch (action.type) {
    case COBROWSE_ACTION_TYPES.COBROWSE_SESSION_INITIATED:
      return startSession(payload);
    case COBROWSE_ACTION_TYPES.COBROWSE_SESSION_SETTING_UP:
      return {...state, sessionState: SESSION_STATE.SETUP};
    case COBROWSE_ACTION_TYPES.COBROWSE_SESSION_STARTED:
      return {...state, sessionState: SESSION_STATE.STARTED};
    case COBROWSE_ACTION_TYPES.COBROWSE_SESSION_FAILED:
      // The order counts: the payload brings the reason over the stored fields, and `sessionState`
      // comes last so that the payload cannot replace it.
      return {...state, ...payload, sessionState: SESSION_STATE.FAILED};
    case COBROWSE_ACTION_TYPES.COBROWSE_SESSION_ENDED:
      // After an end by the agent the record stays readable, `messageId` included. It no longer
      // counts as running, because `isCobrowseRunning` rules out ENDED.
      return payload.endedByAgent ? {...state, sessionState: SESSION_STATE.ENDED} : {};
    case COBROWSE_ACTION_TYPES.COBROWSE_SESSION_STATE_RESET:
      return {};
    case COBROWSE_ACTION_TYPES.COBROWSE_SESSION_RESUME_SUCCEEDED:
      // Replaces the state instead of merging into it, and RESUMED overrides the saved
      // `sessionState`. If nothing was saved, only RESUMED remains, and without a `messageId` that
      // doesn't count as running.
      return {...payload.state, sessionState: SESSION_STATE.RESUMED};
    case COBROWSE_ACTION_TYPES.COBROWSE_REMOTE_CONTROL_PENDING:
      return {...state, remoteControlState: REMOTE_CONTROL_STATE.PENDING};
    case COBROWSE_ACTION_TYPES.COBROWSE_REMOTE_CONTROL_ACCEPT:
      return {...state, remoteControlState: REMOTE_CONTROL_STATE.ACTIVE};
    case COBROWSE_ACTION_TYPES.COBROWSE_REMOTE_CONTROL_REJECT:
    case COBROWSE_ACTION_TYPES.COBROWSE_REMOTE_CONTROL_END:
      return {...state, remoteControlState: REMOTE_CONTROL_STATE.INACTIVE};
    default:
      return state;
  }
}
