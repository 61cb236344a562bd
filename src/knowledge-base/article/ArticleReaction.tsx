/*
 * Asks below an article whether it helped, and thanks the reader once there is an answer.
 * useArticleFeedback holds the answer and decides whether help is offered and whether faces show;
 * this component draws that state and speaks the thanks. Where help is offered, a start button
 * appears that opens a conversation on the current stack of scenes.
 */
import {memo, type Ref, useEffect} from 'react';
import {Text, View} from 'react-native';
import type {ConversationId} from '../../core/records';
import {useHomeConversationActions} from '../../home/start/homeConversationActions';
import {StartConversationButton} from '../../home/start/StartConversationButton';
import {hiddenFromScreenReader} from '../../platform/accessibility/accessibility';
import {screenReader} from '../../platform/accessibility/screenReader';
import {Icon} from '../../ui-foundation/icons/Icon';
import {ICON_NAMES} from '../../ui-foundation/icons/names';
import {defineMessages} from '../../ui-foundation/intl/formatMessage';
import {useIntl} from '../../ui-foundation/intl/IntlProvider';
import {Accessibility} from '../../ui-foundation/kit/accessible/Accessibility';
import {BUTTON_SIZES, BUTTON_VARIANTS} from '../../ui-foundation/kit/buttons/buttonTypes';
import {StyledButton} from '../../ui-foundation/kit/buttons/StyledButton';
import {StackedProfileImages} from '../../ui-foundation/kit/images/StackedProfileImages';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import {FEEDBACK_DIRECTION} from '../../ui-foundation/theme/styleValues';
import {styleVariablesGenerator} from '../../ui-foundation/theme/tokens';
import {useArticleFeedback} from './useArticleFeedback';

const messages = defineMessages({
  articleHelpfulQuestion: 'Was this article helpful?',
  yes: 'Yes',
  no: 'No',
  thankYouMessage: 'Thank you for your feedback!',
  needHelpMessage: 'Still facing an issue? Chat with our team',
});

/**
 * The key is also what hasConfiguredIcon is asked about, and data is the answer itself, compared
 * with userFeedback to mark the chosen button. The emoji stands in where no icon is configured.
 */
const ANSWERS = [
  {key: 'like', data: true, label: messages.yes, iconName: ICON_NAMES.LIKE, emoji: '👍'},
  {key: 'dislike', data: false, label: messages.no, iconName: ICON_NAMES.DISLIKE, emoji: '👎'},
];

const styles = StyleSheet.generate(({styles, colors, on, textTypes}) => {
  const {widget} = styles.knowledgeBase.article;
  // The theme puts question and answers side by side or below each other. In a row the box is
  // stretched and the question takes the room that the answers leave; in a column the question is
  // centred.
  const isRow = widget.feedback.direction === FEEDBACK_DIRECTION.ROW;
  return {
    box: {
      gap: 20,
      paddingVertical: 14,
      paddingHorizontal: 16,
      alignItems: 'center',
      borderWidth: widget.borderWidth,
      borderColor: colors.silver,
      borderRadius: 12,
    },
    asking: {
      flexDirection: isRow ? 'row' : 'column',
      alignItems: 'center',
      gap: 8,
      ...(isRow && {alignSelf: 'stretch'}),
    },
    question: {
      ...styleVariablesGenerator.withDynamicFont('knowledgeBase.article.widget.feedback'),
      color: on.page(colors.anchor),
      textAlign: isRow ? 'left' : 'center',
      ...(isRow && {flex: 1}),
    },
    answers: {flexDirection: 'row', gap: 16},
    answer: {minHeight: 40, paddingTop: 4},
    notChosen: {opacity: 0.4},
    feedback: {gap: 12, alignItems: 'center', alignSelf: 'stretch'},
    thanks: {flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 8},
    thanksText: {
      ...textTypes.body_XS_light,
      color: on.page(colors.anchor),
      textAlign: 'center',
      flexShrink: 1,
    },
  };
});

/**
 * All but ref is handed to useArticleFeedback as its options.
 */
interface ArticleReactionProps {
  articleId: string;
  conversationId?: ConversationId;
  onSubmitFeedback?: () => void;
  /** The part that shows after an answer. */
  ref?: Ref<View>;
}

/** Asks whether the article has helped. Where it has not, somebody of the brand can. */
export const ArticleReaction = memo(function ArticleReaction({ref, ...options}: ArticleReactionProps) {
  const {formatMessage} = useIntl();
  const startConversation = useHomeConversationActions();
  // What isn't named here stays together in feedback: the submit handler, the icon test and the
  // pictures.
  const {userFeedback, isChatInactive, shouldShowHelp, ...feedback} = useArticleFeedback(options);
  // Compared with undefined because false is an answer too, the "No".
  const hasAnswered = userFeedback !== undefined;
  // The same text is shown and spoken, so the two can't drift apart.
  const thanks = formatMessage(shouldShowHelp ? messages.needHelpMessage : messages.thankYouMessage);
  // The thanks appear away from the button that has the focus, so a screen reader wouldn't read
  // them by itself. They are spoken again if the text changes after the answer, for instance when
  // help becomes available.
  useEffect(() => {
    if (hasAnswered) screenReader.announce(thanks);
  }, [hasAnswered, thanks]);
  // Stands after the hooks, as React needs them to run in the same order at each drawing.
  if (isChatInactive) return null;

  // Before an answer userFeedback is undefined and equals neither true nor false, so no button is
  // selected or faded. After "Yes" it is true: the first button is selected, and the second, whose
  // data is false, matches !data and fades. Both buttons share one submit handler and stay
  // pressable after an answer. The ref sits on the part with the thanks, so it is empty until
  // there is an answer. The pictures are hidden from the screen reader, which gets the text beside
  // them.
  return (
    <View style={styles.box}>
      <View style={styles.asking}>
        <Accessibility.Text style={styles.question}>
          {formatMessage(messages.articleHelpfulQuestion)}
        </Accessibility.Text>
        <View style={styles.answers}>
          {ANSWERS.map(({key, data, label, iconName, emoji}) => (
            <StyledButton
              key={key}
              size={BUTTON_SIZES.MEDIUM}
              variant={BUTTON_VARIANTS.TERTIARY}
              label={
                <Text>
                  {feedback.hasConfiguredIcon(key) ? <Icon name={iconName} size={20} /> : emoji}
                  {` ${formatMessage(label)}`}
                </Text>
              }
              labelContainerStyle={[styles.answer, userFeedback === !data && styles.notChosen]}
              buttonProps={{
                data,
                accessibilityConfig: {
                  accessibilityLabel: formatMessage(label),
                  accessibilityState: {selected: userFeedback === data},
                },
              }}
              onPress={feedback.onSubmitFeedback}
            />
          ))}
        </View>
      </View>
      {hasAnswered && (
        <View ref={ref} style={styles.feedback}>
          <View style={styles.thanks}>
            {feedback.shouldShowImages && (
              <View {...hiddenFromScreenReader(true)}>
                <StackedProfileImages images={feedback.images} />
              </View>
            )}
            <Accessibility.Text style={styles.thanksText}>{thanks}</Accessibility.Text>
          </View>
          {shouldShowHelp && <StartConversationButton onAction={startConversation} />}
        </View>
      )}
    </View>
  );
});
