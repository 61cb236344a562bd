import {getTrueFileName} from '../core/files/fileCacheInfo';
import type {Attachment} from '../core/records';
import {asText} from '../core/utils/objects';

/** A picture, video, recording or document, in the form that the media views and the full-screen preview take. */
export interface MediaItem extends Attachment {
  id?: string;
  source?: string;
  /** The picture that stands for the item; a picture stands for itself. */
  picture?: string;
  previewImage?: string;
  /** MIME type. */
  mediaType?: string;
  documentType?: string;
  filename?: string;
}

type FileFields = Partial<Record<'url' | 'previewImageUrl' | 'mediaType' | 'mimeType', string>>;

function toMediaItem(attachment: Attachment): MediaItem {
  const {url, previewImageUrl, mediaType, mimeType} = attachment as FileFields;
  const title = asText(attachment.title);
  // Photos and videos open in the messenger alone.
  const isOpenedElsewhere = attachment.type === 'DOCUMENT' || attachment.type === 'AUDIO';
  return {
    ...attachment,
    source: url,
    picture: previewImageUrl ?? (attachment.type === 'IMAGE' ? url : undefined),
    previewImage: previewImageUrl,
    mediaType: mediaType ?? mimeType,
    filename: title && isOpenedElsewhere ? getTrueFileName(title, url) : title,
  };
}

export const getMediaPayload = (attachments: readonly Attachment[] = []): MediaItem[] =>
  attachments.map(toMediaItem);
