import {useState} from 'react';
import {useSelector} from 'react-redux';
import type {ConversationId} from '../../core/records';
import {useNetworkContext} from '../../shell/contexts/network';
import {LOADING_COMPONENTS} from '../../shell/loading/loadingComponents';
import {areConversationsLoaded} from '../../state/conversations/chatConversationSelectors';
import {
  findLastActiveConversationId,
  getConversations,
  getSortedConversations,
} from '../../state/conversations/selectors';
import {getChatConversationsState, type RootState} from '../../state/rootState';
import {isExistingConversationLandingScreen, isLastConversationLandingScreen} from '../../sync/landing';
import {useChatInitialisationContext} from '../../ui-foundation/contexts/ChatInitialisationContext';
import {ExistingConversationView} from './ExistingConversationView';
import {NewConversationView} from './NewConversationView';

interface ChatConversationContainerProps {
  conversationId?: ConversationId | null;
}

/** So many failures in a row show that the list will not come soon, and the user may begin anew. */
const FAILURES_TO_WAIT_OUT = 3;

/**
 * A list that could not be loaded does not tell which conversation was the last: a new one would take the place of one
 * that is still open.
 */
function useIsLastConversationUnknown(): boolean {
  const isConnected = useNetworkContext() !== false;
  const failedLoads = useSelector(
    (state: RootState) => getConversations(getChatConversationsState(state)).failedLoads,
  );
  // Failures without a connection say nothing about the server.
  const [offlineFailures, setOfflineFailures] = useState(0);
  if (!isConnected && offlineFailures !== failedLoads) setOfflineFailures(failedLoads);
  return failedLoads > 0 && failedLoads - offlineFailures < FAILURES_TO_WAIT_OUT;
}

/** The conversation that the messenger opens with: a given one, the latest that is still open, or a new one. */
export function ChatConversationContainer({conversationId: givenId}: ChatConversationContainerProps) {
  const chatInitialisationContext = useChatInitialisationContext();
  const opensExisting =
    isLastConversationLandingScreen(chatInitialisationContext) ||
    isExistingConversationLandingScreen(chatInitialisationContext) ||
    givenId != null;
  const mustWait = useIsLastConversationUnknown() && opensExisting && !givenId;
  const areLoaded = useSelector(areConversationsLoaded);
  const chosenId = useSelector((state: RootState) =>
    areLoaded
      ? givenId || findLastActiveConversationId(getSortedConversations(getChatConversationsState(state)))
      : undefined,
  );
  const choice = useChoice(areLoaded, chosenId, mustWait);

  if (!choice) return <LOADING_COMPONENTS.ChatLoadingView />;
  return choice.id && opensExisting ? (
    <ExistingConversationView
      conversationId={choice.id}
      chatInitialisationContext={chatInitialisationContext}
    />
  ) : (
    <NewConversationView chatInitialisationContext={chatInitialisationContext} />
  );
}

/** What is chosen when the conversations have loaded stays, whatever becomes active later. */
function useChoice(areLoaded: boolean, id: ConversationId | undefined, mustWait: boolean) {
  const [choice, setChoice] = useState<{id: ConversationId | undefined}>();
  if (areLoaded && !choice && !mustWait) setChoice({id});
  if (!areLoaded && choice) setChoice(undefined);
  return areLoaded ? choice : undefined;
}
