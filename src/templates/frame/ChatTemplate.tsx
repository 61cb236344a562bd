/*
 * Lays out one message: sender's name, time and body, on the side that `position` names. The
 * payload decides the body, which is MessageBody if there is one and the writing placeholder if
 * not. getChatMetaInfoPositionsConfig turns the props into four flags that say where name and time
 * go. An incoming message with no room beside it also gets a text-to-speech button next to the
 * body.
 */
import {memo} from 'react';
import {View} from 'react-native';
import {isUser} from '../../state/users/chatUser';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import {TIME_STAMP_ALIGN} from '../../ui-foundation/theme/styleValues';
import {BesideMessage} from '../besideMessage';
import type {MessageRenderProps} from '../types';
import {IncomingMessagePlaceholder} from './IncomingMessagePlaceholder';
import {MessageBody} from './MessageBody';
import {BottomTimeStampAndSenderNameContainer, TopSenderNameContainer} from './MessageMeta';
import {getChatMetaInfoPositionsConfig} from './metaPositions';

export interface ChatTemplateProps extends MessageRenderProps {
  /** What a long press does. */
  openMenu: () => void;
  /** The message could not be sent. */
  hasFailed?: boolean;
}

/**
 * React Native does not shrink children by default. Without flexShrink a wide body would push the
 * speech button out of the row, which is held to 100%.
 */
const styles = StyleSheet.create({
  left: {flexShrink: 1, alignItems: 'flex-start'},
  right: {flexShrink: 1, alignItems: 'flex-end'},
  withSpeech: {flexDirection: 'row', gap: 6, flexShrink: 1, maxWidth: '100%'},
  speech: {alignSelf: 'flex-start'},
});

/** The body of a message, with the sender's name and the time around it. */
export const ChatTemplate = memo(function ChatTemplate(props: ChatTemplateProps) {
  const {currentMessage, position, user, getUserType} = props;
  const payload = currentMessage.messagePayload;
  // Asked of the sender's type and not read from `position`, which only chooses the styles here.
  const isSentByUser = isUser(getUserType(currentMessage.sender));
  // The spread comes first so that showTimeStamp can be overruled: a message without a payload
  // shows no time, even if the props ask for it.
  const {showTimeStampHorizontally, showSenderNameAtTop, showSenderNameAtBottom, showTimeStampAtBottom} =
    getChatMetaInfoPositionsConfig({...props, showTimeStamp: payload !== undefined && props.showTimeStamp});

  // What a message holds keeps its place in the tree, and so what was entered there, also while it has no time.
  const hasRoomBeside = props.timeStampAlign === TIME_STAMP_ALIGN.HORIZONTAL;
  // hasRoomBeside follows the alignment alone, while hasTimeBeside says whether a time is really
  // shown there. The two differ for a message in the horizontal layout that has no time to show.
  const body = payload ? (
    <MessageBody
      message={props}
      payload={payload}
      isSentByUser={isSentByUser}
      hasRoomBeside={hasRoomBeside}
      hasTimeBeside={showTimeStampHorizontally}
    />
  ) : (
    <IncomingMessagePlaceholder />
  );

  // The choice of branch below must not depend on whether a time is shown. The body has another
  // parent in each branch, so switching would mount it anew and lose its state.
  return (
    <View style={styles[position]}>
      <TopSenderNameContainer showSenderNameAtTop={showSenderNameAtTop} position={position} user={user} />
      <BottomTimeStampAndSenderNameContainer
        currentMessage={currentMessage}
        position={position}
        user={user}
        showSenderNameAtBottom={showSenderNameAtBottom}
        showTimeStampAtBottom={showTimeStampAtBottom}
        feedbackEnabledOnMessage={props.feedbackEnabledOnMessage}
        lastBotMessageId={props.lastBotMessageId}
        animateMsgAdditional={props.animateMsgAdditional}
      />
      {isSentByUser || hasRoomBeside ? (
        body
      ) : (
        <View style={styles.withSpeech}>
          <View style={styles[position]}>{body}</View>
          <BesideMessage
            view="TextToSpeechButton"
            chatMessage={currentMessage}
            isSentByUser={false}
            style={styles.speech}
          />
        </View>
      )}
    </View>
  );
});
