import type {UploadAsset} from '../services';

/** What a picked file becomes in form data: `form.append('file', await toUploadPart(asset))`. */
export async function toUploadPart({uri, type, name}: UploadAsset): Promise<Blob> {
  // The native form data takes such a record and reads the file itself.
  return {uri, type: type ?? 'application/octet-stream', name: name ?? 'file'} as unknown as Blob;
}
