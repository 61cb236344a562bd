/*
 * Puts together the screen of one conversation: the header, an optional case number bar, and the
 * message list or an error view inside the composer's provider. The main component gathers the
 * store's state and the hooks for history, focus and read state, works out whether the user may
 * type, and hands the results down to the list. Messages take two routes: merged with the answers
 * they are drawn, while the unfailed ones decide on the open question and on manual input. Effects
 * beside this start a call that the host asked for and note when the conversation is left.
 */
import {useContext, useEffect, useMemo, useState} from 'react';
import {View} from 'react-native';
import {useSelector} from 'react-redux';
import {ACTION} from '../../core/analytics/actions';
import {CustomizationConfig} from '../../core/customisation/customizationConfig';
import {InternalEventEmitter} from '../../core/events/internalEvents';
import type {ConversationId} from '../../core/records';
import {EMPTY_ARRAY} from '../../core/utils/objects';
import {useAnalyticsEventContext} from '../../shell/contexts/analytics';
import {MessengerErrorView} from '../../shell/errors/MessengerErrorView';
import {InternetErrorToast} from '../../shell/loading/InternetErrorToast';
import {CALL_TYPES} from '../../state/call/callTypes';
import {getWorkQueueAssigned} from '../../state/conversations/chatConversation';
import {getUnfailedItems} from '../../state/conversations/messageList';
import {getLastSentMessage} from '../../state/messages/predicates';
import {getAnswersState} from '../../state/rootState';
import {withAnswers} from '../../state/templates/answersReducer';
import {useActions} from '../../state/useActions';
import {appServices} from '../../sync/appServices';
import {conversationActions} from '../../sync/conversations/actionCreators';
import {sendUserTypingEvent} from '../../sync/events/outgoingTyping';
import {drafts} from '../../sync/sending/drafts';
import {UserTypeContext} from '../../sync/users/userType';
import {useHasPassed} from '../../templates/secure-form/useHasPassed';
import {useOtherConfigs} from '../../ui-foundation/contexts/ApplicationConfigContext';
import type {ChatInitialisation} from '../../ui-foundation/contexts/ChatInitialisationContext';
import {useLatest} from '../../ui-foundation/contexts/hooks';
import {ChatComposerProvider} from '../composer/ChatComposerProvider';
import {ConversationHeader} from '../header/ConversationHeader';
import {ClosedConversationFooter} from '../message-view/ChatMessagesFooter';
import {ChatMessagesView} from '../message-view/ChatMessagesView';
import {ConversationCaseNumberBar} from '../message-view/overlays/ConversationCaseNumberBar';
import {ConversationBackground} from './ConversationBackground';
import {findOpenQuestion, getExpiry, shouldDisableManualInput} from './manualInput';
import {useConversationState} from './useConversationState';
import {useIsInFront} from './useIsInFront';
import {useMessageHistory} from './useMessageHistory';
import {useReadState} from './useReadState';

export interface ConversationViewContainerProps {
  conversationId: ConversationId;
  chatInitialisationContext?: ChatInitialisation;
  /**
   * Switches typing off from outside, for example while a new conversation is still waiting for
   * its id from the server.
   */
  disableInput?: boolean;
  /** Off while the server has not created the conversation: there is no history to load and nobody to call. */
  shouldLoadMessages?: boolean;
  /**
   * Puts the error view in place of the messages, just as a conversation that the state reports as
   * invalid does.
   */
  isError?: boolean;
}

/** The screen slides in first; drawing a long list meanwhile would make it stutter. */
const READY_AFTER = 300;

const {sendText, reSendMessage, removeMessage, markNotificationRead} = conversationActions;
/**
 * Made once outside the component, so that the object stays the same from one render to the next.
 */
const ACTIONS = {sendText, reSendMessage, removeMessage, markNotificationRead, sendUserTypingEvent};

