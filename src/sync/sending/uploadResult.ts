import type {FailedItemErrorType} from '../../media/fileKinds';
import type {ChatMessage, FileAttachment} from '../../state/records';

/** What became of one file of a media message. */
export interface UploadResult {
  /** Holds this file alone; its attachment carries the upload's token. */
  chatMessage: ChatMessage;
  /** The local file; of a video, its preview image. */
  uri?: string;
  error?: FailedItemErrorType;
}

const localItem = ({chatMessage, uri}: UploadResult): FileAttachment => ({
  ...chatMessage.messagePayload?.attachment,
  id: chatMessage.id,
  url: uri,
});

/** Lays the outcome of the uploads over a media message: a file that failed stays in it with its local copy and a mark. */
export function constructChatMessage(
  message: ChatMessage,
  uploads: readonly UploadResult[] = [],
  hasFailed = false,
): ChatMessage {
  const own = message.messagePayload?.mediaAttachments ?? [];
  const marks = uploads.flatMap(({chatMessage, error}) => {
    const mark = hasFailed ? 'DEFAULT' : error;
    return mark ? [[chatMessage.id, mark]] : [];
  });
  const mediaAttachments = uploads.map(upload =>
    hasFailed || upload.error
      ? localItem(upload)
      : own.find(({fileToken}) => fileToken === upload.chatMessage.messagePayload?.attachment?.fileToken),
  );
  return {
    ...message,
    messagePayload: {
      ...message.messagePayload,
      mediaErrorMap: Object.fromEntries(marks),
      mediaAttachments: mediaAttachments.filter(item => item !== undefined),
    },
  };
}
