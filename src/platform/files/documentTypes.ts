const office = 'application/vnd.openxmlformats-officedocument';

/** The kinds of document that a user may attach, as MIME types. */
export const documentTypes = {
  audio: 'audio/*',
  pdf: 'application/pdf',
  ppt: 'application/vnd.ms-powerpoint',
  pptx: `${office}.presentationml.presentation`,
  doc: 'application/msword',
  docx: `${office}.wordprocessingml.document`,
  plainText: 'text/plain',
  xls: 'application/vnd.ms-excel',
  xlsx: `${office}.spreadsheetml.sheet`,
} as const;
