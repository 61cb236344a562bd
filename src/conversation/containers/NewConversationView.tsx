import {type ComponentProps, useCallback, useEffect, useRef, useState} from 'react';
import {useStore} from 'react-redux';
import {ACTION} from '../../core/analytics/actions';
import {CustomizationConfig} from '../../core/customisation/customizationConfig';
import {EVENT_GROUPS, EVENT_TYPES, reportToHost} from '../../core/events/externalEvents';
import {LOG_GROUPS, Logger} from '../../core/logger/logger';
import type {ConversationId} from '../../core/records';
import {useAnalyticsEventContext} from '../../shell/contexts/analytics';
import {ANIMATION_TIMEOUT} from '../../shell/navigation/sceneNames';
import {bindActionToPromise} from '../../state/bindActionToPromise';
import {findLastActiveConversationId, getSortedConversations} from '../../state/conversations/selectors';
import {NEW_CONVERSATION_ID} from '../../state/messages/reservedIds';
import {getChatConversationsState, type RootState} from '../../state/rootState';
import {useStoreDispatch} from '../../state/useStoreDispatch';
import {conversationActions} from '../../sync/conversations/actionCreators';
import {ERROR_TYPES} from '../../sync/conversations/errorTypes';
import {takeUpDrafts} from '../../sync/sending/takeUpDrafts';
import {useGetAppContext} from '../../ui-foundation/contexts/AppContext';
import {useOtherConfigs} from '../../ui-foundation/contexts/ApplicationConfigContext';
import type {ChatInitialisation} from '../../ui-foundation/contexts/ChatInitialisationContext';
import {useLatest} from '../../ui-foundation/contexts/hooks';
import {useShownConversation} from '../../ui-foundation/contexts/NavigationContext';
import {withTransientState} from '../../ui-foundation/contexts/transientState';
import {ConversationViewContainer} from './ConversationViewContainer';
import {setConversationParams} from './conversationActions';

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
  return async (transientId: ConversationId): Promise<ConversationId | undefined> => {
    await bindActionToPromise(
      setConversationParams,
      dispatch,
    )({
      conversationId: transientId,
      chatInitialisationContext,
      createCase: createCase ?? CustomizationConfig.isCreateCaseEnabled(customization),
    });
    return bindActionToPromise(conversationActions.initConversation, dispatch)(transientId, getAppContext());
  };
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
  const initiation = useRef<Promise<ConversationId | undefined>>(undefined);

  const store = useStore<RootState>();
  const {trackEvent} = useAnalyticsEventContext();
  const initiate = useInitiation(props);

  const showNew = (newId: ConversationId | undefined) => {
    if (newId) {
      trackEvent?.({action: ACTION.NEW_CONVERSATION_CREATED, conversationId: newId});
      takeUpDrafts(newId, store.getState());
      setConversationId(newId);
    }
    Logger.info(LOG_GROUPS.NEW_CONVERSATION, 'Initiation successful');
  };
  const showFailure = (error: unknown) => {
    // A slow server may have created the conversation: only the user repeats it.
    if (error !== ERROR_TYPES.LIMIT_REACHED) return setError(true);
    const openId = findLastActiveConversationId(
      getSortedConversations(getChatConversationsState(store.getState())),
    );
    if (!openId) return;
    setExisting(true);
    setConversationId(openId);
  };

  const isCreated = conversationId !== transientId;
  const latest = useLatest({initiate, showNew, showFailure, isDone: isCreated || isError});
  useEffect(() => {
    let isShown = true;
    // Also for a screen that was only hidden: it goes on with what it has begun.
    const begin = async () => {
      if (latest.current.isDone) return;
      try {
        initiation.current ??= latest.current.initiate(transientId);
        const newId = await initiation.current;
        if (isShown) latest.current.showNew(newId);
      } catch (error) {
        reportFailure(error);
        if (isShown) latest.current.showFailure(error);
      }
    };
    const timer = setTimeout(begin, ANIMATION_TIMEOUT);
    return () => {
      isShown = false;
      clearTimeout(timer);
    };
  }, [latest, transientId]);

  const restore = useCallback((kept: {conversationId?: ConversationId}) => {
    if (!kept.conversationId) return;
    setConversationId(kept.conversationId);
  }, []);

  return {conversationId, isCreated, isExisting, isError, restore};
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
  useShownConversation(conversationId);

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
