import {useEffect, useMemo} from 'react';
import {useSelector, useStore} from 'react-redux';
import {LANDING_SCREENS} from '../../core/landingScreens';
import {EMPTY_OBJECT} from '../../core/utils/objects';
import {NATIVE_ACTION_TYPES} from '../../state/actions/types';
import {NEW_CONVERSATION_ID} from '../../state/messages/reservedIds';
import {getAuthTransitionState} from '../../state/native/nativeSelectors';
import {getNativeState, type RootState} from '../../state/rootState';
import {isConversationLandingScreen} from '../../sync/landing';
import type {ChatInitialisation} from '../../ui-foundation/contexts/ChatInitialisationContext';

/** Makes the messenger open with the conversation in which the user has just signed in, wherever it began before. */
export function resumeConversation(
  context: ChatInitialisation,
  conversationId: string | undefined,
): ChatInitialisation {
  if (!conversationId) return context;
  if (conversationId !== NEW_CONVERSATION_ID) {
    const {EXISTING_CONVERSATION: landingScreen} = LANDING_SCREENS;
    return {...context, landingScreen, params: {...context.params, conversationId}};
  }
  return isConversationLandingScreen(context)
    ? context
    : {...context, landingScreen: LANDING_SCREENS.NEW_CONVERSATION, params: {...context.params}};
}

const readTransition = (state: RootState) => getAuthTransitionState(getNativeState(state)) ?? EMPTY_OBJECT;

interface AuthTransition {
  /** The record as the host gave it: what an earlier transition made of it would be changed again. */
  chatInitialisationContext: ChatInitialisation;
  setChatInitialisationContext: (context: ChatInitialisation) => void;
}

/** While the user changes from a visitor to a known one, the store is emptied and filled anew. */
export function useAuthTransition({chatInitialisationContext, setChatInitialisationContext}: AuthTransition) {
  const store = useStore<RootState>();
  const {isTransitionInProgress = false, conversationId} = useSelector(readTransition);
  const enhancedChatInitialisationContext = useMemo(
    () => resumeConversation(chatInitialisationContext, conversationId),
    [chatInitialisationContext, conversationId],
  );

  useEffect(() => {
    if (enhancedChatInitialisationContext !== chatInitialisationContext) {
      setChatInitialisationContext(enhancedChatInitialisationContext);
    }
  }, [enhancedChatInitialisationContext, chatInitialisationContext, setChatInitialisationContext]);

  // A sign-in that fails takes the screens away. The next one that works goes on where the user was. They also go when
  // the session has expired, and must not come back before the next one has begun.
  useEffect(
    () => () => {
      const {isTransitionInProgress: isRunning} = readTransition(store.getState());
      if (!isRunning) store.dispatch({type: NATIVE_ACTION_TYPES.RESET_AUTH_TRANSITION});
    },
    [store],
  );

  return {isTransitionInProgress, enhancedChatInitialisationContext};
}
