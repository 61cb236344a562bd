/*
 * Opens a conversation that has begun before, from an id that may be unknown to the store as yet.
 * A hook resolves the id, sends for what is missing or invalid, and gives back an id once there is
 * something to show. Until then the loading view stands; afterwards the conversation's container
 * takes over, also for an invalid one, so that it can show the error.
 */
import {useEffect, useState} from 'react';
import {useSelector} from 'react-redux';
import type {ConversationId} from '../../core/records';
import {LOADING_COMPONENTS} from '../../shell/loading/loadingComponents';
import {
  areConversationsLoaded,
  getCaseId,
  getChatConversationById,
} from '../../state/conversations/chatConversationSelectors';
import {
  getConversations,
  isCaseConversationIdResolved,
  isConversationInvalid,
} from '../../state/conversations/selectors';
import {CASE_CONVERSATION_PREFIX} from '../../state/messages/reservedIds';
import {getChatConversationsState, type RootState} from '../../state/rootState';
import {useStoreDispatch} from '../../state/useStoreDispatch';
import {conversationActions} from '../../sync/conversations/actionCreators';
import type {ChatInitialisation} from '../../ui-foundation/contexts/ChatInitialisationContext';
import {useShownConversation} from '../../ui-foundation/contexts/NavigationContext';
import {ConversationViewContainer} from './ConversationViewContainer';
import {resolveConversationId} from './useConversationState';

interface ExistingConversationViewProps {
  conversationId: ConversationId;
  chatInitialisationContext?: ChatInitialisation;
}

/**
 * The conversation to show; nothing as long as it is not known. What is not in the loaded list is fetched, and what
 * could not be fetched before is asked for once more.
 */
function useKnownConversation(givenId: ConversationId): ConversationId | undefined {
  const dispatch = useStoreDispatch();
  const areLoaded = useSelector(areConversationsLoaded);
  const resolvedId = useSelector((state: RootState) => resolveConversationId(state, givenId));
  const isKnown = useSelector((state: RootState) => Boolean(getChatConversationById(state, resolvedId)));
  const isInvalid = useSelector((state: RootState) =>
    isConversationInvalid(getConversations(getChatConversationsState(state)), resolvedId ?? givenId),
  );
  // The id that was last asked for. It limits the fetch to one for each given id; without it, a
  // conversation that stays unknown or invalid would be requested over and over.
  const [fetchedId, setFetchedId] = useState<ConversationId>();
  // With '7' missing from the list this is true until the effect has sent the request and stored
  // '7'. It is then false although the answer may still be on its way, and isKnown keeps the
  // loading view up.
  const mustFetch = fetchedId !== givenId && (!isKnown || isInvalid);

  useEffect(() => {
    // Before the list has loaded, a missing conversation may simply not have arrived yet.
    if (!areLoaded || !mustFetch) return;
    const caseId = getCaseId(givenId);
    dispatch(
      caseId
        ? conversationActions.addExistingCase(caseId, CASE_CONVERSATION_PREFIX + caseId)
        : conversationActions.addExistingConversation(givenId),
    );
    setFetchedId(givenId);
  }, [dispatch, areLoaded, mustFetch, givenId]);

  // This has to come before the check for invalid: a mark left by an earlier attempt would
  // otherwise show the error before the new request has gone out.
  if (mustFetch) return undefined;
  if (isInvalid) return givenId;
  return isKnown && resolvedId && isCaseConversationIdResolved(resolvedId) ? resolvedId : undefined;
}

/** The screen of a conversation that has begun before. */
export function ExistingConversationView({
  conversationId,
  chatInitialisationContext,
}: ExistingConversationViewProps) {
  // It may come from the host, or with a push, as a number.
  const givenId = String(conversationId);
  const knownId = useKnownConversation(givenId);
  useShownConversation(knownId ?? givenId);
  if (!knownId) return <LOADING_COMPONENTS.ChatLoadingView />;
  // The key mounts the container anew for another conversation, so that its own state, such as the
  // ready timer, starts afresh.
  return (
    <ConversationViewContainer
      key={knownId}
      conversationId={knownId}
      chatInitialisationContext={chatInitialisationContext}
    />
  );
}
