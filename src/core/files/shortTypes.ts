import {documentTypes} from '../../platform/files/documentTypes';

const SHORT_TYPES = ['pdf', 'ppt', 'pptx', 'doc', 'docx', 'xls', 'xlsx'] as const;

/** The extension that stands for a kind of document; "txt" for every other kind. */
export const getMimeTypeFromMime = (mimeType: string | undefined): string =>
  SHORT_TYPES.find(type => documentTypes[type] === mimeType) ?? 'txt';

export const isDocumentTypePdf = (name: string): boolean => name.endsWith('.pdf');
