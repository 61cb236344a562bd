import type {UploadAsset} from '../services';

/** What a picked file becomes in form data: `form.append('file', await toUploadPart(asset))`. */
export async function toUploadPart({uri, type, name}: UploadAsset): Promise<Blob> {
  const content = await (await fetch(uri)).blob();
  return new File([content], name ?? 'file', {type: type || content.type});
}
