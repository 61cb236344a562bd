/*
 * Puts a conversation on screen: messages become list entries, useMessageList takes charge of
 * scrolling, and ChatKitVariant.ChatView receives the entries, the input and the overlays as
 * render functions. The hooks work together through shared refs, chiefly chatView for the list and
 * composerRef for the input. Entries have to exist before useMessageList is called, and its scroll
 * and focus results feed the updates, the rows and the overlays after it. useAnnouncedEnd handles
 * the moment of closing, when the input gives way to words.
 */
import {memo, type RefObject, useCallback, useRef, useState} from 'react';
import {type Text, View} from 'react-native';
import {useSelector} from 'react-redux';
import {CustomizationConfig} from '../../core/customisation/customizationConfig';
import type {ChatMessage, ChatUser, ConversationId, MessageId} from '../../core/records';
import {EMPTY_ARRAY} from '../../core/utils/objects';
import {screenReader} from '../../platform/accessibility/screenReader';
import {AboveKeyboard} from '../../platform/input/AboveKeyboard';
import {MessengerErrorView} from '../../shell/errors/MessengerErrorView';
import {LOADING_COMPONENTS} from '../../shell/loading/loadingComponents';
import {getConversations} from '../../state/conversations/selectors';
import {getChatConversationsState, type RootState} from '../../state/rootState';
import {useConversationDraft} from '../../sync/sending/drafts';
import type {GetUserType} from '../../sync/users/userType';
import type {Participants} from '../../templates/types';
import {useOtherConfigs} from '../../ui-foundation/contexts/ApplicationConfigContext';
import {ChatScrollHelpersContext} from '../../ui-foundation/contexts/chatScrollHelpers';
import {useLatest, useUpdateEffect} from '../../ui-foundation/contexts/hooks';
import {useKeyboardVisibility} from '../../ui-foundation/contexts/keyboard';
import {useOrientation} from '../../ui-foundation/contexts/orientation';
import {useIntl, useIntlContext} from '../../ui-foundation/intl/IntlProvider';
import {useMoveFocus, useMoveFocusToField} from '../../ui-foundation/kit/accessible/accessibilityFocus';
import {tellsFocus} from '../../ui-foundation/kit/accessible/FocusView';
import {type Edges, SafeAreaView} from '../../ui-foundation/kit/SafeAreaView';
import {useChatComposer} from '../composer/ChatComposerProvider';
import {composerMessages} from '../composer/composerMessages';
import {composerInputVariables} from '../composer/inputToolbarStyles';
import type {SubmissionProps} from '../composer/types';
import {useAnnouncements} from './announcements/useAnnouncements';
import {ChatFooter, ClosedConversationFooter} from './ChatMessagesFooter';
import {useEventMessagesConfig} from './events/useEventMessagesConfig';
import {useIsAfterFirstFrame} from './hooks';
import {ConversationComposer} from './input/ConversationComposer';
import {useComposerInput} from './input/useComposerInput';
import {useTypingEvents} from './input/useTypingEvents';
import {ChatKitVariant} from './kit/ChatKitVariant';
import type {ChatInputProps, ChatViewHandle} from './kit/types';
import {transformMessages} from './listEntries';
import {messagesViewStyles as styles} from './messagesViewStyles';
import {FloatingDayAndUnreadBanner} from './overlays/FloatingDayAndUnreadBanner';
import {ScrollToBottomOverlay} from './overlays/ScrollToBottomOverlay';
import {useRenderMessage} from './rows/useRenderMessage';
import {useMessageList} from './useMessageList';
import {useMessagesViewUpdates} from './useMessagesViewUpdates';

