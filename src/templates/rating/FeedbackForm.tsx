/*
 * Runs the rating form of a message, from the tap to the action. A tap reaches rate, which stores
 * it through enter in the state and in the message's draft. Without a comment field it is sent at
 * once; with one, the submit button sends rating and comment together. The kind of scale is
 * settled in order: isNPS first, then hasStars, and faces for the rest.
 */
import {useState} from 'react';
import {View} from 'react-native';
import type {TemplateButton as ButtonRecord} from '../../core/records';
import {formStyles, formVariables} from '../../forms/fields/formStyles';
import type {InteractiveTemplateProps} from '../../shell/attachments/attachmentViews';
import {useMessageDraft} from '../../sync/sending/drafts';
import {testConstants} from '../../ui-foundation/a11y/testIds';
import {RichText} from '../../ui-foundation/html/RichText';
import {TemplateButton} from '../../ui-foundation/kit/buttons/TemplateButton';
import {filterUnwantedHTMLAttributes} from '../../ui-foundation/kit/htmlText';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import {CommentBox} from './CommentBox';
import {EmojiRating} from './EmojiRating';
import {NPSRating} from './NPSRating';
import {RatingLabels} from './RatingLabels';
import {hasStars, isNPS, type RatingKind} from './ratingTypes';
import {StarRating} from './StarRating';

interface FeedbackFields extends RatingKind {
  /** HTML, like the labels. */
  questionTitle?: string;
  feedbackLabels?: {label?: string}[];
  feedbackCommentEnabled?: boolean;
  feedbackCommentPlaceholder?: string;
  /** What was given, while it is on its way. */
  feedbackRating?: number;
  feedbackComment?: string;
  submit?: ButtonRecord;
}

const styles = StyleSheet.generate(({colors, on, textTypes}) => ({
  form: {flexGrow: 1, paddingVertical: 20, paddingHorizontal: 12},
  question: {marginBottom: 16},
  questionText: {...textTypes.headline_XS_bold, color: on.template(colors.textPrimary), textAlign: 'left'},
}));

/** Asks how it went. Without room for a comment, the first tap is the answer. */
export function FeedbackForm({
  attachment,
  conversationId,
  messageId,
  disabled: isClosed,
  onAction,
}: InteractiveTemplateProps<FeedbackFields>) {
  const {feedbackLabels, feedbackCommentEnabled, feedbackRating, feedbackComment, submit} = attachment;
  // The view leaves the page when the user scrolls far away.
  const draft = useMessageDraft('rating', {conversationId, messageId});
  // Read once, when the form mounts. A kept draft replaces the attachment's values as a whole, not
  // field by field: a draft with a rating but no comment leaves the comment empty even if the
  // attachment has one.
  const [{rating, comment}, setEntered] = useState(
    () => draft?.get() ?? {rating: feedbackRating, comment: feedbackComment},
  );
  // Replaces both values at once, in the state and in the draft. A caller that changes one has to
  // pass the other along, or it is lost.
  const enter = (entered: {rating?: number; comment?: string}) => {
    setEntered(entered);
    draft?.keep(entered);
  };
  // Compared with undefined, so that a rating of 0 also counts as given and locks the form.
  const isGiven = feedbackRating !== undefined;
  const disabled = isClosed || isGiven;

  // The type is the rating itself for a direct tap and the button's id for a submit; without one
  // nothing is sent. The rating is an argument because the state from this render is still the old
  // one right after enter. The parameter hides the attachment's field of the same name.
  const send = (type: string | number | undefined, feedbackRating: number | undefined) => {
    if (type !== undefined) onAction({type, payload: {values: {feedbackRating, feedbackComment: comment}}});
  };
  // The entry is stored before it is sent. Without a comment field, a tap on 4 sends type 4 with a
  // feedbackRating of 4; with one, it is just stored and waits for the submit button.
  const rate = ({data}: {data: {satisfactionValue: number}}) => {
    if (disabled) return;
    enter({rating: data.satisfactionValue, comment});
    if (!feedbackCommentEnabled) send(data.satisfactionValue, data.satisfactionValue);
  };

  // Where a tap is the answer, one that failed can be given again.
  const chosen = feedbackCommentEnabled || isGiven ? rating : undefined;
  // The three scales take the same props, so each has to report a tap as data.satisfactionValue,
  // the shape that rate reads.
  const scale = {satisfactionValue: chosen, disabled, onPress: rate};
  return (
    <View style={styles.form}>
      <RichText
        id={testConstants.feedbackQuestion}
        richText={filterUnwantedHTMLAttributes(attachment.questionTitle)}
        textStyle={styles.questionText}
        style={styles.question}
      />
      <RatingLabels labels={feedbackLabels} />
      {isNPS(attachment) ? (
        <NPSRating {...scale} />
      ) : hasStars(attachment) ? (
        <StarRating {...scale} uiConfig={attachment.uiConfig} />
      ) : (
        <EmojiRating {...scale} />
      )}
      {feedbackCommentEnabled && (
        <>
          <CommentBox
            comment={comment ?? ''}
            placeholder={attachment.feedbackCommentPlaceholder}
            disabled={disabled}
            onChange={text => enter({rating, comment: text})}
          />
          <View style={formStyles.buttons}>
            <TemplateButton
              size={formVariables.button.size}
              variant={formVariables.button.variant}
              id={submit?.id}
              title={submit?.title}
              isDisabled={disabled || rating === undefined}
              onPress={({data}) => send(data.buttonId, rating)}
            />
          </View>
        </>
      )}
    </View>
  );
}
