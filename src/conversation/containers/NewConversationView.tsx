import {type ComponentProps, useCallback, useEffect, useRef, useState} from 'react';
import {useStore} from 'react-redux';
import {ACTION} from '../../core/analytics/actions';
import {CustomizationConfig} from '../../core/customisation/customizationConfig';
import {EVENT_GROUPS, EVENT_TYPES, reportToHost} from '../../core/events/externalEvents';
import {LOG_GROUPS, Logger} from '../../core/logger/logger';
import {isNetworkError} from '../../core/rest/requestError';
import {useAnalyticsEventContext} from '../../shell/contexts/analytics';
import {useNetworkContext} from '../../shell/contexts/network';
import {ANIMATION_TIMEOUT} from '../../shell/navigation/sceneNames';
import {bindActionToPromise} from '../../state/bindActionToPromise';
import {findLastActiveConversationId, getSortedConversations} from '../../state/conversations/selectors';
import {NEW_CONVERSATION_ID} from '../../state/messages/reservedIds';
import type {ConversationId} from '../../state/records';
import {getChatConversationsState, type RootState} from '../../state/rootState';
import {useStoreDispatch} from '../../state/useStoreDispatch';
import {conversationActions} from '../../sync/conversations/actionCreators';
import {ERROR_TYPES} from '../../sync/conversations/errorTypes';
import {useGetAppContext} from '../../ui-foundation/contexts/AppContext';
import {useOtherConfigs} from '../../ui-foundation/contexts/ApplicationConfigContext';
import type {ChatInitialisation} from '../../ui-foundation/contexts/ChatInitialisationContext';
import {useLatest} from '../../ui-foundation/contexts/hooks';
import {withTransientState} from '../../ui-foundation/contexts/transientState';
import {ConversationViewContainer} from './ConversationViewContainer';
import {setConversationParams} from './conversationActions';
import {useActiveConversation} from './useActiveConversation';

interface NewConversationViewProps {
  /** What the conversation is called until the server has given it an id. */
  transientConversationId?: ConversationId;
  chatInitialisationContext?: ChatInitialisation;
  /** Left out, the brand decides. */
  createCase?: boolean;
}

let lastTransientNumber = 0;

function makeTransientConversationId(): ConversationId {
  lastTransientNumber += 1;
  return `${NEW_CONVERSATION_ID}_${lastTransientNumber}`;
}

/** Makes a conversation on the server, from what the host and the running app say about it. */
function useInitiation({chatInitialisationContext, createCase}: NewConversationViewProps) {
  const dispatch = useStoreDispatch();
  const getAppContext = useGetAppContext();
  const customization = useOtherConfigs();
  return {
    prepare: (transientId: ConversationId) =>
      bindActionToPromise(
        setConversationParams,
        dispatch,
      )({
        conversationId: transientId,
        chatInitialisationContext,
        createCase: createCase ?? CustomizationConfig.isCreateCaseEnabled(customization),
      }),
    create: (transientId: ConversationId) =>
      bindActionToPromise(conversationActions.initConversation, dispatch)<ConversationId | undefined>(
        transientId,
        getAppContext(),
      ),
  };
}

/** Rises each time the device comes back online. */
function useConnectionNumber(): number {
  const isConnected = useNetworkContext() !== false;
  const [known, setKnown] = useState({isConnected, number: 0});
  if (known.isConnected !== isConnected) {
    setKnown({isConnected, number: known.number + Number(isConnected)});
  }
  return known.number;
}

function reportFailure(error: unknown): void {
  Logger.error(LOG_GROUPS.NEW_CONVERSATION, 'Initiation failed', error);
  reportToHost(EVENT_GROUPS.CONVERSATION, EVENT_TYPES.NEW_CONVERSATION_INITIATION_FAILED, {error});
}

/**
 * Begins a conversation once the screen stands. When as many are open as allowed, the latest of them takes its place.
 * `restore` goes on with one that the screen had begun before.
 */
function useNewConversation(props: NewConversationViewProps) {
  const {transientConversationId} = props;
  const [transientId] = useState(() => transientConversationId || makeTransientConversationId());
  const [conversationId, setConversationId] = useState(transientId);
  const [isExisting, setExisting] = useState(false);
  const [isError, setError] = useState(false);
  const isRestored = useRef(false);

  const store = useStore<RootState>();
  const {trackEvent} = useAnalyticsEventContext();
  const initiation = useInitiation(props);

  const showNew = (newId: ConversationId | undefined) => {
    if (newId) {
      trackEvent?.({action: ACTION.NEW_CONVERSATION_CREATED, conversationId: newId});
      setConversationId(newId);
    }
    Logger.info(LOG_GROUPS.NEW_CONVERSATION, 'Initiation successful');
  };
  const showFailure = (error: unknown) => {
    if (error !== ERROR_TYPES.LIMIT_REACHED) return setError(true);
    const openId = findLastActiveConversationId(
      getSortedConversations(getChatConversationsState(store.getState())),
    );
    if (!openId) return;
    setExisting(true);
    setConversationId(openId);
  };

  const connectionNumber = useConnectionNumber();
  const [lostConnection, setLostConnection] = useState<number>();
  const latest = useLatest({initiation, showNew, showFailure, connectionNumber});
  const isShown = useRef(true);

  const begin = useCallback(
    async (isPrepared: boolean) => {
      const connection = latest.current.connectionNumber;
      try {
        if (!isPrepared) await latest.current.initiation.prepare(transientId);
        const newId = await latest.current.initiation.create(transientId);
        if (isShown.current) latest.current.showNew(newId);
      } catch (error) {
        reportFailure(error);
        if (!isShown.current) return;
        if (isNetworkError(error)) setLostConnection(connection);
        else latest.current.showFailure(error);
      }
    },
    [latest, transientId],
  );

  useEffect(() => {
    isShown.current = true;
    const timer = setTimeout(() => {
      if (!isRestored.current) void begin(false);
    }, ANIMATION_TIMEOUT);
    return () => {
      isShown.current = false;
      clearTimeout(timer);
    };
  }, [begin]);

  // Without a connection the user could not write a word, nor would they know why once it is back. On the same connection
  // nothing is repeated: a slow server may have created the conversation.
  useEffect(() => {
    if (lostConnection === undefined || lostConnection === connectionNumber) return;
    setLostConnection(undefined);
    void begin(true);
  }, [lostConnection, connectionNumber, begin]);

  const restore = useCallback((kept: {conversationId?: ConversationId}) => {
    if (!kept.conversationId) return;
    isRestored.current = true;
    setConversationId(kept.conversationId);
  }, []);

  return {conversationId, isCreated: conversationId !== transientId, isExisting, isError, restore};
}

const RestorableContainer = withTransientState<ComponentProps<typeof ConversationViewContainer>>(
  ({conversationId, shouldLoadMessages}) => (shouldLoadMessages ? {conversationId} : {}),
  'newConv',
)(ConversationViewContainer);

/**
 * The screen on which a conversation begins. It can be seen at once; the user may write as soon as the server has
 * created the conversation.
 */
export function NewConversationView(props: NewConversationViewProps) {
  const {conversationId, isCreated, isExisting, isError, restore} = useNewConversation(props);
  useActiveConversation(isCreated ? conversationId : undefined);

  const {chatInitialisationContext} = props;
  const shared = {conversationId, chatInitialisationContext, isError};
  if (isExisting) return <ConversationViewContainer {...shared} />;
  return (
    <RestorableContainer
      {...shared}
      setTransientState={restore}
      disableInput={!isCreated}
      shouldLoadMessages={isCreated}
    />
  );
}