/** One conversation with everything around it. */
export function ConversationViewContainer({
  conversationId,
  chatInitialisationContext,
  disableInput = false,
  shouldLoadMessages = true,
  isError = false,
}: ConversationViewContainerProps) {
  const state = useConversationState(conversationId);
  const {conversation, messages, unreadCount} = state;
  const answers = useSelector(getAnswersState);
  // Memoised so that the list gets the same array until the messages or the answers change. Before
  // any messages are there, it works on an empty array.
  const items = useMemo(
    () => withAnswers(messages?.items ?? EMPTY_ARRAY, answers),
    [messages?.items, answers],
  );
  const getUserType = useContext(UserTypeContext);
  const customization = useOtherConfigs();
  const isReady = useIsReady();
  // Measured when the header is laid out and used as the top of the internet error toast, which so
  // begins below the header.
  const [toolbarHeight, setToolbarHeight] = useState(0);

  const actions = useActions(ACTIONS);
  const history = useMessageHistory({conversationId, messages, shouldLoadMessages});
  const isInFront = useIsInFront(conversationId);
  const readState = useReadState({
    unreadCount,
    isInFront,
    markRead: () => {
      // Nobody has read what is still to load. The list asks again once it is there.
      if (messages?.loaded) actions.markNotificationRead(conversationId, getLastSentMessage(items)?.id);
    },
  });
  // The context is held back while the server has no conversation, so the call type is undefined
  // and nothing starts. Once shouldLoadMessages turns true the call type comes through, and the
  // effect runs then.
  useRequestedCall(conversationId, shouldLoadMessages ? chatInitialisationContext : undefined);
  useTrackedLeave();
  // The cleanup runs on unmounting and also when the id changes; in that case it still holds the
  // old id, so the right conversation is noted as closed.
  useEffect(() => () => drafts.note('CLOSED', {conversationId}), [conversationId]);

  const isClosed = Boolean(conversation?.closed);
  const isDeleted = Boolean(conversation?.deleted);
  const hasEnded = isClosed || isDeleted;
  // Closing alone does not count as switched off, but as ended. The composer's provider is off in
  // both cases, since it looks at hasEnded as well.
  const isSwitchedOff = disableInput || isDeleted;
  // The order of these steps matters. The expiry comes from the messages and user types alone;
  // whether it has passed is then added, and the open question and the input rule are worked out
  // with it. Each memo depends on the object before it, so a render that changes none of them
  // keeps the same question.
  const said = useMemo(() => ({messages: getUnfailedItems(messages), getUserType}), [messages, getUserType]);
  const hasExpired = useHasPassed(getExpiry(said));
  const talk = useMemo(() => ({...said, hasExpired}), [said, hasExpired]);
  const question = useMemo(() => findOpenQuestion(talk), [talk]);
  const isInputDisabled = shouldDisableManualInput({...talk, isSwitchedOff});

  return (
    <ConversationBackground>
      <View onLayout={({nativeEvent}) => setToolbarHeight(nativeEvent.layout?.height ?? 0)}>
        <ConversationHeader conversationId={conversationId} notificationCount={state.unreadElsewhere} />
      </View>
      {CustomizationConfig.showCaseNumberEnabled(customization) && (
        <ConversationCaseNumberBar
          showCaseNumber
          conversationCaseNumber={conversation?.caseNumber}
          isConversationClosed={isClosed}
          conversationTagsEnabled={CustomizationConfig.conversationTagsEnabled(customization)}
        />
      )}
      <ChatComposerProvider conversationId={conversationId} isOff={isInputDisabled || hasEnded}>
        {isError || state.isInvalid ? (
          <>
            <MessengerErrorView />
            <ClosedConversationFooter hasFailed />
          </>
        ) : (
          <ChatMessagesView
            conversationId={conversationId}
            items={items}
            question={question}
            hasMore={messages?.hasMore}
            loaded={isReady && Boolean(messages?.loaded)}
            hasFailed={history.hasFailed}
            failedItemIds={messages?.failedItemIds}
            failedItemErrors={messages?.failedItemErrors}
            participants={state.participants}
            chatUser={state.chatUser}
            getUserType={getUserType}
            isConversationClosed={hasEnded}
            isWorkQueueAssigned={getWorkQueueAssigned(conversation)}
            disableInput={isInputDisabled}
            disableQuickReplies={!shouldLoadMessages || hasEnded}
            conversationUnreadCount={unreadCount}
            isInFront={isInFront}
            loadPreviousMessages={history.loadPreviousMessages}
            {...readState}
            sendText={actions.sendText}
            sendUserTypingEvent={actions.sendUserTypingEvent}
            reSendMessage={actions.reSendMessage}
            removeMessage={actions.removeMessage}
          />
        )}
      </ChatComposerProvider>
      <InternetErrorToast containerStyle={{top: toolbarHeight}} />
    </ConversationBackground>
  );
}

/**
 * False for the first 300 ms after mounting, then true for as long as the screen stays mounted.
 * Until then the list is told that nothing is loaded, even when the messages are already there.
 */
function useIsReady(): boolean {
  const [isReady, setReady] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setReady(true), READY_AFTER);
    // A screen that is left early must not have its state set afterwards.
    return () => clearTimeout(timer);
  }, []);
  return isReady;
}

/** The host can ask for a call with whoever answers in the conversation. */
function useRequestedCall(conversationId: ConversationId, context: ChatInitialisation | undefined): void {
  const callType = context?.additional?.callType;
  // The id is read through a ref and is no dependency of its own: a transient id giving way to the
  // server's must not start a second call.
  const latestId = useLatest(conversationId);
  useEffect(() => {
    // Without one of these two call types, and so also without a context, no call is started and
    // no event goes out.
    if (callType !== CALL_TYPES.AUDIO && callType !== CALL_TYPES.VIDEO) return;
    const audioOnly = callType === CALL_TYPES.AUDIO;
    appServices.startOutboundCall({caseId: latestId.current, audioOnly, params: {}});
    InternalEventEmitter.getInstance().emit('REQUESTED_CALL_BEGUN');
  }, [callType, latestId]);
}

function useTrackedLeave(): void {
  const {trackEvent} = useAnalyticsEventContext();
  const latest = useLatest(trackEvent);
  // Reported when the screen is unmounted, whatever the cause. The ref supplies the trackEvent of
  // the latest render; a plain closure with these dependencies would keep the first one.
  useEffect(() => () => latest.current?.({action: ACTION.CONVERSATION_BACK_PRESSED}), [latest]);
}
