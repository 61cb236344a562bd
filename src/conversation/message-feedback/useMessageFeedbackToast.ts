import {useEffect} from 'react';
import {useSelector} from 'react-redux';
import type {ChatMessage} from '../../core/records';
import {getFailedItemErrorLabel} from '../../media/failureTexts';
import {useToastContext} from '../../shell/toasts/ToastContext';
import {getAttachmentKind} from '../../state/messages/attachmentKinds';
import {ownValue} from '../../state/ownValue';
import {getMessageFeedbackState, type RootState} from '../../state/rootState';
import {useStoreDispatch} from '../../state/useStoreDispatch';
import {messageFeedbackReset} from '../../sync/feedback/messageFeedbackActions';
import {useLatest} from '../../ui-foundation/contexts/hooks';
import {useIntl} from '../../ui-foundation/intl/IntlProvider';
import {useMessageFeedbackTexts} from './useMessageFeedbackTexts';

/** Tells how sending the rating of a message goes, and that an answer could not be sent for which no message stands. */
export function useMessageFeedbackToast({id: messageId = '', messagePayload}: ChatMessage): void {
  const submission = useSelector((state: RootState) =>
    ownValue(getMessageFeedbackState(state).submitFeedbackMeta, messageId),
  );
  const {loading = false, success = false, error = false} = submission ?? {};
  const dispatch = useStoreDispatch();
  const kind = getAttachmentKind(messagePayload?.attachment?.type);
  const isRating = !kind?.isInteractive || kind.asksForFeedback;
  const {formatMessage} = useIntl();
  const texts = useMessageFeedbackTexts();
  const latest = useLatest({
    toast: useToastContext(),
    texts,
    failure: isRating ? texts.feedbackSubmitFailure : formatMessage(getFailedItemErrorLabel(undefined, 0)),
    reset: () => dispatch(messageFeedbackReset(messageId)),
    isUnderWay: loading || success || error,
  });

  useEffect(() => {
    const {toast, texts, failure, reset} = latest.current;
    if (loading) toast?.showToast({message: texts.feedbackSubmitInProgress, autoHide: false});
    else if (success || error) {
      const message = success ? texts.feedbackSubmitSuccess : failure;
      toast?.showToast({message, onHide: reset});
    }
  }, [loading, success, error, latest]);

  useEffect(
    () => () => {
      const {toast, reset, isUnderWay} = latest.current;
      // Whatever toast is showing belongs to another message, or to none.
      if (!isUnderWay) return;
      toast?.hideToast();
      reset();
    },
    [latest],
  );
}
