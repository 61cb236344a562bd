/*
 * Picks media through the browser's file chooser and describes each chosen file by an object URL,
 * its type, name and size, and whatever dimensions can be measured. The library and the camera
 * share `pick`.
 */
import {chooseFiles} from './fileInput';
import type {MediaPickerOptions, MediaPickerResult, PickedMedia} from './services';

const ACCEPTED = {photo: 'image/*', video: 'video/*', mixed: 'image/*,video/*'};

async function measure(file: File, uri: string): Promise<Partial<PickedMedia>> {
  if (file.type.startsWith('video/')) {
    const video = document.createElement('video');
    video.preload = 'metadata';
    video.src = uri;
    // An error resolves as well, so an unreadable video can't hold up the whole pick; its width
    // then stays 0 and no dimensions are given.
    await new Promise(resolve => {
      video.onloadedmetadata = resolve;
      video.onerror = resolve;
    });
    return video.videoWidth
      ? {width: video.videoWidth, height: video.videoHeight, duration: video.duration}
      : {};
  }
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
  const files = await chooseFiles({accept: ACCEPTED[mediaType], multiple: selectionLimit !== 1, capture});
  if (files.length === 0) return {didCancel: true};
  // A limit of 0 means no limit. With a limit of 3, the chooser allows several files and the first
  // three of five are kept.
  const chosen = selectionLimit > 0 ? files.slice(0, selectionLimit) : files;
  return {assets: await Promise.all(chosen.map(toAsset))};
}

export const openMediaPicker = (options: MediaPickerOptions = {}): Promise<MediaPickerResult> =>
  pick(options);

/**
 * The limit stands after the caller's options, so a camera pick yields at most one file.
 */
export const openCamera = (options: MediaPickerOptions = {}): Promise<MediaPickerResult> =>
  pick({...options, selectionLimit: 1}, 'environment');
