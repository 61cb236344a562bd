/*
 * Makes the messages that ask for a rating, with faces, stars or a recommendation. `rating` holds
 * the common question, labels and button, and the entries lay their own values over them. They
 * need nothing from the context.
 */
import type {Attachment} from '../../../../src/core/records';
import {submitButton} from './buttons';
import {type MakePayload, templatePayload} from './making';

/**
 * The attachment is spread last and replaces whole values. A key that is present but `undefined`
 * replaces too, which is how the stars alone lose the default labels.
 */
const rating =
  (attachment: Attachment): MakePayload =>
  () =>
    templatePayload('FEEDBACK_FORM', {
      questionTitle: 'How did we do today?',
      feedbackLabels: [{label: 'Not good'}, {label: 'Excellent'}],
      postSubmitTitle: 'Thank you for telling us',
      submit: submitButton('Send', 'FEEDBACK_POST_BACK'),
      ...attachment,
    });

/**
 * Sets the switch and the placeholder together, so that neither is given without the other.
 */
const withComment = (feedbackCommentPlaceholder: string) => ({
  feedbackCommentEnabled: true,
  feedbackCommentPlaceholder,
});

const faces = {feedbackType: 'csat', feedbackVariant: 'EMOJI'};
const stars = {feedbackType: 'csat', feedbackVariant: 'STAR'};
/**
 * Brings its own question and labels; the entry without a comment swaps the labels once more, for
 * 0 and 10.
 */
const recommendation = {
  feedbackType: 'nps',
  questionTitle: 'Would you tell a friend about us?',
  feedbackLabels: [{label: 'Never'}, {label: 'At once'}],
};

/** A tap is the answer where there is no room for a comment. */
export const ratings: Record<string, MakePayload> = {
  'rating with faces': rating(faces),
  'rating with faces and a comment': rating({...faces, ...withComment('Anything else?')}),
  'rating with stars': rating({...stars, ...withComment('What could be better?')}),
  'rating with stars alone': rating({...stars, feedbackLabels: undefined}),
  recommendation: rating({...recommendation, ...withComment('Why?')}),
  'recommendation without a comment': rating({
    ...recommendation,
    feedbackLabels: [{label: 0}, {label: 10}],
  }),
};
