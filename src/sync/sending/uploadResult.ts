import type {FailedItemErrorType} from '../../core/files/fileKinds';
import type {ChatMessage, FileAttachment, LooseRecord} from '../../core/records';
import {ownValue} from '../../state/ownValue';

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

export const getPickedFile = ({rawAsset}: FileAttachment) => rawAsset as LooseRecord;

/** Those that carry a mark. */
export function getFailedFiles({messagePayload}: ChatMessage): FileAttachment[] {
  const {mediaErrorMap, mediaAttachments = []} = messagePayload ?? {};
  return mediaAttachments.filter(({id}) => ownValue(mediaErrorMap, id) !== undefined);
}

const attachmentOf = ({chatMessage}: UploadResult) => chatMessage.messagePayload?.attachment;

/**
 * Whether the server's copy is to say which files have arrived. If the server has had the message before, with an answer that
 * got lost, it can hold a file that has failed this time, and lack one that hasn't. When it holds as many as were sent now,
 * that shows only by titles that no two files share.
 */
function tellsArrived(items: readonly FileAttachment[], uploads: readonly UploadResult[]): boolean {
  const sentCount = uploads.filter(({error}) => !error).length;
  const hasOwnTitle = ({title}: FileAttachment) =>
    uploads.filter(upload => attachmentOf(upload)?.title === title).length === 1;
  return items.length > 0 && (items.length !== sentCount || items.every(hasOwnTitle));
}

/**
 * Takes the server's copy of an uploaded file, known by its token. Those with older tokens are taken in order, or by title
 * when some are missing.
 */
function takeServerItem(
  items: FileAttachment[],
  upload: UploadResult,
  isIncomplete: boolean,
): FileAttachment | undefined {
  const {fileToken: token, title} = attachmentOf(upload) ?? {};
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
  const isTold = !hasFailed && tellsArrived(serverItems, uploads);
  const isIncomplete = isTold && serverItems.length < uploads.length;
  const marks: [string | undefined, FailedItemErrorType][] = [];
  const mediaAttachments = uploads.map(upload => {
    const mark = hasFailed ? 'DEFAULT' : upload.error;
    const serverItem = mark && !isTold ? undefined : takeServerItem(serverItems, upload, isIncomplete);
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
