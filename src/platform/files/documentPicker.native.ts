import {TurboModuleRegistry} from 'react-native';
import {isThere, MissingPackageError} from '../missingPackage';
import {platform} from '../platform';
import type {FileChooserOptions, PickedFile} from '../services';
import {documentTypes} from './documentTypes';
import {withoutFileScheme} from './filePath';

/** What iOS calls the types that our users may attach. */
const appleTypes: Record<string, string> = {
  [documentTypes.audio]: 'public.audio',
  [documentTypes.pdf]: 'com.adobe.pdf',
  [documentTypes.ppt]: 'com.microsoft.powerpoint.ppt',
  [documentTypes.pptx]: 'org.openxmlformats.presentationml.presentation',
  [documentTypes.doc]: 'com.microsoft.word.doc',
  [documentTypes.docx]: 'org.openxmlformats.wordprocessingml.document',
  [documentTypes.plainText]: 'public.plain-text',
  [documentTypes.xls]: 'com.microsoft.excel.xls',
  [documentTypes.xlsx]: 'org.openxmlformats.spreadsheetml.sheet',
};

interface PickedDocument {
  uri: string;
  name: string | null;
  size: number | null;
  type: string | null;
}

interface PickerOptions {
  type?: string[];
  allowMultiSelection?: boolean;
}

interface DocumentsPackage {
  pick(options: PickerOptions): Promise<PickedDocument[]>;
  saveDocuments(options: {sourceUris: string[]; copy: boolean}): Promise<{error: string | null}[]>;
  errorCodes: {OPERATION_CANCELED: string};
}

function loadPackage(): DocumentsPackage {
  try {
    return require('@react-native-documents/picker');
  } catch {
    throw new MissingPackageError('document picker', '@react-native-documents/picker');
  }
}

/** The package's JavaScript may be there without its native module, and would end the app. */
export const canChooseFiles = () =>
  Boolean(TurboModuleRegistry.get('RNDocumentPicker')) && isThere(loadPackage);

const toPickerType = (type: string): string => (platform.isIOS ? (appleTypes[type] ?? 'public.item') : type);

/** Gives nothing when the user changes their mind. */
async function unlessCanceled<Answer>(
  ask: (documents: DocumentsPackage) => Promise<Answer>,
): Promise<Answer | undefined> {
  const documents = loadPackage();
  try {
    return await ask(documents);
  } catch (error) {
    if ((error as {code?: string} | undefined)?.code === documents.errorCodes.OPERATION_CANCELED) {
      return undefined;
    }
    throw error;
  }
}

/** Gives an empty list when the user changes their mind. */
export async function openFileChooser({
  maxSelectionCount = 1,
  supportedMediaTypes = [],
}: FileChooserOptions = {}): Promise<PickedFile[]> {
  const options = {
    allowMultiSelection: maxSelectionCount > 1,
    ...(supportedMediaTypes.length > 0 && {type: supportedMediaTypes.map(toPickerType)}),
  };
  const picked = (await unlessCanceled(documents => documents.pick(options))) ?? [];
  return picked.slice(0, Math.max(maxSelectionCount, 1)).map(({uri, name, size, type}) => ({
    uri,
    type: type ?? undefined,
    fileName: name ?? undefined,
    fileSize: size ?? undefined,
  }));
}

/** Lets the user choose where to keep a copy of a local file. Answers whether it was saved; they may change their mind. */
export async function saveDocument(path: string): Promise<boolean> {
  // Without `copy` our own file would be moved away.
  const options = {sourceUris: [encodeURI(`file://${withoutFileScheme(path)}`)], copy: true};
  const saved = await unlessCanceled(documents => documents.saveDocuments(options));
  const error = saved?.[0]?.error;
  if (error) throw new Error(error);
  return Boolean(saved);
}
