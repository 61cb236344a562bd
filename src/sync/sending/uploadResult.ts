import type {FailedItemErrorType} from '../../core/files/fileKinds';
import type {ChatMessage, FileAttachment, LooseRecord} from '../../core/records';

/** What became of one file of a media message. */
export interface UploadResult {
  /** Holds this file alone; its attachment carries the upload's token. */
  chatMessage: ChatMessage;
  /** The local file; of a video, its preview image. */
  uri?: string;
  error?: FailedItemErrorType;
}

/** Keeps the picked file, so that it can be sent again. */
const localItem = ({chatMessage, uri}: UploadResult): FileAttachment => ({
  ...chatMessage.messagePayload?.attachment,
  ...(chatMessage.__private as {rawAsset?: LooseRecord} | undefined),
  id: chatMessage.id,
  url: uri,
});

/**
 * Takes the server's copy of an uploaded file, known by its token. A server that has had the message before, with an
 * answer that got lost, names the files by older tokens: those are taken in order.
 */
function takeServerItem(items: FileAttachment[], {chatMessage}: UploadResult): FileAttachment | undefined {
  const token = chatMessage.messagePayload?.attachment?.fileToken;
  const index = items.findIndex(({fileToken}) => fileToken && fileToken === token);
  return items.splice(Math.max(index, 0), 1)[0];
}

/** Lays the outcome of the uploads over a media message: a file that failed stays in it with its local copy and a mark. */
export function constructChatMessage(
  message: ChatMessage,
  uploads: readonly UploadResult[] = [],
  hasFailed = false,
): ChatMessage {
  const serverItems = [...(message.messagePayload?.mediaAttachments ?? [])];
  const marks = uploads.flatMap(({chatMessage, error}) => {
    const mark = hasFailed ? 'DEFAULT' : error;
    return mark ? [[chatMessage.id, mark]] : [];
  });
  const mediaAttachments = uploads.map(upload =>
    hasFailed || upload.error ? localItem(upload) : takeServerItem(serverItems, upload),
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
