import {View} from 'react-native';
import {hiddenFromScreenReader} from '../../platform/accessibility/accessibility';
import {getAttachmentLabel} from '../../state/messages/attachmentKinds';
import {useIntl} from '../../ui-foundation/intl/IntlProvider';
import {ChatTextBubble} from '../text/ChatTextBubble';
import type {ListEntry, MessagePosition} from '../types';

interface AttachmentNameProps {
  /** Of the attachment that cannot be drawn. */
  type?: string;
  currentMessage: ListEntry;
  position: MessagePosition;
}

/** Says what a message carries when no view can draw it, so that nobody sees an empty message. */
export function AttachmentName({type, currentMessage, position}: AttachmentNameProps) {
  const {formatMessage} = useIntl();
  return (
    <View {...hiddenFromScreenReader(true)}>
      <ChatTextBubble
        position={position}
        currentMessage={{...currentMessage, text: formatMessage(getAttachmentLabel(type).message)}}
      />
    </View>
  );
}
