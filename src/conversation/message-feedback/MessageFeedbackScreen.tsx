/*
 * Asks the store for the form that follows a dislike and shows a loader, an error view or the
 * form, depending on how that went. Two ways lead to submit: the form's own button through send,
 * and leaving the screen through useOnceGone. The ref isSubmitted joins them, so that leaving
 * after a sent form adds no second dislike. Callbacks read props and store values through latest,
 * which keeps them from running or changing again with every render.
 */
import {memo, useCallback, useEffect, useRef, useState} from 'react';
import {View} from 'react-native';
import {useSelector} from 'react-redux';
import {chatSession} from '../../core/chatSession';
import type {ConversationId, MessageId} from '../../core/records';
import type {FormSubmitPayload} from '../../forms/model/types';
import {SomethingWentWrongScreen} from '../../shell/errors/SomethingWentWrongScreen';
import {ACTION_LIST_SCENES} from '../../shell/sheets/actionListScenes';
import type {SheetAction} from '../../shell/sheets/actions';
import {getMessageFeedbackState, type RootState} from '../../state/rootState';
import {useStoreDispatch} from '../../state/useStoreDispatch';
import {
  messageFeedbackConfigLoadStart,
  messageFeedbackConfigReset,
} from '../../sync/feedback/messageFeedbackActions';
import {useMessageDraft} from '../../sync/sending/drafts';
import {useActionListContext} from '../../ui-foundation/contexts/ActionListContext';
import {useLatest, useOnceGone} from '../../ui-foundation/contexts/hooks';
import type {SceneNavigation} from '../../ui-foundation/contexts/NavigationContext';
import {Loader} from '../../ui-foundation/kit/motion/Loader';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import {getFeedbackBackgroundColor} from '../../ui-foundation/theme/tokens';
import {FeedbackFormPage} from './FeedbackFormPage';
import {FEEDBACK_ACTIONS} from './feedbackTypes';
import {useMessageFeedbackSubmit} from './useMessageFeedbackSubmit';
import {useSheetHeight} from './useSheetHeight';

interface MessageFeedbackScreenProps {
  conversationId?: ConversationId;
  /** The message that was no help. */
  messageId: MessageId;
  /** What the message's menu offers besides its like and dislike. */
  defaultActions?: readonly SheetAction[];
  navigation?: SceneNavigation;
  isFocused?: boolean;
}

/**
 * Used until the form has loaded. After that undefined is passed, and useSheetHeight leaves the
 * sheet as it is.
 */
const HEIGHT_WITHOUT_FORM = 300;

const styles = StyleSheet.generate(({colors, styles}) => ({
  page: {flex: 1, justifyContent: 'center', backgroundColor: getFeedbackBackgroundColor(styles, colors)},
}));

/** Asks why an answer was no help. However the user leaves it, the dislike is sent, and sent once. */
export const MessageFeedbackScreen = memo(function MessageFeedbackScreen({
  conversationId,
  messageId,
  defaultActions,
  navigation,
  isFocused,
}: MessageFeedbackScreenProps) {
  const {data, meta} = useSelector((state: RootState) => getMessageFeedbackState(state).config);
  const dispatch = useStoreDispatch();
  const submit = useMessageFeedbackSubmit({messageId});
  const draft = useMessageDraft('dislike', {conversationId, messageId});
  // A ref and not state: the leaving callback has to see the new value at once, even if no further
  // render takes place.
  const isSubmitted = useRef(false);
  const latest = useLatest({submit, meta, navigation, defaultActions});
  useSheetHeight(meta.loaded ? undefined : HEIGHT_WITHOUT_FORM, isFocused);
  const holdInput = useActionListContext()?.holdInput;
  // Every hold is paired with a release of the same function, also when the context hands out
  // another one.
  useEffect(() => {
    holdInput?.(true);
    return () => holdInput?.(false);
  }, [holdInput]);

  // Runs when the screen appears, not when the config changes, so a failed load is not repeated
  // while the screen stays open. The list of actions is refreshed right away, and whoever goes
  // back to it finds the other actions without the like and the dislike. With none given it stays
  // as it was.
  useEffect(() => {
    const {meta, navigation, defaultActions} = latest.current;
    if (defaultActions?.length) navigation?.refresh(ACTION_LIST_SCENES.ActionList, {actions: defaultActions});
    if (!meta.loaded) dispatch(messageFeedbackConfigLoadStart());
  }, [dispatch, latest]);

  // Taken at the first render and kept: the check below is about the session in which the screen
  // was opened, not the one that is current when it goes.
  const [session] = useState(chatSession.get);
  useOnceGone(() => {
    // After a logout the dislike would be the next user's.
    if (session.isOver) return;
    // Nothing was filled in on this way out, so the dislike goes without answers. No navigation is
    // passed either, and submit therefore pops nothing.
    if (!isSubmitted.current) submit({actionType: FEEDBACK_ACTIONS.DISLIKE});
    if (meta.error) dispatch(messageFeedbackConfigReset());
  });

  const send = useCallback(
    (response: FormSubmitPayload) => {
      if (isSubmitted.current) return;
      // Set before submit, because submit begins with popToRoot. If the screen went away during
      // that call with the flag still false, the leaving callback would send the dislike again.
      isSubmitted.current = true;
      const {submit, navigation} = latest.current;
      submit({response, navigation, actionType: FEEDBACK_ACTIONS.DISLIKE});
    },
    [latest],
  );

  // An error wins over loaded: with both set, the error view is shown and not the form.
  if (meta.loaded && !meta.error)
    return <FeedbackFormPage config={data} draft={draft} isFocused={isFocused} onFeedbackSubmit={send} />;
  return <View style={styles.page}>{meta.error ? <SomethingWentWrongScreen /> : <Loader size={28} />}</View>;
});
