/*
 * Draws one message inside its accessibility wrapper, with a row below it for a failed send or a
 * loader while it is on its way. The menu and the wrapper share `messageView`, which also goes to
 * onPressError so that focus can return to the message. The width measured at layout reaches the
 * failed row through `body`. Either row appears only once the message's transition is complete.
 */
import {memo, type ReactNode, useMemo, useRef, useState} from 'react';
import {View} from 'react-native';
import {useOpenActionList} from '../../../shell/sheets/useOpenActionList';
import {getReadableText} from '../../../state/messages/messageText';
import {isOutgoingMessage} from '../../../state/messages/predicates';
import {ChatTemplate} from '../../../templates/frame/ChatTemplate';
import {useMessageMenu} from '../../../templates/frame/useMessageMenu';
import type {ListEntry, MessageRenderProps} from '../../../templates/types';
import {useMessageTransition} from '../../../ui-foundation/contexts/MessageTransitionContext';
import type {PressRecord} from '../../../ui-foundation/kit/accessible/types';
import {StyleSheet} from '../../../ui-foundation/kit/styles/StyleSheet';
import {getMessageFeedbackScenes} from '../../message-feedback/messageFeedbackScenes';
import {useMessageFeedbackActions} from '../../message-feedback/useMessageFeedbackActions';
import {useMessageFeedbackToast} from '../../message-feedback/useMessageFeedbackToast';
import {messagesViewVariables} from '../messagesViewStyles';
import {createViewState} from '../viewState';
import {FailedRow} from './FailedRow';
import {isMessageFailed} from './isMessageFailed';
import {SendingLoader} from './SendingLoader';
import {TemplateAccessibilityWrapper} from './TemplateAccessibilityWrapper';
import {useFailedPressToast} from './useFailedPressToast';

export interface ChatBubbleProps extends MessageRenderProps {
  /** Gets the failed message, and the view that a screen reader returns to. */
  onPressError: (press: PressRecord<ListEntry>, messageView: View | null) => void;
}

const styles = StyleSheet.generate(({styles: theme}) => ({
  outgoing: {
    ...theme.chatConversation.outgoingMessage,
    alignSelf: 'flex-end',
    // Beside the bubble there is no room for a sign that it is on its way.
    ...(messagesViewVariables.isTimestampHorizontal && {opacity: 0.5}),
  },
}));

/** One message: its body, and below it whether it is on its way or has failed. */
export const ChatBubble = memo(function ChatBubble({onPressError, ...message}: ChatBubbleProps) {
  const {currentMessage, nextMessage, animateMsgAdditional} = message;
  const messageView = useRef<View>(null);
  // Made once and then changed through `set`, so a new width does not go through this component's
  // own state.
  const [body] = useState(() => createViewState({width: 0}));
  // Keeps the value of the first render: a later change of animateMsgAdditional does not alter how
  // the loader opens.
  const [opensLoader] = useState(animateMsgAdditional);
  const {feedbackEnabledOnMessage} = message;
  const {actions: feedbackActions, handleAction: handleFeedbackAction} =
    useMessageFeedbackActions(currentMessage);
  // Depends on the identity of the message, as the memo around the component does, so a changed
  // message has to arrive as a new object.
  const text = useMemo(() => getReadableText(currentMessage), [currentMessage]);
  const openMenu = useMessageMenu(text, {
    feedbackEnabledOnMessage,
    feedbackActions,
    handleFeedbackAction,
    showFeedbackActions: useOpenActionList(getMessageFeedbackScenes()),
    messageRef: messageView,
  });

  useMessageFeedbackToast(currentMessage);
  useFailedPressToast(currentMessage.id);

  const isOutgoing = isOutgoingMessage(currentMessage);
  const hasFailed = isMessageFailed(message);
  // Failure rules out the loader, so the two rows never stand together. With horizontal timestamps
  // there is no loader, and the half opacity of the outgoing style is the sign instead.
  const isOnItsWay = isOutgoing && !hasFailed && !messagesViewVariables.isTimestampHorizontal;

  // The wrapper gets the menu only if there is text or feedback can be given, while the template
  // gets it in either case. A message ends its run when the next entry has no text, which includes
  // an entry with only an attachment.
  return (
    <TemplateAccessibilityWrapper
      wrapperRef={messageView}
      accessibilityConfig={message.messageAccessibilityConfig}
      openMenu={hasText(currentMessage) || feedbackEnabledOnMessage ? openMenu : undefined}
      isLastOfRun={!hasText(nextMessage)}
    >
      <View
        style={isOutgoing && styles.outgoing}
        // Only what the user sends can fail.
        onLayout={
          message.position === 'right'
            ? ({nativeEvent}) => body.set({width: nativeEvent.layout?.width ?? 0})
            : undefined
        }
      >
        <ChatTemplate {...message} hasFailed={hasFailed} openMenu={openMenu} />
      </View>
      {hasFailed && (
        <AtRest>
          <FailedRow
            message={currentMessage}
            sendError={message.failedItemErrors?.[currentMessage.id ?? '']}
            body={body}
            onPress={press => onPressError(press, messageView.current)}
          />
        </AtRest>
      )}
      {isOnItsWay && (
        <AtRest>
          <SendingLoader slidesOpen={opensLoader} />
        </AtRest>
      )}
    </TemplateAccessibilityWrapper>
  );
});

/** Shows its content once the message has stopped moving. */
const AtRest = ({children}: {children: ReactNode}) => useMessageTransition().isTransitionComplete && children;

/**
 * Needs an entry to take apart, though its payload may be missing; an empty text counts as none.
 */
const hasText = ({messagePayload}: ListEntry): boolean => Boolean(messagePayload?.text);
