import {documentTypes} from '../../platform/files/documentTypes';
import {namesOf} from '../utils/names';

export const FILE_TYPES = {
  IMAGE: 'IMAGE',
  VIDEO: 'VIDEO',
  AUDIO: 'AUDIO',
  PDF: 'PDF',
  WORD: 'WORD',
  EXCEL: 'EXCEL',
  POWERPOINT: 'POWERPOINT',
  ONE_NOTE: 'ONE_NOTE',
  TEXT: 'TEXT',
  OPEN_DOC: 'OPEN_DOC',
  JSON: 'JSON',
  DOCUMENT: 'DOCUMENT',
  PHOTO: 'PHOTO',
} as const;

/** The extensions that stand for a kind, as the server writes them in its list of allowed attachments. */
export const FILE_TYPE_EXTENSIONS: Readonly<Record<string, readonly string[]>> = {
  IMAGE: ['JPEG', 'JPG', 'JFIF', 'PNG', 'GIF'],
  VIDEO: ['MOV', 'MP4', 'MPG', 'MPEG'],
  AUDIO: ['MP3', 'AMR', '3GA', 'WAV', 'WAVE', 'AIF', 'AIFF', 'AIFC', 'AAC'],
  PDF: ['PDF'],
  WORD: ['DOC', 'DOT', 'DOCX', 'DOCM', 'DOTX', 'DOTM', 'DOCB', 'WLL', 'WWL'],
  EXCEL: ['XLS', 'XLT', 'XLM', 'XLSX', 'XLSM', 'XLTX', 'XLTM'],
  POWERPOINT: ['PPT', 'POT', 'PPS', 'PPTX', 'PPTM', 'POTX', 'POTM', 'PPSX', 'PPSM'],
  ONE_NOTE: ['ONE'],
  TEXT: ['TXT', 'TEXT', 'RTF', 'CSV'],
  OPEN_DOC: ['ODT', 'FODT', 'ODS', 'FODS', 'ODP', 'FODP', 'ODG', 'FODG', 'ODF'],
  JSON: ['JSON'],
};

export const ATTACHMENT_EXTENSIONS = namesOf(...Object.values(FILE_TYPE_EXTENSIONS).flat());

/** The lower-case extensions by which files are told apart. */
export const AudioMimeTypes = namesOf('mp3', 'mp4');
export const DocumentMimeTypes = namesOf('pdf', 'ppt', 'pptx', 'doc', 'docx', 'xls', 'xlsx', 'csv', 'txt');

/** The extension that stands for a kind of document; "txt" for every other kind. */
export const getMimeTypeFromMime = (mimeType: string | undefined): string =>
  Object.entries(documentTypes).find(([name, mime]) => mime === mimeType && name in DocumentMimeTypes)?.[0] ??
  DocumentMimeTypes.txt;

export const isDocumentTypePdf = (name: string): boolean => name.endsWith('.pdf');

/** What a document attachment carries as its kind. */
export const DOCUMENT_TYPES = {
  PDF: 'PDF',
  EXCEL: 'EXCEL',
  DOCUMENT: 'DOCUMENT',
  WORD_DOCUMENT: 'DOC',
  PRESENTATION: 'PRESENTATION',
  ONENOTE: 'ONENOTE',
} as const;

/** Why a file could not be uploaded. */
export const FAILED_ITEM_ERROR_TYPES = {
  ENTITY_TOO_LARGE: 'ENTITY_TOO_LARGE',
  ENTITY_CORRUPTED: 'ENTITY_CORRUPTED',
  ENTITY_NOT_SUPPORTED: 'ENTITY_NOT_SUPPORTED',
  DEFAULT: 'DEFAULT',
} as const;
export type FailedItemErrorType = keyof typeof FAILED_ITEM_ERROR_TYPES;

const documentTypeByMime = new Map<string | undefined, string>([
  [documentTypes.pdf, DOCUMENT_TYPES.PDF],
  [documentTypes.ppt, DOCUMENT_TYPES.PRESENTATION],
  [documentTypes.pptx, DOCUMENT_TYPES.PRESENTATION],
  [documentTypes.doc, DOCUMENT_TYPES.WORD_DOCUMENT],
  [documentTypes.docx, DOCUMENT_TYPES.WORD_DOCUMENT],
  [documentTypes.xls, DOCUMENT_TYPES.EXCEL],
  [documentTypes.xlsx, DOCUMENT_TYPES.EXCEL],
]);

export const getDocumentTypeFromMime = (mimeType: string | undefined): string =>
  documentTypeByMime.get(mimeType) ?? DOCUMENT_TYPES.DOCUMENT;
