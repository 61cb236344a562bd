import {getFileExtension} from '../../core/files/fileCacheInfo';
import {DOCUMENT_TYPES, DocumentMimeTypes, getDocumentTypeFromMime} from '../../core/files/fileKinds';
import {ICON_NAMES, type IconName} from '../../ui-foundation/icons/names';
import type {MediaItem} from '../mediaPayload';

const {pdf, ppt, pptx, doc, docx, xls, xlsx, txt} = DocumentMimeTypes;

const iconByType = new Map<string | undefined, IconName>([
  ...[pdf, DOCUMENT_TYPES.PDF].map((type): [string, IconName] => [type, ICON_NAMES.PDF]),
  ...[ppt, pptx, DOCUMENT_TYPES.PRESENTATION].map((type): [string, IconName] => [
    type,
    ICON_NAMES.PRESENTATION,
  ]),
  ...[doc, docx, DOCUMENT_TYPES.WORD_DOCUMENT].map((type): [string, IconName] => [type, ICON_NAMES.DOCUMENT]),
  ...[xls, xlsx, DOCUMENT_TYPES.EXCEL].map((type): [string, IconName] => [type, ICON_NAMES.EXCEL]),
  ...[txt, DOCUMENT_TYPES.DOCUMENT].map((type): [string, IconName] => [type, ICON_NAMES.TEXT]),
]);

/** The icon of a document, by its extension or by what its attachment says it is. */
export const getIconSourceFromMimeType = (type: string | undefined): {name: IconName} => ({
  name: iconByType.get(type) ?? ICON_NAMES.UNKNOWN_DOC,
});

/** What a message says of a document counts only where nothing tells how phones open it. */
export const getDocumentIconName = ({source, filename, documentType, mediaType}: MediaItem): IconName =>
  getIconSourceFromMimeType(
    getFileExtension(source, filename) || documentType || getDocumentTypeFromMime(mediaType),
  ).name;
