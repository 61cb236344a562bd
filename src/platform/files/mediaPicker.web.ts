/*
 * Lets the user choose photos or videos through the browser's file input and turns each file into
 * an asset with an object URL. Both ways in lead to `pick`, which limits the choice and then
 * measures the files side by side. What can't be measured is left out of the asset, and the asset
 * itself is still returned.
 */
import type {MediaPickerOptions, MediaPickerResult, PickedMedia} from '../services';
import {chooseFiles} from './fileInput';

const ACCEPTED = {photo: 'image/*', video: 'video/*', mixed: 'image/*,video/*'};

/** The longer side of the picture that stands for a video. */
const THUMBNAIL_SIZE = 640;

async function drawThumbnail(video: HTMLVideoElement): Promise<string | undefined> {
  const {videoWidth, videoHeight} = video;
  // The cap at 1 keeps small videos from being enlarged: 1920×1080 is scaled by 1/3 to 640×360,
  // while 320×240 stays as it is.
  const scale = Math.min(THUMBNAIL_SIZE / Math.max(videoWidth, videoHeight), 1);
  const canvas = document.createElement('canvas');
  canvas.width = Math.round(videoWidth * scale);
  canvas.height = Math.round(videoHeight * scale);
  canvas.getContext('2d')?.drawImage(video, 0, 0, canvas.width, canvas.height);
  const picture = await new Promise<Blob | null>(resolve => canvas.toBlob(resolve, 'image/jpeg'));
  return picture ? URL.createObjectURL(picture) : undefined;
}

async function measure(file: File, uri: string): Promise<Partial<PickedMedia>> {
  if (file.type.startsWith('video/')) {
    const video = document.createElement('video');
    video.preload = 'auto';
    video.muted = true;
    video.src = uri;
    // Only now is there a frame to draw.
    await new Promise(resolve => {
      video.onloadeddata = resolve;
      // An error ends the wait too, or an unreadable video would leave the whole pick pending.
      video.onerror = resolve;
    });
    // The width is 0 after a failed load or without a picture track, so there is nothing to draw.
    if (!video.videoWidth) return {};
    const {videoWidth: width, videoHeight: height, duration} = video;
    return {width, height, duration, thumbnailUrl: await drawThumbnail(video)};
  }
  // `decode` rejects for a picture that the browser can't read. Uncaught, that would fail
  // `Promise.all` in `pick` and lose the other files as well.
  try {
    const picture = new Image();
    picture.src = uri;
    await picture.decode();
    return {width: picture.naturalWidth, height: picture.naturalHeight};
  } catch {
    return {};
  }
}

async function toAsset(file: File): Promise<PickedMedia> {
  const uri = URL.createObjectURL(file);
  return {uri, type: file.type, fileName: file.name, fileSize: file.size, ...(await measure(file, uri))};
}

async function pick(options: MediaPickerOptions, capture?: string): Promise<MediaPickerResult> {
  const {mediaType = 'photo', selectionLimit = 1} = options;
  // The input knows only one or many, so a limit of 3 is asked for as many and cut below.
  const files = await chooseFiles({accept: ACCEPTED[mediaType], multiple: selectionLimit !== 1, capture});
  if (files.length === 0) return {didCancel: true};
  // A limit of 0 means no limit; with 3, five files become the first three.
  const chosen = selectionLimit > 0 ? files.slice(0, selectionLimit) : files;
  return {assets: await Promise.all(chosen.map(toAsset))};
}

export const MediaPicker = {
  isAvailable: () => true,
  openMediaPicker: (options: MediaPickerOptions = {}): Promise<MediaPickerResult> => pick(options),
  openCamera: (options: MediaPickerOptions = {}): Promise<MediaPickerResult> =>
    pick({...options, selectionLimit: 1}, 'environment'),
};
