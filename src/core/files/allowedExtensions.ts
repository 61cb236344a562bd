import {getFileExtension} from './fileCacheInfo';
import {FILE_TYPE_EXTENSIONS, getMimeTypeFromMime} from './fileKinds';

/** Upper-case extensions, of which a kind such as "IMAGE" stands for several. */
const toExtensions = (names: readonly string[]): string[] =>
  names
    .map(name => name.trim().replace('.', '').toUpperCase())
    .flatMap(name => (Object.hasOwn(FILE_TYPE_EXTENSIONS, name) ? FILE_TYPE_EXTENSIONS[name] : [name]));

/** The extensions among some kinds and extensions that the brand allows; without a list of its own it allows all. */
export function getAllowedAttachmentExtensions(
  allowed: readonly string[] = [],
  ...kindsOrExtensions: readonly string[]
): string[] {
  const extensions = toExtensions(kindsOrExtensions);
  return allowed.length === 0
    ? extensions
    : [...new Set(toExtensions(allowed))].filter(extension => extensions.includes(extension));
}

export const isAttachmentTypeAllowed = (
  allowed: readonly string[] | undefined,
  ...kindsOrExtensions: readonly string[]
): boolean => getAllowedAttachmentExtensions(allowed, ...kindsOrExtensions).length > 0;

/** Different names of one format. */
const SYNONYMS = [
  ['JPEG', 'JPG', 'JFIF'],
  ['MOV', 'QUICKTIME'],
  ['MPEG', 'MPG'],
  ['WAV', 'WAVE'],
  ['AIF', 'AIFF', 'AIFC'],
  ['AAC', 'M4A'],
  ['TXT', 'TEXT'],
];

interface NamedFile {
  uri?: string;
  fileName?: string;
  /** MIME type. */
  type?: string;
}

/**
 * Whether the brand takes a file. Photos and videos go by their type: phones convert them and leave the name. Phones offer
 * films and recordings of every format to a brand that takes one.
 */
export function isFileAllowed(allowed: readonly string[] = [], {uri, fileName, type}: NamedFile): boolean {
  const [, kind, format] = /^(image|video|audio)\/(?:x-)?(\w+)/.exec(type ?? '') ?? [];
  const extension =
    (kind !== 'audio' && format) || getFileExtension(fileName, uri) || getMimeTypeFromMime(type);
  const names = SYNONYMS.find(synonyms => synonyms.includes(extension.toUpperCase())) ?? [extension];
  // Where a device doesn't know a format, the name alone tells of what kind it is.
  const isOfKind = (name: string) => (kind ? kind === name : isAttachmentTypeAllowed(names, name));
  const kinds = ['video', 'audio'].filter(isOfKind);
  return allowed.length === 0 || isAttachmentTypeAllowed(allowed, ...names, ...kinds);
}
