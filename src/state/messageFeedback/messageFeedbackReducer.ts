/*
 * Tracks the loading of the feedback form's settings and the sending of feedback. The settings
 * have one set of flags, while submissions keep theirs by message id, so several can be under way
 * without disturbing each other. Most steps merge a few flags into the earlier ones; a loaded
 * configuration replaces data and flags together. Every submission action has to carry a
 * `messageId` in its payload.
 */
import type {LooseRecord, MessageId, StoreAction} from '../../core/records';
import {namesOf} from '../../core/utils/names';

export const MESSAGE_FEEDBACK_ACTION_TYPES = namesOf(
  'MESSAGE_FEEDBACK_CONFIG_LOAD_START',
  'MESSAGE_FEEDBACK_CONFIG_LOADED',
  'MESSAGE_FEEDBACK_CONFIG_LOAD_FAILED',
  'MESSAGE_FEEDBACK_CONFIG_RESET',
  'MESSAGE_FEEDBACK_SUBMIT',
  'MESSAGE_FEEDBACK_SUBMIT_SUCCESS',
  'MESSAGE_FEEDBACK_SUBMIT_FAILURE',
  'MESSAGE_FEEDBACK_SUBMIT_RESET',
);

export interface SubmitFeedbackMeta {
  loading?: boolean;
  success?: boolean;
  error?: boolean;
}

export interface MessageFeedbackState {
  /** The server's settings: the questions of the feedback form. */
  config: {data: LooseRecord; meta: {loading: boolean; loaded: boolean; error: boolean}};
  submitFeedbackMeta: Readonly<Record<MessageId, SubmitFeedbackMeta>>;
}

/**
 * `loading` starts as true, so a form drawn before the first request shows as loading and not as
 * empty.
 */
const INITIAL_STATE: MessageFeedbackState = {
  config: {data: {}, meta: {loading: true, loaded: false, error: false}},
  submitFeedbackMeta: {},
};

export function messageFeedbackReducer(
  state: MessageFeedbackState = INITIAL_STATE,
  {type, payload}: StoreAction,
): MessageFeedbackState {
  const {config, submitFeedbackMeta} = state;

  // Leaves `config.data` alone, so settings that were loaded once stay readable during a reload,
  // after a failure and after a reset.
  const changeMeta = (meta: Partial<MessageFeedbackState['config']['meta']>) => ({
    ...state,
    config: {...config, meta: {...config.meta, ...meta}},
  });
  const changeSubmission = (meta: SubmitFeedbackMeta) => {
    // Read inside the helper and not at the top, because other actions of the store reach this
    // reducer too and may have no payload.
    const {messageId} = payload as {messageId: MessageId};
    const submission = {...submitFeedbackMeta[messageId], ...meta};
    return {...state, submitFeedbackMeta: {...submitFeedbackMeta, [messageId]: submission}};
  };

  switch (type) {
    case MESSAGE_FEEDBACK_ACTION_TYPES.MESSAGE_FEEDBACK_CONFIG_LOAD_START:
      // The other flags stay: a retry after a failure has `loading` and `error` both true until
      // its result arrives.
      return changeMeta({loading: true});
    case MESSAGE_FEEDBACK_ACTION_TYPES.MESSAGE_FEEDBACK_CONFIG_LOADED:
      return {
        ...state,
        config: {data: payload as LooseRecord, meta: {loading: false, loaded: true, error: false}},
      };
    case MESSAGE_FEEDBACK_ACTION_TYPES.MESSAGE_FEEDBACK_CONFIG_LOAD_FAILED:
      return changeMeta({loading: false, error: true});
    case MESSAGE_FEEDBACK_ACTION_TYPES.MESSAGE_FEEDBACK_CONFIG_RESET:
      // Puts back the initial flags, which means `loading` is true again.
      return changeMeta(INITIAL_STATE.config.meta);
    case MESSAGE_FEEDBACK_ACTION_TYPES.MESSAGE_FEEDBACK_SUBMIT:
      return changeSubmission({loading: true, success: false, error: false});
    case MESSAGE_FEEDBACK_ACTION_TYPES.MESSAGE_FEEDBACK_SUBMIT_SUCCESS:
      // `error` needs no mention, since the submit action before it has set it to false.
      return changeSubmission({loading: false, success: true});
    case MESSAGE_FEEDBACK_ACTION_TYPES.MESSAGE_FEEDBACK_SUBMIT_FAILURE:
      return changeSubmission({loading: false, error: true});
    case MESSAGE_FEEDBACK_ACTION_TYPES.MESSAGE_FEEDBACK_SUBMIT_RESET:
      // The entry stays with all its flags false; it is not removed.
      return changeSubmission({loading: false, success: false, error: false});
    default:
      return state;
  }
}
