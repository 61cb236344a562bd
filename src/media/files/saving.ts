import {chatSession} from '../../core/chatSession';
import {doesFileExist} from '../../core/files/downloadedMedia';
import {
  getFileExtension,
  getFileNameFromUrl,
  getMimeTypeFromUrl,
  toFileName,
} from '../../core/files/fileCacheInfo';
import {to} from '../../core/utils/to';
import {saveDocument} from '../../platform/files/documentPicker';
import {extensionOf} from '../../platform/files/filePath';
import {platform} from '../../platform/platform';
import {FileManager} from '../../platform/providers/fileManager';
import {CameraRollProvider} from '../cameraRoll';
import {askForStorage, type DocumentRequest, downloadDocument, hasMediaStore} from './downloads';

/** Each of these answers whether the file was saved: the user may change their mind. What goes wrong is an error. */
type Saving = Promise<boolean>;

export interface SavedFile {
  url: string;
  /** The name under which the message shows the file. */
  fileName?: string;
  isVideo?: boolean;
  onProgress?: (fraction: number) => void;
}

/** Gives nothing once its user has left: the next one is neither to get the file nor to hear of it. */
async function download(request: DocumentRequest): Promise<string | undefined> {
  const session = chatSession.get();
  const [localUri, error] = await to(askForStorage().then(() => downloadDocument(request)));
  if (session.isOver) return undefined;
  if (!localUri) throw error ?? new Error('There is nothing to save');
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

/** What the user knows the file by: the name in its message, else the one in its address. */
const baseNameOf = ({url, fileName}: SavedFile): string =>
  fileName?.replace(/\.\w+$/, '') || getFileNameFromUrl(url);

async function copyToMediaStore(file: SavedFile, localUri: string, parentFolder: string): Promise<void> {
  const mimeType = getMimeTypeFromUrl(file.url) || extensionOf(file.fileName ?? '');
  await FileManager.copyToMediaStore({
    filePath: localUri,
    mimeType,
    collection: 'Download',
    parentFolder,
    fileName: await getDownloadFileNameForAndroid({
      localUri,
      fileName: toFileName(baseNameOf(file)),
      mimeType,
    }),
  });
}

/** Saves a recording among the downloads of the device. */
export async function downloadAudioFile(file: SavedFile): Saving {
  const localUri = await download({
    ...file,
    fileName: baseNameOf(file),
    title: file.fileName,
    downloadDirectory: 'Audio/',
    force: true,
  });
  if (!localUri) return false;
  if (platform.isIOS) return saveDocument(localUri);
  if (hasMediaStore()) await copyToMediaStore(file, localUri, 'Audio');
  return true;
}

/** Saves a document where the user finds it. */
export async function downloadDocumentForUser(file: SavedFile): Saving {
  const localUri = await download({url: file.url, title: file.fileName});
  if (!localUri) return false;
  if (platform.isIOS) return saveDocument(localUri);
  await copyToMediaStore(file, localUri, '');
  return true;
}

/** Saves a photo or a video to the photo library. */
export async function downloadFileAndSaveToCameraRoll({
  url,
  fileName,
  isVideo,
  onProgress,
}: SavedFile): Saving {
  // A library takes no video without an extension, and knows few of them.
  const title = isVideo && !getFileExtension(url, fileName) ? 'video.mp4' : fileName;
  const localUri = await download({url, title, onProgress});
  if (!localUri) return false;
  const uri = platform.isIOS ? localUri : `file://${localUri}`;
  await CameraRollProvider.saveAsset(uri, isVideo ? {type: 'video'} : undefined);
  return true;
}
