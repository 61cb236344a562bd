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
 * answer that got lost, names the files by older tokens: those are taken in order, or by title when some are missing.
 */
function takeServerItem(
  items: FileAttachment[],
  {chatMessage}: UploadResult,
  isIncomplete: boolean,
): FileAttachment | undefined {
  const {fileToken: token, title} = chatMessage.messagePayload?.attachment ?? {};
  let index = items.findIndex(({fileToken}) => fileToken && fileToken === token);
  if (index < 0) index = isIncomplete ? items.findIndex(item => item.title === title) : 0;
  return index < 0 ? undefined : items.splice(index, 1)[0];
}

/**
 * Lays the outcome of the uploads over a media message: a file that failed, or that the server lacks, stays in it with its
 * local copy and a mark.
 */
export function constructChatMessage(
  message: ChatMessage,
  uploads: readonly UploadResult[] = [],
  hasFailed = false,
): ChatMessage {
  const serverItems = [...(message.messagePayload?.mediaAttachments ?? [])];
  const sentCount = uploads.filter(({error}) => !error).length;
  const isIncomplete = serverItems.length > 0 && serverItems.length < sentCount;
  const marks: [string | undefined, FailedItemErrorType][] = [];
  const mediaAttachments = uploads.map(upload => {
    const mark = hasFailed ? 'DEFAULT' : upload.error;
    const serverItem = mark ? undefined : takeServerItem(serverItems, upload, isIncomplete);
    if (serverItem || !(mark || isIncomplete)) return serverItem;
    marks.push([upload.chatMessage.id, mark ?? 'DEFAULT']);
    return localItem(upload);
  });
  return {
    ...message,
    messagePayload: {
      ...message.messagePayload,
      mediaErrorMap: Object.fromEntries(marks),
      mediaAttachments: mediaAttachments.filter(item => item !== undefined),
    },
  };
}
