/*
 * Shows a single attachment by turning it into the media item that MessageMedia draws, with a
 * bubble wrapper around it if handleAnimation is set.
 */
import {memo, useMemo} from 'react';
import type {Attachment} from '../../core/records';
import {getMediaPayload} from '../../media/mediaPayload';
import {MessageBubbleWrapper} from '../../ui-foundation/kit/MessageBubbleWrapper';
import {MessageMedia, type MessageMediaProps} from './MessageMedia';

/** One file of a message. */
export const MediaAttachment = memo(function MediaAttachment({
  attachment,
  handleAnimation = false,
  ...message
}: Omit<MessageMediaProps, 'media'> & {attachment: Attachment; handleAnimation?: boolean}) {
  // The helper works on lists, so the file goes in as a list of one and the first item is taken
  // out. The memo keeps that item until the attachment object changes.
  const [media] = useMemo(() => getMediaPayload([attachment]), [attachment]);
  const view = <MessageMedia {...message} media={media} />;
  return handleAnimation ? (
    <MessageBubbleWrapper position={message.position}>{view}</MessageBubbleWrapper>
  ) : (
    view
  );
});
