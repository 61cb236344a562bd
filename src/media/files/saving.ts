import {doesFileExist} from '../../core/files/downloadedMedia';
import {getFileNameFromUrl, getMimeTypeFromUrl, toFileName} from '../../core/files/fileCacheInfo';
import {saveDocument} from '../../platform/documentPicker';
import {platform} from '../../platform/platform';
import {FileManager} from '../../platform/providers/fileManager';
import {CameraRollProvider} from '../cameraRoll';
import {type DocumentRequest, downloadDocument, hasMediaStore} from './downloads';

/** Each of these answers whether the file was saved: the user may change their mind. What goes wrong is an error. */
type Saving = Promise<boolean>;

interface SavedFile {
  url: string;
  /** The name under which the message shows the file. */
  fileName?: string;
  onProgress?: (fraction: number) => void;
}

async function download(request: DocumentRequest): Promise<string> {
  const localUri = await downloadDocument(request);
  if (!localUri) throw new Error('There is nothing to save');
  return localUri;
}

/** A name that no earlier copy has. Android's media store would refuse it. */
export async function getDownloadFileNameForAndroid({
  localUri,
  fileName,
  mimeType,
}: {
  localUri: string;
  fileName: string;
  /** The lower-case extension. */
  mimeType: string;
}): Promise<string> {
  const isTaken = Boolean(localUri) && (await doesFileExist(localUri).catch(() => true));
  return isTaken ? `${fileName}_${Date.now()}.${mimeType}` : `${fileName}.${mimeType}`;
}

async function copyToMediaStore(url: string, localUri: string, baseName: string, parentFolder: string) {
  const mimeType = getMimeTypeFromUrl(url);
  await FileManager.copyToMediaStore({
    filePath: localUri,
    mimeType,
    collection: 'Download',
    parentFolder,
    fileName: await getDownloadFileNameForAndroid({localUri, fileName: toFileName(baseName), mimeType}),
  });
}

/** Saves a recording, under its title, among the downloads of the device. */
export async function downloadAudioFile({url, fileName, onProgress}: SavedFile): Saving {
  const baseName = fileName?.replace(/\.\w+$/, '') || getFileNameFromUrl(url);
  const localUri = await download({
    url,
    onProgress,
    fileName: baseName,
    downloadDirectory: 'Audio/',
    force: true,
  });
  if (platform.isIOS) return saveDocument(localUri);
  if (hasMediaStore()) await copyToMediaStore(url, localUri, baseName, 'Audio');
  return true;
}

/** Saves a document where the user finds it. */
export async function downloadDocumentForUser({url}: SavedFile): Saving {
  const localUri = await download({url});
  if (platform.isIOS) return saveDocument(localUri);
  await copyToMediaStore(url, localUri, getFileNameFromUrl(url), '');
  return true;
}

/** Saves a photo or a video to the photo library. */
export async function downloadFileAndSaveToCameraRoll({url, onProgress}: SavedFile): Saving {
  const localUri = await download({url, onProgress});
  await CameraRollProvider.saveAsset(platform.isIOS ? localUri : `file://${localUri}`);
  return true;
}
