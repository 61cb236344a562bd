/*
 * Lays out the body of a message: its text bubble, the files it carries and, where there is room,
 * the time and a speech button beside them. MessageBody first settles what is carried, a collage,
 * a single attachment or nothing. It then passes just one block through WithTimeBeside, the
 * carried content if there is some and otherwise the text, so the time does not appear twice. A
 * long press on the text opens the menu, while on carried content it does so only if feedback is
 * enabled for the message.
 */
import {memo, type ReactNode} from 'react';
import {View} from 'react-native';
import type {MessagePayload} from '../../core/records';
import {hiddenFromScreenReader} from '../../platform/accessibility/accessibility';
import {isAttachmentShown} from '../../state/messages/attachmentKinds';
import {isTyped} from '../../state/messages/messageText';
import {testConstants} from '../../ui-foundation/a11y/testIds';
import {Accessibility} from '../../ui-foundation/kit/accessible/Accessibility';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import {BesideMessage} from '../besideMessage';
import {SingleAttachment} from '../dispatch/SingleAttachment';
import {MultiMediaAttachment} from '../media/MultiMediaAttachment';
import {ChatTextBubble} from '../text/ChatTextBubble';
import {isTextTold} from '../text/isTextTold';
import type {ChatTemplateProps} from './ChatTemplate';
import {HorizontalTimeStampContainer} from './MessageMeta';

interface MessageBodyProps {
  message: ChatTemplateProps;
  payload: MessagePayload;
  isSentByUser: boolean;
  /** The time of messages stands beside their bodies. */
  hasRoomBeside: boolean;
  /** This one shows its time. */
  hasTimeBeside: boolean;
}

const styles = StyleSheet.create({
  besideLeft: {flexDirection: 'row-reverse', alignItems: 'flex-end', flexShrink: 1, maxWidth: '100%'},
  besideRight: {flexDirection: 'row', alignItems: 'flex-end', flexShrink: 1, maxWidth: '100%'},
  speechAboveTime: {alignSelf: 'stretch', justifyContent: 'flex-end'},
  speech: {marginLeft: 6, flexGrow: 1},
  time: {flexGrow: 0},
  separator: {height: 8},
  /** Only a long press does something, so it must not look like a button. */
  pressable: {flexShrink: 1, maxWidth: '100%', cursor: 'auto'},
});

/** The bubble's group speaks for what is in it. */
const NOT_ACCESSIBLE = {accessible: false, accessibilityRole: undefined} as const;

/** The time of a message on the side that faces the middle of the screen. */
function WithTimeBeside({
  message,
  isSentByUser,
  hasTimeBeside,
  children,
}: Pick<MessageBodyProps, 'message' | 'isSentByUser' | 'hasTimeBeside'> & {children: ReactNode}) {
  const {currentMessage, position} = message;
  // This is false when the message shows no time, and React draws nothing for it. The column with
  // the speech button is still drawn for messages from the other side.
  const time = hasTimeBeside && (
    <HorizontalTimeStampContainer
      currentMessage={currentMessage}
      position={position}
      style={!isSentByUser && styles.time}
    />
  );
  // The children come last in both cases, and the direction of the row decides where they land:
  // row-reverse puts them at the left edge with the time to their right, and row puts the time
  // first and them at the right.
  return (
    <View style={position === 'left' ? styles.besideLeft : styles.besideRight}>
      {isSentByUser ? (
        time
      ) : (
        <View style={styles.speechAboveTime}>
          <BesideMessage
            view="TextToSpeechButton"
            chatMessage={currentMessage}
            isSentByUser={false}
            style={styles.speech}
          />
          {time}
        </View>
      )}
      {children}
    </View>
  );
}

interface MessageTextProps extends Pick<ChatTemplateProps, 'position' | 'openMenu'> {
  /**
   * The memo compares this by identity, so a new payload object draws the text again even if its
   * contents are equal.
   */
  payload: MessagePayload;
  /**
   * Passed as a boolean instead of the whole message, so that a new message object with the same
   * answer does not defeat the memo.
   */
  isTyped: boolean;
  hasFailed?: boolean;
}

/** It stays as it is when something changes around the message. */
const MessageText = memo(function MessageText({
  payload,
  isTyped,
  hasFailed,
  position,
  openMenu,
}: MessageTextProps) {
  const {text, textEntities, markdownText} = payload;
  // An empty text counts as none, so no empty bubble is drawn.
  if (!text) return null;
  return (
    <Accessibility.Pressable
      id={testConstants.liveChatMessage + text}
      accessibilityConfig={NOT_ACCESSIBLE}
      {...hiddenFromScreenReader(isTextTold(payload, hasFailed))}
      onPress={doNothing}
      onLongPress={openMenu}
      tabIndex={-1}
      style={styles.pressable}
    >
      <ChatTextBubble
        position={position}
        currentMessage={{text}}
        textEntities={textEntities}
        isMarkdownText={Boolean(markdownText)}
        isTyped={isTyped}
      />
    </Accessibility.Pressable>
  );
});

/**
 * Declared below the component that uses it, which works because MessageText reads it while
 * rendering, after the module has been evaluated.
 */
const doNothing = () => {};

/** The text of a message and what it carries below it. */
export function MessageBody({
  message,
  payload,
  isSentByUser,
  hasRoomBeside,
  hasTimeBeside,
}: MessageBodyProps) {
  const {feedbackEnabledOnMessage} = message;
  const {text, attachment, mediaAttachments} = payload;
  // An empty list counts as no media, so the message can still fall back to its single attachment.
  const hasMedia = Boolean(mediaAttachments?.length);

  // Holds an element or something falsy. An attachment that isAttachmentShown turns down ends up
  // like no attachment at all, and the text then takes the place beside the time.
  const carried = hasMedia ? (
    <MultiMediaAttachment message={message} payload={payload} />
  ) : (
    attachment && isAttachmentShown(attachment) && <SingleAttachment {...message} attachment={attachment} />
  );

  const beside = (content: ReactNode) =>
    hasRoomBeside ? (
      <WithTimeBeside message={message} isSentByUser={isSentByUser} hasTimeBeside={hasTimeBeside}>
        {content}
      </WithTimeBeside>
    ) : (
      content
    );

  // A collage has the text inside its own bubble.
  const {position, openMenu, currentMessage} = message;
  // This is false for a collage, because MultiMediaAttachment draws payload.text itself and the
  // text would otherwise appear twice.
  const ownText = !hasMedia && (
    <MessageText
      payload={payload}
      isTyped={isTyped(currentMessage)}
      hasFailed={message.hasFailed}
      position={position}
      openMenu={openMenu}
    />
  );
  if (!carried) return beside(ownText);
  // A text with a shown attachment gives the bubble, a separator of 8 and then the file with the
  // time beside it. For a collage the first two are left out.
  return (
    <>
      {ownText}
      {Boolean(text) && !hasMedia && <View style={styles.separator} />}
      {beside(
        <Accessibility.Pressable
          accessibilityConfig={NOT_ACCESSIBLE}
          onLongPress={feedbackEnabledOnMessage ? message.openMenu : undefined}
          tabIndex={-1}
          style={styles.pressable}
        >
          {carried}
        </Accessibility.Pressable>,
      )}
    </>
  );
}
