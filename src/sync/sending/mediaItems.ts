/*
 * Turns each picked file into a message of its own and later uploads the file, so that the message
 * ends up with the server's tokens. The file's type selects one of four kinds, which decides how
 * the message is made, what is uploaded and which local address goes with the result. Preparing
 * comes first and yields a `MediaItem`; uploading takes that item and gives back its message with
 * tokens, or the message as it was together with an error. Nothing is stored here between the two
 * steps.
 */
import {logError} from '../../core/crash/crashReporting';
import {FAILED_ITEM_ERROR_TYPES} from '../../core/files/fileKinds';
import type {ChatMessage, ConversationId, MessageId, UserId} from '../../core/records';
import {generateUuidV4} from '../../core/utils/uuid';
import type {UploadAsset} from '../../platform/services';
import {ChatMessageFactory} from '../../state/messages/makers';
import {
  type AttachmentProperties,
  updateMediaAttachmentToken,
  updatePreviewImageAttachmentToken,
} from '../../state/templates/mediaAttachments';

import {
  getAudioAttachmentProperties,
  getDocumentAttachmentProperties,
  getImageAttachmentProperties,
  getVideoAttachmentProperties,
  isAudioType,
  isImageType,
  isVideoType,
  type PickedAsset,
} from './attachmentProperties';
import {addPrivateFieldInChatMessage} from './pipeline';
import {type UploadOutcome, type UploadSettings, uploadMediaFile} from './upload';
import type {UploadResult} from './uploadResult';

interface Envelope {
  conversationId?: ConversationId;
  sender?: UserId;
  inReplyToChatMessageId?: MessageId;
}

/** One picked file, and the message that holds it alone. Such messages are never shown or sent. */
export interface MediaItem {
  asset: PickedAsset;
  chatMessage: ChatMessage;
}

type PickedItem = Envelope & {attachment: PickedAsset};
type MakeMessage = (params: Envelope & {attachmentProperties: AttachmentProperties}) => ChatMessage;

interface MediaKind {
  pushMessage(item: PickedItem): Promise<{chatMessage: ChatMessage}>;
  getFile(asset: PickedAsset): UploadAsset;
  /** A video is uploaded together with the picture that stands for it, where the picker has made one. */
  getPreview?(asset: PickedAsset): UploadAsset | undefined;
  /** What the server's copy is later shown from. */
  getLocalUri?(asset: PickedAsset): string | undefined;
}

/**
 * The asset is taken out of the envelope before the factory gets it, and travels in the message's
 * private field instead.
 */
function pushOutgoingAttachmentMessage({
  attachment: rawAsset,
  attachmentProperties,
  makeOutgoingMessage,
  ...envelope
}: PickedItem & {attachmentProperties: AttachmentProperties; makeOutgoingMessage: MakeMessage}) {
  const chatMessage = addPrivateFieldInChatMessage({
    chatMessage: makeOutgoingMessage({...envelope, attachmentProperties}),
    chatMessagePrivate: {rawAsset},
  });
  return {chatMessage};
}

/**
 * The properties may come at once or later; `await` takes both. If reading them fails, the promise
 * rejects and `prepareMediaItem` passes that on to its caller.
 */
const pushMessageWith =
  (
    getProperties: (asset: PickedAsset) => AttachmentProperties | Promise<AttachmentProperties>,
    makeOutgoingMessage: MakeMessage,
  ) =>
  async (item: PickedItem) => {
    const attachmentProperties = await getProperties(item.attachment);
    return pushOutgoingAttachmentMessage({...item, attachmentProperties, makeOutgoingMessage});
  };

const outgoing = ChatMessageFactory.makeOutgoing();
const pushMessageWithImage = pushMessageWith(
  getImageAttachmentProperties,
  outgoing.makeImageAttachmentMessage,
);
const pushMessageWithVideo = pushMessageWith(
  getVideoAttachmentProperties,
  outgoing.makeVideoAttachmentMessage,
);
const pushMessageWithAudio = pushMessageWith(
  getAudioAttachmentProperties,
  outgoing.makeAudioAttachmentMessage,
);
const pushMessageWithDocument = pushMessageWith(
  getDocumentAttachmentProperties,
  outgoing.makeDocumentAttachmentMessage,
);

/**
 * Leaves 29 of a UUID's 36 characters, from the last digit of its first group on: `12345678-…`
 * gives `8-….jpg`. Each call makes a new name.
 */
