import {useState} from 'react';
import {useSelector} from 'react-redux';
import {
  isExistingConversationLandingScreen,
  isLastConversationLandingScreen,
} from '../../shell/contexts/landing';
import {ChatLoadingView} from '../../shell/loading/ChatLoadingView';
import {areConversationsLoaded} from '../../state/conversations/chatConversationSelectors';
import {findLastActiveConversationId, getSortedConversations} from '../../state/conversations/selectors';
import type {ConversationId} from '../../state/records';
import {getChatConversationsState, type RootState} from '../../state/rootState';
import {useChatInitialisationContext} from '../../ui-foundation/contexts/ChatInitialisationContext';
import {ExistingConversationView} from './ExistingConversationView';
import {NewConversationView} from './NewConversationView';

interface ChatConversationContainerProps {
  conversationId?: ConversationId | null;
}

/** The conversation that the messenger opens with: a given one, the latest that is still open, or a new one. */
export function ChatConversationContainer({conversationId: givenId}: ChatConversationContainerProps) {
  const chatInitialisationContext = useChatInitialisationContext();
  const areLoaded = useSelector(areConversationsLoaded);
  const chosenId = useSelector((state: RootState) =>
    areLoaded
      ? givenId || findLastActiveConversationId(getSortedConversations(getChatConversationsState(state)))
      : undefined,
  );
  const choice = useChoice(areLoaded, chosenId);

  if (!choice) return <ChatLoadingView />;
  const opensExisting =
    isLastConversationLandingScreen(chatInitialisationContext) ||
    isExistingConversationLandingScreen(chatInitialisationContext) ||
    givenId != null;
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
function useChoice(areLoaded: boolean, id: ConversationId | undefined) {
  const [choice, setChoice] = useState<{id: ConversationId | undefined}>();
  if (areLoaded && !choice) setChoice({id});
  if (!areLoaded && choice) setChoice(undefined);
  return areLoaded ? choice : undefined;
}