/** What the conversation's container hands to the view. */
export interface ChatMessagesViewProps extends Pick<SubmissionProps, 'sendText' | 'sendUserTypingEvent'> {
  conversationId: ConversationId;
  /** The oldest first. */
  items?: readonly ChatMessage[];
  /** The message whose answers the user can choose from. */
  question?: ChatMessage;
  hasMore?: boolean;
  loaded?: boolean;
  /** The first messages could not be loaded. The user can write all the same. */
  hasFailed?: boolean;
  failedItemIds?: readonly MessageId[];
  failedItemErrors?: Readonly<Record<MessageId, unknown>>;
  participants?: Participants;
  chatUser?: ChatUser;
  isConversationClosed?: boolean;
  isWorkQueueAssigned?: boolean;
  /** The user may not write. */
  disableInput?: boolean;
  disableQuickReplies?: boolean;
  conversationUnreadCount?: number;
  /** The user can see the conversation. */
  isInFront?: boolean;
  /** How many messages stand below the unread divider. */
  unreadMessagesDividerOffset?: number;
  getUserType: GetUserType;

  loadPreviousMessages: () => void;
  setUnreadMessagesDividerOffset: (count: number | undefined) => void;
  /** Both take a delay in milliseconds; without one they act at once. */
  removeUnreadMessagesDivider: (delay?: number) => void;
  markNotificationRead: (delay?: number) => void;

  reSendMessage: (conversationId: ConversationId, message: ChatMessage) => unknown;
  removeMessage: (conversationId: ConversationId, messageId: MessageId) => unknown;
}

const HEIGHT_WITH_MEDIA = 80;
/**
 * Kept outside the component so that the safe area gets the same array in every render.
 */
const BOTTOM: Edges = ['bottom'];

/**
 * This and renderFailure need nothing from the component, so they stay the same functions between
 * renders. hasFailed picks which of the two the list gets; the input is drawn in either case.
 */
const renderLoading = () => (
  <>
    <View style={styles.fill} />
    <LOADING_COMPONENTS.MessagesLoadingView />
  </>
);
const renderFailure = () => <MessengerErrorView />;

