import {documentTypes} from '../../platform/files/documentTypes';
import {decodeAddress} from '../../platform/files/filePath';
import {platform} from '../../platform/platform';
import {FileManager} from '../../platform/providers/fileManager';
import {uuidV4} from '../../platform/security/uuid';
import {parseUrl} from './address';
import {AudioMimeTypes, DocumentMimeTypes, FILE_TYPE_EXTENSIONS} from './fileKinds';

const mimeByExtension = new Map<string, string>([
  ...FILE_TYPE_EXTENSIONS.AUDIO.map((extension): [string, string] => [extension, documentTypes.audio]),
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

const mimeByShortType = new Map<string, string>([
  [AudioMimeTypes.mp3, 'audio/mpeg'],
  [AudioMimeTypes.mp4, 'audio/mp4'],
  ['m4a', 'audio/mp4'],
  [DocumentMimeTypes.csv, documentTypes.xls],
]);

/** What a file is sent as when only its lower-case extension is known. */
export const getMimeFromMimeType = (shortType: string): string =>
  mimeByShortType.get(shortType) ?? getMimeFromExtension(shortType.toUpperCase()) ?? documentTypes.plainText;

/** Where the user's media are kept on this device. */
export const getDownloadDirectoryForMedia = (): string | undefined =>
  platform.isIOS ? FileManager.getDocumentDirectory() : FileManager.getDownloadDirectory();

/** The lower-case extension, such as "pdf". */
export const getMimeTypeFromUrl = (url: string): string =>
  /\.(\w{3,4})(?=$|[?#&])/m.exec(decodeAddress(url))?.[1].toLowerCase() ?? '';

/** What phones take a file for: its local copy gets the extension of the address, else that of the title. */
export const getFileExtension = (url = '', title = ''): string =>
  getMimeTypeFromUrl(url) || getMimeTypeFromUrl(title);

/** Signs that turn the direction of a text could make "fdp.apk" read "kpa.pdf". */
const DIRECTIONS = /[\u061c\u200e\u200f\u202a-\u202e\u2066-\u2069]/g;

/** The title of a file, which ends with what it really is. */
export function getTrueFileName(title: string, url?: string): string {
  const name = title.replace(DIRECTIONS, '');
  const ending = `.${getFileExtension(url, name)}`;
  return ending === '.' || name.toLowerCase().endsWith(ending) ? name : name + ending;
}

export const getFileNameFromUrl = (url: string): string =>
  url.slice(url.lastIndexOf('/') + 1).split('.')[0] || uuidV4().slice(2, 14);

/** Host, path and query: one path can give each user another document. */
export function getCacheKey(url = ''): string {
  const {host, path, query} = parseUrl(url);
  return `${host}${path || '/'}${query && `?${query}`}`;
}

const LONGEST_NAME = 70;

/** A name that every file system takes as it is: Android stores files under another one when it has "?", "#" or "%". */
export const toFileName = (text: string): string =>
  decodeAddress(text)
    .replace(/[\p{Cc}/\\?#%:*"<>|]/gu, '_')
    .slice(0, LONGEST_NAME);

interface FileName {
  fileName?: string;
  /** What the file is called in its message: phones choose the app for a file by the extension alone. */
  title?: string;
  /** A folder among the user's media, with "/" at its end. */
  downloadDirectory?: string;
}

/** Where the local copy of an address lies, and the key under which it is remembered. */
export function getFileCacheInfo(url = '', {fileName, title = '', downloadDirectory = ''}: FileName = {}) {
  const baseName = toFileName(fileName?.split('/').pop() || getFileNameFromUrl(url));
  const extension = getFileExtension(url, title);
  return {
    filePath: `${getDownloadDirectoryForMedia()}/${downloadDirectory}${baseName}.${extension}`,
    mimeType: getMimeFromExtension(extension.toUpperCase()),
    cacheKey: getCacheKey(url),
  };
}
