/*
 * Converts picked files into attachments by their type, and those into the payload that media
 * views take. Undefined entries are dropped first. The picked id is put on last, over whatever the
 * attachment brings, because removal from the tray looks items up by that id.
 */
import type {FileAttachment} from '../../core/records';
import {getMediaPayload, type MediaItem} from '../../media/mediaPayload';
import type {PickedMediaItem} from '../../media/picking/mediaActions';
import {
  makeAudioAttachment,
  makeDocumentAttachment,
  makeImageAttachment,
  makeVideoAttachment,
} from '../../state/templates/mediaAttachments';
import {
  getAudioAttachmentProperties,
  getDocumentAttachmentProperties,
  getImageAttachmentPropertiesForComposer,
  getVideoAttachmentProperties,
  isAudioType,
  isImageType,
  isVideoType,
} from '../../sync/sending/attachmentProperties';

/**
 * Any type that is not image, video or audio becomes a document, for example application/zip. Only
 * this last branch adds the raw type as mediaType, since the kind alone would not tell a zip from
 * other documents.
 */
function toAttachment(item: PickedMediaItem): FileAttachment {
  const {type} = item;
  if (isImageType(type)) return makeImageAttachment(getImageAttachmentPropertiesForComposer(item));
  if (isVideoType(type)) return makeVideoAttachment(getVideoAttachmentProperties(item));
  if (isAudioType(type)) return makeAudioAttachment(getAudioAttachmentProperties(item));
  return {...makeDocumentAttachment(getDocumentAttachmentProperties(item)), mediaType: type};
}

/** What is picked, in the form that media views take. */
export const getComposerItemsPayload = (items: readonly (PickedMediaItem | undefined)[]): MediaItem[] =>
  getMediaPayload(
    items.filter(item => item !== undefined).map(item => ({...toAttachment(item), id: item.id})),
  );