/** The messages of a conversation, and the place to write the next one. */
export const ChatMessagesView = memo(function ChatMessagesView({
  items = EMPTY_ARRAY,
  failedItemIds = EMPTY_ARRAY,
  loaded = false,
  disableInput = false,
  isConversationClosed = false,
  conversationUnreadCount = 0,
  ...props
}: ChatMessagesViewProps) {
  // props holds just what was not picked out above. Where it is spread into a hook, values such as
  // items, loaded or disableInput have to be added by name, or the hook does not get them.
  const {conversationId, participants, chatUser, getUserType} = props;
  const {isLandscape} = useOrientation();
  const customization = useOtherConfigs();
  const isDrawn = useIsAfterFirstFrame();
  const {isKeyboardVisible: isKeyboardOpen} = useKeyboardVisibility();
  // The screen reader is sent to the input at once. Where nobody tells that it is there, it counts as being there.
  const [hasReachedInput, setHasReachedInput] = useState(!tellsFocus);

  const {locale} = useIntlContext();
  const chatView = useRef<ChatViewHandle>(null);
  // The chat view hands over a ref of its own. Its handle is copied into chatView, the ref that
  // the list hook and the composer hold from the start.
  const keepChatView = ({current}: RefObject<ChatViewHandle>) => {
    chatView.current = current;
  };
  // Handed to the composer, which is drawn later, and read when the focus is to move there. Until
  // then it is null.
  const composerRef = useRef<object>(null);

  const eventMessagesConfig = useEventMessagesConfig();
  const entries = transformMessages(
    items,
    participants,
    props.unreadMessagesDividerOffset,
    eventMessagesConfig,
  );
  // A missing config and an empty one both mean no wait time: {} has 0 keys, and 0 > 0 is false.
  const hasWaitTime = Object.keys(CustomizationConfig.getWaitTimeConfig(customization) ?? {}).length > 0;
  // The default is set here because isInFront stays in props. In the call below it must follow
  // ...props, or an undefined from there would replace the true.
  const {isInFront = true} = props;
  const list = useMessageList({
    ...props,
    isInFront,
    items,
    conversationUnreadCount,
    entries,
    isInQueue: hasWaitTime && !isConversationClosed && Boolean(props.isWorkQueueAssigned),
    chatView,
  });
  const {scroll, dividerRef, listViewProps, messageContainerRef, loadEarlier} = list;
  const {onFooterLayout, scrollHelpers, scrollToUnread} = list;

  // Closing hides the input in any case. disableInput alone leaves it visible but disabled, unless
  // the customization asks for it to be hidden.
  const isInputHidden =
    isConversationClosed ||
    (disableInput && CustomizationConfig.shouldHideOnDisableManualResponse(customization));
  // Selects a boolean and not the list, so changes to other conversations do not draw this view
  // again. An id that is not listed yet is one of the signs of a conversation that is just
  // beginning.
  const isListed = useSelector((state: RootState) =>
    getConversations(getChatConversationsState(state)).ids.includes(conversationId),
  );
  // The ref goes to ClosedConversationFooter below, which puts it on the words. Without that
  // nobody would be told of the end.
  const closedMessage = useAnnouncedEnd({
    isClosed: isConversationClosed,
    isInFront,
    isInMessages: list.isFocused,
  });
  const moveFocusToField = useMoveFocusToField();
  const announcements = useAnnouncements({participants, failedItemIds, getUserType});
  // The first object describes the present state, the second holds what the hook may call.
  // isBeginning needs all its conditions at once: with two loaded messages in an open, unlisted
  // conversation it turns true as soon as hasReachedInput does, while with no messages it stays
  // false. Waiting for the input keeps the beginning from being handled while the screen reader is
  // still on its way there.
  useMessagesViewUpdates(
    {
      items,
      failedItemIds,
      loaded,
      unreadCount: conversationUnreadCount,
      isInFront,
      isBeginning: loaded && items.length > 0 && !isListed && !isConversationClosed && hasReachedInput,
    },
    {
      ...props,
      scroll,
      announcements,
      focusComposer: () => moveFocusToField(composerRef),
    },
  );

  const renderMessage = useRenderMessage({
    ...props,
    items,
    failedItemIds,
    loaded,
    disableInput,
    isConversationClosed,
    dividerRef,
    isNearNewest: scroll.isNearNewest,
  });

  const draft = useConversationDraft('text', conversationId);
  // isFocused is taken out for the toolbar. The rest is spread into the chat view, where the props
  // written after it win over any of the same name.
  const {isFocused, ...input} = useComposerInput({disableInput, isConversationClosed});
  // Typing is not reported where the user cannot write, be it that the input is disabled or the
  // conversation closed.
  const onInputTextChanged = useTypingEvents({...props, isOff: disableInput || isConversationClosed});
  const {mediaItems} = useChatComposer();
  const {minComposerHeight, maxComposerHeight} = composerInputVariables;
  // Counts in portrait: the greatest height is 80 with media attached and left undefined without.
  // In landscape maxComposerHeight from the styles is used either way.
  const heightWithMedia = mediaItems.length > 0 ? HEIGHT_WITH_MEDIA : undefined;

  // Picked out because props is a new object in every render. With props itself as a dependency
  // the callback below would never stay the same.
  const {sendText, sendUserTypingEvent} = props;
  // A new message must not draw the input again.
  const renderInputToolbar = useCallback(
    (inputProps: ChatInputProps) => (
      <ConversationComposer
        {...inputProps}
        conversationId={conversationId}
        chatUser={chatUser}
        chatViewRef={chatView}
        composerRef={composerRef}
        loaded={loaded}
        isConversationClosed={isConversationClosed}
        isInputFocused={isFocused}
        isKeyboardOpen={isKeyboardOpen}
        setInputBoxInitialA11yFocus={setHasReachedInput}
        sendText={sendText}
        sendUserTypingEvent={sendUserTypingEvent}
      />
    ),
    [
      conversationId,
      chatUser,
      loaded,
      isConversationClosed,
      isFocused,
      isKeyboardOpen,
      sendText,
      sendUserTypingEvent,
    ],
  );
  // The keyboard has to be open and the screen in landscape. Then the banner and the footer are
  // dropped, and the input is hidden as well while the user is in a field among the messages.
  const isSpaceTight = isKeyboardOpen && isLandscape;
  // Unlike the banner and the footer, this overlay is still drawn when space is tight and is told
  // so. The callback changes with scroll or isSpaceTight, not with each new message as such.
  const renderScrollToBottom = useCallback(
    () => (
      <ScrollToBottomOverlay scroll={scroll} isSpaceTight={isSpaceTight} onPress={scroll.returnToNewest} />
    ),
    [scroll, isSpaceTight],
  );

  // The hooks above have already run and must stay above this return, so that their order is the
  // same in every render. Until the view is drawn chatView and composerRef are empty, and code
  // that uses them has to allow for that.
  if (!isDrawn) return null;
  return (
    <ChatScrollHelpersContext value={scrollHelpers}>
      <AboveKeyboard>
        <ChatKitVariant.ChatView
          isKeyboardInternallyHandled={false}
          locale={locale}
          setRootRef={keepChatView}
          messageContainerRef={messageContainerRef}
          loaded={loaded}
          renderLoading={props.hasFailed ? renderFailure : renderLoading}
          messages={entries}
          renderMessage={renderMessage}
          onLoadEarlier={loadEarlier}
          listViewProps={listViewProps}
          messagesContainerStyle={isLandscape && styles.landscapeMessagesContainer}
          renderOverlays={() =>
            !isSpaceTight && (
              <FloatingDayAndUnreadBanner
                scroll={scroll}
                conversationUnreadCount={conversationUnreadCount}
                scrollToUnread={scrollToUnread}
              />
            )
          }
          renderMessageContainerOverlays={renderScrollToBottom}
          renderChatFooter={() =>
            !isSpaceTight && (
              <ChatFooter
                conversationId={conversationId}
                question={props.question}
                disableQuickReplies={props.disableQuickReplies}
                loaded={loaded}
                onLayout={onFooterLayout}
              />
            )
          }
          {...input}
          minComposerHeight={minComposerHeight}
          maxComposerHeight={isLandscape ? maxComposerHeight : heightWithMedia}
          draft={draft}
          disableInput={disableInput}
          // The keyboard leaves no room for two fields.
          inputHidden={isInputHidden || (isSpaceTight && list.isFocused)}
          onInputTextChanged={onInputTextChanged}
          renderInputToolbar={renderInputToolbar}
          renderClosedConversationFooter={() =>
            isConversationClosed ? (
              <ClosedConversationFooter isKeyboardOpen={isKeyboardOpen} messageRef={closedMessage} />
            ) : (
              // Without the input the answers to choose from would stand at the very edge of the screen.
              isInputHidden && <SafeAreaView edges={BOTTOM} />
            )
          }
        />
      </AboveKeyboard>
    </ChatScrollHelpersContext>
  );
});

