import {useEffect, useMemo, useState} from 'react';
import type {ConversationId} from '../../core/records';
import {hasNoItems} from '../../core/utils/objects';
import {useNetworkContext} from '../../shell/contexts/network';
import {bindActionToPromise} from '../../state/bindActionToPromise';
import type {ConversationMessagesState} from '../../state/conversations/messageList';
import {
  areConversationMessageItemsLoaded,
  getConversationMessageCursor,
  getConversationMessagesError,
} from '../../state/conversations/messagesReducer';
import {useStoreDispatch} from '../../state/useStoreDispatch';
import {conversationActions} from '../../sync/conversations/actionCreators';
import {useLatest} from '../../ui-foundation/contexts/hooks';
import {createPageLoader} from './pageLoader';

interface History {
  conversationId: ConversationId;
  messages: ConversationMessagesState | undefined;
  /** A conversation that the server is still to create has no history. */
  shouldLoadMessages: boolean;
}

const hasError = ({error}: ConversationMessagesState) => error instanceof Error || !hasNoItems(error);

/** Loads what was written before: the newest page at once, older ones when they are asked for. */
export function useMessageHistory({conversationId, messages, shouldLoadMessages}: History) {
  const dispatch = useStoreDispatch();
  const latest = useLatest({conversationId, messages, shouldLoadMessages});
  const loader = useMemo(() => {
    const fetchConversation = bindActionToPromise(conversationActions.fetchConversation, dispatch);
    return createPageLoader(() => {
      const {conversationId, messages} = latest.current;
      // What an event has brought into a list that isn't loaded says nothing of what lies around it.
      const cursor = messages?.loaded ? getConversationMessageCursor(messages)?.beforeCursor : undefined;
      return fetchConversation(conversationId, {cursor});
    });
  }, [dispatch, latest]);
  useEffect(() => loader.stop, [loader]);

  // A list can say that it is loading although nobody has asked for it.
  const isConnected = useNetworkContext() !== false;
  useEffect(() => {
    const {conversationId, shouldLoadMessages, messages} = latest.current;
    if (!isConnected || !shouldLoadMessages) return;
    if (!areConversationMessageItemsLoaded(messages)) loader.loadNextPage();
    else if (messages?.lacksNewest) dispatch(conversationActions.fetchNewestMessages(conversationId));
  }, [isConnected, dispatch, latest, loader]);

  // What went wrong at an earlier visit says nothing about this one.
  const [earlierError] = useState(getConversationMessagesError(messages));
  const hasFailed = Boolean(
    messages && !messages.loaded && messages.error !== earlierError && hasError(messages),
  );
  return {loadPreviousMessages: loader.loadNextPage, hasFailed};
}
