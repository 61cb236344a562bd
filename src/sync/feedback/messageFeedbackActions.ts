/*
 * Builds the actions for rating a message and for loading the form asked after a dislike. Start
 * and submit ask for work, and the workers answer with the loaded, success or failure actions. A
 * submission carries the whole feedback, while its outcome names only the message it belongs to.
 */
import type {LooseRecord, MessageId} from '../../core/records';
import {MESSAGE_FEEDBACK_ACTION_TYPES as TYPES} from '../../state/messageFeedback/messageFeedbackReducer';

export interface MessageFeedback extends LooseRecord {
  messageId: MessageId;
  /** 1 for a like, 0 for a dislike. */
  feedbackRating: number;
  /** The answers to the server's questions after a dislike. */
  filledForm?: {plainFieldValues?: LooseRecord} & LooseRecord;
}

/**
 * Takes the type first and returns the creator, so that the three actions below share one payload
 * shape.
 */
const ofMessage = (type: string) => (messageId: MessageId) => ({type, payload: {messageId}});

export const messageFeedbackConfigLoadStart = () => ({
  type: TYPES.MESSAGE_FEEDBACK_CONFIG_LOAD_START,
  payload: {},
});
/**
 * The config is itself the payload, with no key around it.
 */
export const messageFeedbackConfigLoaded = (config: LooseRecord) => ({
  type: TYPES.MESSAGE_FEEDBACK_CONFIG_LOADED,
  payload: config,
});
export const messageFeedbackConfigLoadFailed = () => ({
  type: TYPES.MESSAGE_FEEDBACK_CONFIG_LOAD_FAILED,
  payload: {},
});
export const messageFeedbackConfigReset = () => ({type: TYPES.MESSAGE_FEEDBACK_CONFIG_RESET, payload: {}});

export const messageFeedbackSubmit = (feedback: MessageFeedback) => ({
  type: TYPES.MESSAGE_FEEDBACK_SUBMIT,
  payload: feedback,
});
export const messageFeedbackSubmitSuccess = ofMessage(TYPES.MESSAGE_FEEDBACK_SUBMIT_SUCCESS);
export const messageFeedbackSubmitFailure = ofMessage(TYPES.MESSAGE_FEEDBACK_SUBMIT_FAILURE);
export const messageFeedbackReset = ofMessage(TYPES.MESSAGE_FEEDBACK_SUBMIT_RESET);