/** Who deletes the conversation leaves it in that time. */
const END_IS_TOLD_AFTER = 100;

interface EndedConversation {
  isClosed: boolean;
  isInFront: boolean;
  /** The user is at one of the messages. */
  isInMessages: boolean;
}

/**
 * When the conversation is closed, whoever was at the input is led to the words that take its place, and whoever is at a
 * message hears them there. Gives the reference for them.
 */
function useAnnouncedEnd(conversation: EndedConversation): RefObject<Text | null> {
  // Filled while the words are drawn and null otherwise, which lets the timer below tell whether
  // there is something to lead the user to.
  const message = useRef<Text>(null);
  const {formatMessage} = useIntl();
  const moveFocus = useMoveFocus();
  // The timer fires 100 ms after the change, and by then the user may have moved or left. Reading
  // through latest gives the state at that moment and not the one from the render that started it.
  const latest = useLatest(conversation);
  useUpdateEffect(() => {
    const tell = () => {
      const {isClosed, isInFront, isInMessages} = latest.current;
      // Stays silent if the conversation is open again, is no longer in front, or its words are
      // not on screen. A change back to open starts the timer too and ends here.
      if (!isClosed || !isInFront || !message.current) return;
      // Someone reading a message keeps their place and just hears the words. Moving the focus
      // would take them out of the list.
      if (isInMessages) screenReader.announce(formatMessage(composerMessages.conversationClosed));
      else moveFocus(message);
    };
    // The timer is not cancelled when the view goes. React has emptied the ref by then, so tell
    // returns without doing anything.
    setTimeout(tell, END_IS_TOLD_AFTER);
  }, [conversation.isClosed]);
  return message;
}
