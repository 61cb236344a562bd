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

const tokenOf = ({chatMessage}: UploadResult) => chatMessage.messagePayload?.attachment?.fileToken;

/**
 * A server that has had the message before, with an answer that got lost, gives what it got then. That can hold a file that
 * has failed this time, and lack one that hasn't.
 */
function isEarlierCopy(items: readonly FileAttachment[], uploads: readonly UploadResult[]): boolean {
  const tokens = uploads.filter(({error}) => !error).map(tokenOf);
  const isOther = ({fileToken}: FileAttachment) => fileToken && !tokens.includes(fileToken);
  return items.length > 0 && (items.length !== tokens.length || items.some(isOther));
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
  const title = upload.chatMessage.messagePayload?.attachment?.title;
  const isSame = (item: FileAttachment) => item.title === title && Boolean(title || !upload.error);
  let index = items.findIndex(({fileToken}) => fileToken && fileToken === tokenOf(upload));
  if (index < 0) index = isIncomplete ? items.findIndex(isSame) : 0;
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
  const isEarlier = !hasFailed && isEarlierCopy(serverItems, uploads);
  const isIncomplete = isEarlier && serverItems.length < uploads.length;
  const marks: [string | undefined, FailedItemErrorType][] = [];
  const mediaAttachments = uploads.map(upload => {
    const mark = hasFailed ? 'DEFAULT' : upload.error;
    const serverItem = mark && !isEarlier ? undefined : takeServerItem(serverItems, upload, isIncomplete);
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
