/*
 * Follows the store's submission state of one message and shows it as toasts: one that stays while
 * the rating is being sent, then one with the outcome, whose hiding resets the state. A second
 * effect clears up when the component goes. Both read through latest, so a new text or toast
 * context alone shows nothing again.
 */
import {useEffect} from 'react';
import {useSelector} from 'react-redux';
import type {ChatMessage} from '../../core/records';
import {useToastContext} from '../../shell/toasts/ToastContext';
import {ownValue} from '../../state/ownValue';
import {getMessageFeedbackState, type RootState} from '../../state/rootState';
import {useStoreDispatch} from '../../state/useStoreDispatch';
import {messageFeedbackReset} from '../../sync/feedback/messageFeedbackActions';
import {useLatest} from '../../ui-foundation/contexts/hooks';
import {useMessageFeedbackTexts} from './useMessageFeedbackTexts';

/** Tells how sending the rating of a message goes. */
export function useMessageFeedbackToast({id: messageId = ''}: ChatMessage): void {
  const submission = useSelector((state: RootState) =>
    ownValue(getMessageFeedbackState(state).submitFeedbackMeta, messageId),
  );
  // Without an entry all three are false: no toast is shown, and the cleanup has nothing to do.
  const {loading = false, success = false, error = false} = submission ?? {};
  const dispatch = useStoreDispatch();
  const latest = useLatest({
    toast: useToastContext(),
    texts: useMessageFeedbackTexts(),
    reset: () => dispatch(messageFeedbackReset(messageId)),
    isUnderWay: loading || success || error,
  });

  useEffect(() => {
    const {toast, texts, reset} = latest.current;
    // Loading is tested first, so an outcome left from an earlier attempt is not told during a new
    // one.
    if (loading) toast?.showToast({message: texts.feedbackSubmitInProgress, autoHide: false});
    else if (success || error) {
      const message = success ? texts.feedbackSubmitSuccess : texts.feedbackSubmitFailure;
      toast?.showToast({message, onHide: reset});
    }
  }, [loading, success, error, latest]);

  useEffect(
    () => () => {
      const {toast, reset, isUnderWay} = latest.current;
      // Whatever toast is showing belongs to another message, or to none.
      if (!isUnderWay) return;
      toast?.hideToast();
      // Without this the outcome would stay in the store and be told again when the message is
      // next mounted.
      reset();
    },
    [latest],
  );
}
