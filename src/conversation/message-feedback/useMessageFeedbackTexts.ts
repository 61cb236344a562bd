/*
 * Formats the whole table of messages with the current intl and gives the strings back under the
 * same keys, so callers do no formatting.
 */
import {useMemo} from 'react';
import {defineMessages} from '../../ui-foundation/intl/formatMessage';
import {useIntl} from '../../ui-foundation/intl/IntlProvider';

const messages = defineMessages({
  feedbackLikeAction: 'Like',
  feedbackDislikeAction: 'Dislike',
  feedbackSubmitSuccess: 'Feedback is submitted',
  feedbackSubmitInProgress: 'Submitting your feedback...',
  feedbackLikeActionAccessibilityLabel: 'Good Response',
  feedbackDislikeActionAccessibilityLabel: 'Bad Response',
  feedbackSubmitFailure: 'Feedback not submitted. Please try again',
});

type FeedbackTexts = Record<keyof typeof messages, string>;

export function useMessageFeedbackTexts(): FeedbackTexts {
  const {formatMessage} = useIntl();
  // The record stays the same until formatMessage changes, which matters because
  // useMessageFeedbackActions lists it among the dependencies of its own memo.
  return useMemo(() => {
    const texts = Object.entries(messages).map(([key, message]) => [key, formatMessage(message)]);
    return Object.fromEntries(texts) as FeedbackTexts;
  }, [formatMessage]);
}
