/*
 * Records when each video call began and whether it still runs, and which call is the current one.
 * The action creators read the clock, so the reducer depends on nothing but its arguments.
 */
import type {ConversationId, StoreAction} from '../../core/records';
import {prefixTypes} from '../actions/types';

const VIDEO_CALL_ACTION_TYPES = prefixTypes('native/', ['SET_VIDEO_CALL_START', 'SET_VIDEO_CALL_END']);

export interface VideoCallState {
  /** By the id of the video conversation; ended calls stay. */
  conversations: Readonly<Record<ConversationId, {startTime?: number; isCallInProgress: boolean}>>;
  /** The call that was started last: "" before any, null after an end. */
  currentConversation: ConversationId | null;
}

interface VideoCallPayload {
  conversationId: ConversationId;
  startTime?: number;
}

export const setVideoCallStart = ({conversationId}: VideoCallPayload) => ({
  type: VIDEO_CALL_ACTION_TYPES.SET_VIDEO_CALL_START,
  payload: {conversationId, startTime: Date.now()},
});

export const setVideoCallEnd = ({conversationId}: VideoCallPayload) => ({
  type: VIDEO_CALL_ACTION_TYPES.SET_VIDEO_CALL_END,
  payload: {conversationId, endTime: Date.now()},
});

const INITIAL_STATE: VideoCallState = {conversations: {}, currentConversation: ''};

/**
 * Starting "v" at time 5 stores {startTime: 5, isCallInProgress: true} under "v" and makes it
 * current. Ending it keeps the 5, turns the flag to false and sets the current conversation to
 * null.
 */
export function videoCallReducer(
  state: VideoCallState = INITIAL_STATE,
  {type, payload}: StoreAction,
): VideoCallState {
  if (
    type !== VIDEO_CALL_ACTION_TYPES.SET_VIDEO_CALL_START &&
    type !== VIDEO_CALL_ACTION_TYPES.SET_VIDEO_CALL_END
  ) {
    return state;
  }
  const {conversationId, startTime} = payload as VideoCallPayload;
  const isStart = type === VIDEO_CALL_ACTION_TYPES.SET_VIDEO_CALL_START;
  // A new start replaces the whole entry of an earlier call. An end for an unknown id spreads
  // undefined, which adds nothing, and so leaves an entry without a start time.
  const call = isStart
    ? {startTime, isCallInProgress: true}
    : {...state.conversations[conversationId], isCallInProgress: false};
  return {
    conversations: {...state.conversations, [conversationId]: call},
    currentConversation: isStart ? conversationId : null,
  };
}
