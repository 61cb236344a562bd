/*
 * Draws the content of a chat entry as a picture, words, or the name of an attachment. `Bubble`
 * chooses between them by whether the entry has a `messagePayload`, and leaves its own picture to
 * `MessageImage`. The attachment name is the fallback when neither a picture nor words are found.
 */
import {View} from 'react-native';
import {useMediaAttachmentWidth} from '../../../shell/attachments/messageWidths';
import {getReadableText} from '../../../state/messages/messageText';
import {AttachmentName} from '../../../templates/dispatch/AttachmentName';
import {MessageMedia} from '../../../templates/media/MessageMedia';
import {ChatTextBubble} from '../../../templates/text/ChatTextBubble';
import type {MessagePosition} from '../../../templates/types';
import {StyleSheet} from '../../../ui-foundation/kit/styles/StyleSheet';
import type {ChatEntry} from './types';

const styles = StyleSheet.create({bubble: {flexShrink: 1, gap: 4}});

interface BubbleProps {
  currentMessage?: ChatEntry;
  position?: MessagePosition;
}

/** The picture that an entry holds itself. A press shows it in full. */
export function MessageImage({currentMessage, position}: BubbleProps) {
  // Used for the height as well, so the picture gets a square place whatever its proportions.
  const width = useMediaAttachmentWidth({mediaCount: 1});
  return (
    <MessageMedia
      media={{type: 'IMAGE', source: currentMessage?.image}}
      currentMessage={currentMessage}
      position={position}
      mediaStyle={{width, height: width}}
    />
  );
}

/** The bare words of a message with its picture, or the name of what it carries. */
export function Bubble({currentMessage = {}, position = 'left'}: BubbleProps) {
  const {messagePayload: payload} = currentMessage;
  const {attachment, mediaAttachments} = payload ?? {};
  // An entry with a payload gets its words from `getReadableText`, one without from its own
  // `text`.
  const words = payload ? getReadableText(currentMessage) : currentMessage.text;
  // The entry's own picture counts only without a payload. An entry with both a payload and an
  // `image` shows its words, or else the attachment name.
  const image = !payload && currentMessage.image;
  return (
    <View style={styles.bubble}>
      {image && <MessageImage currentMessage={currentMessage} position={position} />}
      {words && <ChatTextBubble position={position} currentMessage={{...currentMessage, text: words}} />}
      {!image && !words && (
        <AttachmentName
          type={(attachment ?? mediaAttachments?.[0])?.type}
          currentMessage={currentMessage}
          position={position}
        />
      )}
    </View>
  );
}
