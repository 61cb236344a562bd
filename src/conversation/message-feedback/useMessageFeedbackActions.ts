/*
 * Turns a message's rating into the like and dislike it still offers, and handles the choice of
 * one. A like goes straight to submit, and so does a dislike when the config has no formId. Any
 * other dislike opens the MessageFeedback scene, which then does the sending itself. Callers
 * inside a sheet pass the sheet's navigation to the handler; others, such as the icon row, leave
 * it out.
 */
import {useCallback, useMemo} from 'react';
import {ApplicationConfig} from '../../core/config/applicationConfig';
import type {ChatMessage} from '../../core/records';
import {PRESENTATION_TYPES, SCENE_NAMES, TRANSITION_TYPES} from '../../shell/navigation/sceneNames';
import type {ActionListNavigation} from '../../shell/sheets/actions';
import {useApplicationConfig} from '../../ui-foundation/contexts/ApplicationConfigContext';
import {useNavigation} from '../../ui-foundation/contexts/NavigationContext';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import {FEEDBACK_ACTIONS, type FeedbackAction, MESSAGE_FEEDBACK_SCENES} from './feedbackTypes';
import {getMessageFeedbackScenes} from './messageFeedbackScenes';
import {useMessageFeedbackSubmit} from './useMessageFeedbackSubmit';
import {useMessageFeedbackTexts} from './useMessageFeedbackTexts';

const iconColors = StyleSheet.generateVariables(({colors, on, styles: {chatMessage}}) => ({
  activeColor: on.conversation(chatMessage.feedback.selected.fill),
  defaultColor: chatMessage.feedback.fill ?? on.conversation(colors.textDarkGray),
}));

/** The like and the dislike of a message, as far as it still offers them, and what happens when one is chosen. */
export function useMessageFeedbackActions({id: messageId = '', conversationId, messagePayload}: ChatMessage) {
  // 1 is a like, 0 a dislike, and anything else counts as not rated. Compare with ===, since a
  // test for truthiness would take a dislike for no rating.
  const rating = messagePayload?.feedbackRating;
  const texts = useMessageFeedbackTexts();
  const submit = useMessageFeedbackSubmit({messageId});
  const navigation = useNavigation();
  const hasQuestions = Boolean(ApplicationConfig.getMessageFeedbackConfig(useApplicationConfig())?.formId);

  const actions = useMemo(() => {
    const {activeColor, defaultColor} = iconColors;
    const like: FeedbackAction = {
      id: FEEDBACK_ACTIONS.LIKE,
      label: texts.feedbackLikeAction,
      accessibilityConfig: {accessibilityLabel: texts.feedbackLikeActionAccessibilityLabel},
      iconConfig: {name: 'feedback-like', defaultColor, activeColor},
      selected: rating === 1,
    };
    const dislike: FeedbackAction = {
      id: FEEDBACK_ACTIONS.DISLIKE,
      label: texts.feedbackDislikeAction,
      accessibilityConfig: {accessibilityLabel: texts.feedbackDislikeActionAccessibilityLabel},
      iconConfig: {name: 'feedback-dislike', defaultColor, activeColor},
      selected: rating === 0,
    };
    // A rated message keeps just the chosen action: 1 gives the like, 0 gives the dislike,
    // undefined gives both with the like first.
    return [...(rating === 0 ? [] : [like]), ...(rating === 1 ? [] : [dislike])];
  }, [rating, texts]);

  const handleAction = useCallback(
    ({id}: {id?: string}, {navigation: sheet}: ActionListNavigation = {}) => {
      // Other ids have no effect, so a foreign menu entry cannot be sent as a rating.
      if (id !== FEEDBACK_ACTIONS.LIKE && id !== FEEDBACK_ACTIONS.DISLIKE) return;
      if (id === FEEDBACK_ACTIONS.LIKE || !hasQuestions) {
        // Outside a sheet the navigation is undefined here, and submit sends without popping
        // anything.
        submit({actionType: id, navigation: sheet});
        return;
      }
      // In a sheet the questions become its next scene. That call brings no scene config, so the
      // sheet must already know getMessageFeedbackScenes. Elsewhere a bottom sheet is opened with
      // the questions as its first scene, and the config goes along.
      const name = MESSAGE_FEEDBACK_SCENES.MessageFeedback;
      if (sheet) sheet.navigate(name, {transitionType: TRANSITION_TYPES.FADE, conversationId, messageId});
      else
        navigation?.navigate(SCENE_NAMES.ModalStackNavigator, {
          initial: [{name, sceneProps: {conversationId, messageId}}],
          sceneConfig: getMessageFeedbackScenes(),
          presentationType: PRESENTATION_TYPES.BOTTOM_SHEET,
        });
    },
    [hasQuestions, submit, navigation, conversationId, messageId],
  );
  return {actions, handleAction};
}
