import {useEffect, useMemo} from 'react';
import {useDispatch, useSelector} from 'react-redux';
import {LANDING_SCREENS} from '../../core/landingScreens';
import {NATIVE_ACTION_TYPES} from '../../state/actions/types';
import {NEW_CONVERSATION_ID} from '../../state/messages/reservedIds';
import {getAuthTransitionState} from '../../state/native/nativeSelectors';
import {getNativeState, type RootState} from '../../state/rootState';
import type {ChatInitialisation} from '../../ui-foundation/contexts/ChatInitialisationContext';
import {useLatest} from '../../ui-foundation/contexts/hooks';
import {isConversationLandingScreen} from '../contexts/landing';

/** Makes the messenger open with the conversation in which the user has just signed in. */
export function resumeConversation(
  context: ChatInitialisation,
  conversationId: string | undefined,
): ChatInitialisation {
  if (!conversationId || isConversationLandingScreen(context)) return context;
  return conversationId === NEW_CONVERSATION_ID
    ? {...context, landingScreen: LANDING_SCREENS.NEW_CONVERSATION, params: {...context.params}}
    : {
        ...context,
        landingScreen: LANDING_SCREENS.EXISTING_CONVERSATION,
        params: {...context.params, conversationId},
      };
}

interface AuthTransition {
  /** The record as the host gave it: what an earlier transition made of it would be changed again. */
  chatInitialisationContext: ChatInitialisation;
  setChatInitialisationContext: (context: ChatInitialisation) => void;
}

/** While the user changes from a visitor to a known one, the store is emptied and filled anew. */
export function useAuthTransition({chatInitialisationContext, setChatInitialisationContext}: AuthTransition) {
  const dispatch = useDispatch();
  const {isTransitionInProgress = false, conversationId} =
    useSelector((state: RootState) => getAuthTransitionState(getNativeState(state))) ?? {};
  const enhancedChatInitialisationContext = useMemo(
    () => resumeConversation(chatInitialisationContext, conversationId),
    [chatInitialisationContext, conversationId],
  );

  useEffect(() => {
    if (enhancedChatInitialisationContext !== chatInitialisationContext) {
      setChatInitialisationContext(enhancedChatInitialisationContext);
    }
  }, [enhancedChatInitialisationContext, chatInitialisationContext, setChatInitialisationContext]);

  // A sign-in that fails takes the screens away. The next one that works goes on where the user was.
  const latest = useLatest(isTransitionInProgress);
  useEffect(
    () => () => {
      if (!latest.current) dispatch({type: NATIVE_ACTION_TYPES.RESET_AUTH_TRANSITION});
    },
    [dispatch, latest],
  );

  return {isTransitionInProgress, enhancedChatInitialisationContext};
}
