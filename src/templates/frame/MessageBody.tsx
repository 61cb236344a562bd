import type {ReactNode} from 'react';
import {type StyleProp, View, type ViewStyle} from 'react-native';
import type {FileAttachment, MessagePayload} from '../../core/records';
import {isPresent} from '../../core/utils/objects';
import {hiddenFromScreenReader} from '../../platform/accessibility';
import {platform} from '../../platform/platform';
import {testConstants} from '../../ui-foundation/a11y/testIds';
import {Accessibility} from '../../ui-foundation/kit/Accessibility';
import {isHTML} from '../../ui-foundation/kit/htmlText';
import {StyleSheet} from '../../ui-foundation/kit/StyleSheet';
import {AttachmentName} from '../dispatch/AttachmentName';
import {AttachmentRenderer, isDrawn} from '../dispatch/AttachmentRenderer';
import {SingleAttachment} from '../dispatch/SingleAttachment';
import {hasTemplateView, TemplateSlot} from '../templateRegistry';
import {ChatTextBubble} from '../text/ChatTextBubble';
import type {ChatTemplateProps} from './ChatTemplate';
import {MediaError} from './MediaError';
import {HorizontalTimeStampContainer} from './MessageMeta';

interface MessageBodyProps {
  message: ChatTemplateProps;
  payload: MessagePayload;
  isSentByUser: boolean;
  /** The time stands beside the body. */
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

/** Four tiles are all that a collage shows; the last one stands for everything from there on. */
const LAST_TILE = 3;

/** The bubble's group speaks for what is in it. */
const NOT_ACCESSIBLE = {accessible: false, accessibilityRole: undefined} as const;

/** The time of a message on the side that faces the middle of the screen. */
function WithTimeBeside({
  message,
  isSentByUser,
  children,
}: Pick<MessageBodyProps, 'message' | 'isSentByUser'> & {children: ReactNode}) {
  const {currentMessage, position} = message;
  const time = (
    <HorizontalTimeStampContainer
      currentMessage={currentMessage}
      position={position}
      style={!isSentByUser && styles.time}
    />
  );
  return (
    <View style={position === 'left' ? styles.besideLeft : styles.besideRight}>
      {isSentByUser ? (
        time
      ) : (
        <View style={styles.speechAboveTime}>
          <TemplateSlot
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

function MessageText({message, payload}: Pick<MessageBodyProps, 'message' | 'payload'>) {
  const {text, textEntities, markdownText} = payload;
  if (!text) return null;
  return (
    <Accessibility.Pressable
      id={testConstants.liveChatMessage + text}
      accessibilityConfig={NOT_ACCESSIBLE}
      {...hiddenFromScreenReader(!hasReachableLinks(payload))}
      onPress={doNothing}
      onLongPress={message.openMenu}
      tabIndex={-1}
      style={styles.pressable}
    >
      <ChatTextBubble
        position={message.position}
        currentMessage={{...message.currentMessage, text}}
        textEntities={textEntities}
        isMarkdownText={Boolean(markdownText)}
      />
    </Accessibility.Pressable>
  );
}

/** In a browser links are reached one by one, so what holds them cannot be hidden. */
const hasReachableLinks = ({text, textEntities, markdownText}: MessagePayload): boolean =>
  platform.isWeb && Boolean(textEntities?.length || markdownText || isHTML(text));

const doNothing = () => {};

/** Whether a tile has failed: its own upload, or for the last tile any that it stands for. */
export function isMediaError(
  item: FileAttachment,
  index: number,
  mediaItems: readonly FileAttachment[],
  mediaErrorMap: Readonly<Record<string, unknown>> = {},
): boolean {
  const hasFailed = ({id}: FileAttachment) => id !== undefined && isPresent(mediaErrorMap[id]);
  return hasFailed(item) || (index === LAST_TILE && mediaItems.slice(LAST_TILE).some(hasFailed));
}

interface MediaRequest {
  mediaItem: FileAttachment;
  mediaStyle?: StyleProp<ViewStyle>;
  handleAnimation?: boolean;
}

function MessageMedia({message, payload}: Pick<MessageBodyProps, 'message' | 'payload'>) {
  const {currentMessage, position} = message;
  const {mediaAttachments = [], mediaErrorMap, text, textEntities} = payload;

  const renderMedia = ({mediaItem, mediaStyle, handleAnimation = false}: MediaRequest) => {
    const mediaIndex = Math.max(
      mediaAttachments.findIndex(({id}) => id === mediaItem.id),
      0,
    );
    return (
      <AttachmentRenderer
        {...message}
        attachment={mediaItem}
        mediaStyle={mediaStyle}
        mediaIndex={mediaIndex}
        mediaAttachments={mediaAttachments}
        mediaErrorMap={mediaErrorMap}
        handleAnimation={handleAnimation}
        isMediaError={isMediaError(mediaItem, mediaIndex, mediaAttachments, mediaErrorMap)}
        renderError={(onPress: () => void) => <MediaError style={mediaStyle} onPress={onPress} />}
      />
    );
  };

  return (
    <TemplateSlot
      view="MultiMediaAttachment"
      mediaItems={mediaAttachments}
      text={text}
      textEntities={textEntities}
      currentMessage={currentMessage}
      position={position}
      mediaErrorMap={mediaErrorMap}
      lastPreviewMediaItemIndex={LAST_TILE}
      renderMedia={renderMedia}
    />
  );
}

/** The text of a message and what it carries below it. */
export function MessageBody({message, payload, isSentByUser, hasTimeBeside}: MessageBodyProps) {
  const {currentMessage, position, feedbackEnabledOnMessage} = message;
  const {text, attachment, mediaAttachments} = payload;
  const hasMedia = Boolean(mediaAttachments?.length);
  // Until there are views for files, they are named.
  const canDrawMedia = hasMedia && hasTemplateView('MultiMediaAttachment');

  const carried = hasMedia ? (
    canDrawMedia ? (
      <MessageMedia message={message} payload={payload} />
    ) : (
      <AttachmentName type={mediaAttachments?.[0].type} currentMessage={currentMessage} position={position} />
    )
  ) : (
    attachment && isDrawn(attachment) && <SingleAttachment {...message} attachment={attachment} />
  );

  const beside = (content: ReactNode) =>
    hasTimeBeside ? (
      <WithTimeBeside message={message} isSentByUser={isSentByUser}>
        {content}
      </WithTimeBeside>
    ) : (
      content
    );

  // A collage has the text inside its own bubble.
  const ownText = !canDrawMedia && <MessageText message={message} payload={payload} />;
  if (!carried) return beside(ownText);
  return (
    <>
      {ownText}
      {text && <View style={styles.separator} />}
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
