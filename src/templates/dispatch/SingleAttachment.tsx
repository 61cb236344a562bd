import type {Attachment} from '../../core/records';
import {useMediaAttachmentWidth} from '../../shell/attachments/messageWidths';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import type {ChatTemplateProps} from '../frame/ChatTemplate';
import {AttachmentRenderer} from './AttachmentRenderer';

const FRAME = 4;

const styles = StyleSheet.generate(({styles: {chatMessage, message}}) => {
  const frame = {borderWidth: FRAME, borderRadius: message.multiAttachment.borderRadius};
  return {
    left: {...frame, borderColor: chatMessage.secondary.backgroundColor},
    right: {...frame, borderColor: chatMessage.primary.backgroundColor},
  };
});

/** A template, or the only file of a message that has no list of files: a square in the colour of its side. */
export function SingleAttachment(props: ChatTemplateProps & {attachment: Attachment}) {
  const width = useMediaAttachmentWidth({mediaCount: 1});
  return (
    <AttachmentRenderer
      {...props}
      mediaStyle={[styles[props.position], {width, height: width - 2 * FRAME}]}
      handleAnimation
    />
  );
}
