import {memo, useMemo} from 'react';
import type {Attachment} from '../../core/records';
import {getMediaPayload} from '../../media/mediaPayload';
import {MessageMedia, type MessageMediaProps} from './MessageMedia';

/** One file of a message. */
export const MediaAttachment = memo(function MediaAttachment({
  attachment,
  ...message
}: Omit<MessageMediaProps, 'media'> & {attachment: Attachment}) {
  const [media] = useMemo(() => getMediaPayload([attachment]), [attachment]);
  return <MessageMedia {...message} media={media} />;
});
