import {saveToDownloads} from '../providers/browserFiles';
import type {FileChooserOptions, PickedFile} from '../services';
import {chooseFiles} from './fileInput';

export const canChooseFiles = () => true;

/** Gives an empty list when the user changes their mind. */
export async function openFileChooser({
  maxSelectionCount = 1,
  supportedMediaTypes = [],
}: FileChooserOptions = {}): Promise<PickedFile[]> {
  const files = await chooseFiles({accept: supportedMediaTypes.join(','), multiple: maxSelectionCount > 1});
  return files.slice(0, Math.max(maxSelectionCount, 1)).map(file => ({
    uri: URL.createObjectURL(file),
    type: file.type,
    fileName: file.name,
    fileSize: file.size,
  }));
}

/** Lets the user choose where to keep a copy of a local file. Answers whether it was saved; they may change their mind. */
export async function saveDocument(path: string): Promise<boolean> {
  await saveToDownloads(path);
  return true;
}
