import {documentTypes} from '../../platform/documentTypes';
import {platform} from '../../platform/platform';
import {FileManager} from '../../platform/providers/fileManager';
import {uuidV4} from '../../platform/uuid';

const AUDIO_EXTENSIONS = ['MP3', 'AMR', '3GA', 'WAV', 'WAVE', 'AIF', 'AIFF', 'AIFC', 'AAC'];

const mimeByExtension = new Map<string, string>([
  ...AUDIO_EXTENSIONS.map((extension): [string, string] => [extension, documentTypes.audio]),
  ['PDF', documentTypes.pdf],
  ['PPT', documentTypes.ppt],
  ['PPTX', documentTypes.pptx],
  ['DOC', documentTypes.doc],
  ['DOCX', documentTypes.docx],
  ['XLS', documentTypes.xls],
  ['XLSX', documentTypes.xlsx],
  ['TXT', documentTypes.plainText],
]);

export const getMimeFromExtension = (extension: string): string | undefined => mimeByExtension.get(extension);

/** Where the user's media are kept on this device. */
export const getDownloadDirectoryForMedia = (): string | undefined =>
  platform.isIOS ? FileManager.getDocumentDirectory() : FileManager.getDownloadDirectory();

/** The address without its scheme and its query. */
export const getUrlPathFromUrl = (url: string): string => url.replace(/^.*:\/\//s, '').split('?')[0];

/** The lower-case extension, such as "pdf". */
export const getMimeTypeFromUrl = (url: string): string =>
  /\.(\w{3,4})(?=$|[?#&])/m.exec(decodeURIComponent(url))?.[1].toLowerCase() ?? '';

export const getFileNameFromUrl = (url: string): string =>
  url.slice(url.lastIndexOf('/') + 1).split('.')[0] || uuidV4().slice(2, 14);

export const getCacheKey = (url = ''): string => getUrlPathFromUrl(url);

interface FileName {
  fileName?: string;
  downloadDirectory?: string;
}

/** Where the local copy of an address lies, and the key under which it is remembered. */
export function getFileCacheInfo(url = '', {fileName, downloadDirectory = ''}: FileName = {}) {
  const baseName = fileName?.split('/').pop() || getFileNameFromUrl(url);
  const extension = getMimeTypeFromUrl(url);
  return {
    filePath: `${getDownloadDirectoryForMedia()}/${downloadDirectory}${baseName}.${extension}`,
    mimeType: getMimeFromExtension(extension.toUpperCase()),
    cacheKey: getCacheKey(url),
  };
}
