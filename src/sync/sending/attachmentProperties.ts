import {getDocumentTypeFromMime} from '../../core/files/fileKinds';
import type {LooseRecord} from '../../core/records';
import type {AttachmentProperties} from '../../state/templates/mediaAttachments';
import {NetworkImage} from '../../ui-foundation/kit/images/NetworkImage';

/** A file as the media or the document picker hands it over. */
export interface PickedAsset extends LooseRecord {
  uri?: string;
  /** MIME type. */
  type?: string;
  fileSize?: number;
  /** Of pictures and videos; recordings and documents have a title. */
  fileName?: string;
  title?: string;
  width?: number;
  height?: number;
  /** The preview of a picture, and, in another spelling, that of a video. */
  thumbNailUrl?: string;
  thumbnailUrl?: string;
  originalUrl?: string;
}

export const isImageType = (mimeType = '') => mimeType.includes('image');
export const isVideoType = (mimeType = '') => mimeType.includes('video');
export const isAudioType = (mimeType = '') => mimeType.includes('audio');

const measure = (uri: string | undefined): Promise<{width?: number; height?: number}> =>
  new Promise(resolve => {
    if (!uri) resolve({});
    else
      NetworkImage.getSize(
        uri,
        (width, height) => resolve({width, height}),
        () => resolve({}),
      );
  });

export const getImageAttachmentPropertiesForComposer = (asset: PickedAsset): AttachmentProperties => ({
  url: asset.uri,
  previewImageUrl: asset.thumbNailUrl || asset.uri,
  height: asset.height,
  width: asset.width,
  title: asset.fileName,
});

/** Measures the picture only when the picker has not told its size. */
export async function getImageAttachmentProperties(asset: PickedAsset): Promise<AttachmentProperties> {
  const {width, height} = asset.width && asset.height ? asset : await measure(asset.uri);
  return {...getImageAttachmentPropertiesForComposer(asset), width, height};
}

export const getVideoAttachmentProperties = (asset: PickedAsset): AttachmentProperties => ({
  url: asset.uri || asset.originalUrl,
  previewImageUrl: asset.thumbnailUrl,
  title: asset.fileName,
});

export const getAudioAttachmentProperties = ({uri, title, type}: PickedAsset): AttachmentProperties => ({
  url: uri,
  title,
  mimeType: type,
});

export const getDocumentAttachmentProperties = ({uri, title, type}: PickedAsset): AttachmentProperties => ({
  url: uri,
  title,
  documentType: getDocumentTypeFromMime(type),
});
