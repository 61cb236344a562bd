import {platform} from '../platform';
import type {UploadAsset} from '../services';

/** Where a file has gone, iPhones send nothing and never say so. */
async function expectFile(uri: string): Promise<void> {
  const content = await (await fetch(uri)).blob();
  // The native side would keep it in memory.
  (content as Blob & {close(): void}).close();
}

/** What a picked file becomes in form data: `form.append('file', await toUploadPart(asset))`. */
export async function toUploadPart({uri, type, name}: UploadAsset): Promise<Blob> {
  if (platform.isIOS && uri.startsWith('file:')) await expectFile(uri);
  // The native form data takes such a record and reads the file itself.
  return {uri, type: type ?? 'application/octet-stream', name: name ?? 'file'} as unknown as Blob;
}