const makeFileName = (extension: string) => `${generateUuidV4().slice(7)}.${extension}`;

const getTitledFile = ({uri = '', type, title, fileSize}: PickedAsset) => ({
  uri,
  type,
  name: title,
  size: fileSize,
});

/** The server takes every picture as a JPEG, whatever it is. */
const imageKind: MediaKind = {
  pushMessage: pushMessageWithImage,
  getFile: ({uri = '', fileSize}) => ({uri, type: 'image/jpeg', name: makeFileName('jpg'), size: fileSize}),
  getLocalUri: ({uri}) => uri,
};

const videoKind: MediaKind = {
  pushMessage: pushMessageWithVideo,
  // An empty `uri` counts as missing too, hence `||` and not `??`.
  getFile: ({uri, originalUrl = '', fileSize}) => ({
    uri: uri || originalUrl,
    type: 'video/mp4',
    name: makeFileName('mp4'),
    size: fileSize,
  }),
  getPreview: ({thumbnailUrl}) =>
    thumbnailUrl
      ? {uri: withFileScheme(thumbnailUrl), type: 'image/jpeg', name: makeFileName('jpg')}
      : undefined,
  getLocalUri: ({thumbnailUrl, uri}) => thumbnailUrl || uri,
};

/**
 * Has no `getLocalUri`, so the upload result of an audio file carries an undefined `uri`.
 */
const audioKind: MediaKind = {
  pushMessage: pushMessageWithAudio,
  getFile: getTitledFile,
};

const documentKind: MediaKind = {
  pushMessage: pushMessageWithDocument,
  getFile: getTitledFile,
  getLocalUri: ({uri}) => uri,
};

/** A bare path is a local file; addresses such as `content:` and `blob:` say themselves what they are. */
const withFileScheme = (uri: string) => (/^[a-z]+:/i.test(uri) ? uri : `file://${uri}`);

/**
 * Asked once for preparing and again for uploading, so an asset's type must not change in between.
 * A type that none of the three tests accepts makes a document.
 */
function kindOf({type}: PickedAsset): MediaKind {
  if (isImageType(type)) return imageKind;
  if (isVideoType(type)) return videoKind;
  return isAudioType(type) ? audioKind : documentKind;
}

export async function prepareMediaItem(asset: PickedAsset, envelope: Envelope): Promise<MediaItem> {
  const {chatMessage} = await kindOf(asset).pushMessage({...envelope, attachment: asset});
  return {asset, chatMessage};
}

function withTokens(
  chatMessage: ChatMessage,
  file: UploadOutcome,
  preview: UploadOutcome | undefined,
): ChatMessage {
  const uploaded = updateMediaAttachmentToken({chatMessage, token: file.token});
  // The private field is handed over again from the message as it was prepared, so the raw asset
  // goes along whatever the token updates return.
  return addPrivateFieldInChatMessage({
    chatMessage: preview
      ? updatePreviewImageAttachmentToken({chatMessage: uploaded, token: preview.token})
      : uploaded,
    chatMessagePrivate: chatMessage.__private,
  });
}

/** Never fails: whatever goes wrong with one file is that file's own mark. */
export async function uploadMediaItem(
  {asset, chatMessage}: MediaItem,
  settings: UploadSettings,
): Promise<UploadResult> {
  const kind = kindOf(asset);
  // Worked out before the `try`, because the result of a failed item needs it too.
  const uri = kind.getLocalUri?.(asset);
  try {
    const {uploadPolicy} = settings;
    const previewFile = kind.getPreview?.(asset);
    // Both go up side by side. With no preview, `Promise.all` passes the undefined through and
    // `withTokens` leaves the picture's token alone. The picture is uploaded without the size
    // limit from `settings`. If either upload rejects, the whole item fails.
    const [file, preview] = await Promise.all([
      uploadMediaFile(kind.getFile(asset), settings),
      previewFile && uploadMediaFile(previewFile, {uploadPolicy}),
    ]);
    // An upload can also resolve and still carry an error. Only the file's own error marks the
    // item, not the preview's.
    return {chatMessage: withTokens(chatMessage, file, preview), uri, error: file.error};
  } catch (error) {
    logError(error);
    // The message goes back without new tokens, so the caller still gets one result for each item,
    // in the order of the items.
    return {chatMessage, uri, error: FAILED_ITEM_ERROR_TYPES.DEFAULT};
  }
}
