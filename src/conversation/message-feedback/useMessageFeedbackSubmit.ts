import {useCallback} from 'react';
import type {LooseRecord, MessageId} from '../../core/records';
import type {FormSubmitPayload} from '../../forms/model/types';
import {isFieldValueEmpty} from '../../forms/validation/emptiness';
import {useStoreDispatch} from '../../state/useStoreDispatch';
import {messageFeedbackSubmit} from '../../sync/feedback/messageFeedbackActions';
import type {SceneNavigation} from '../../ui-foundation/contexts/NavigationContext';
import {FEEDBACK_ACTIONS} from './feedbackTypes';

interface Feedback {
  /** The filled form after a dislike. */
  response?: FormSubmitPayload;
  /** Of the sheet that closes now. */
  navigation?: SceneNavigation;
  actionType?: string;
}

/** What was answered; nothing when all was left open. */
export function toFilledForm(answers: LooseRecord = {}): {plainFieldValues: LooseRecord} | undefined {
  const given = Object.entries(answers).filter(([, answer]) => !isFieldValueEmpty(answer));
  if (given.length === 0) return undefined;
  return {plainFieldValues: Object.fromEntries(given.map(([name, answer]) => [name, {values: answer}]))};
}

/** Gives the function that sends a like or a dislike of a message. */
export function useMessageFeedbackSubmit({messageId}: {messageId: MessageId}) {
  const dispatch = useStoreDispatch();
  return useCallback(
    ({response, navigation, actionType}: Feedback) => {
      navigation?.popToRoot();
      if (actionType === FEEDBACK_ACTIONS.LIKE) {
        dispatch(messageFeedbackSubmit({messageId, feedbackRating: 1}));
        return;
      }
      const filledForm = toFilledForm(response?.payload.values);
      dispatch(messageFeedbackSubmit({messageId, feedbackRating: 0, ...(filledForm && {filledForm})}));
    },
    [dispatch, messageId],
  );
}
