/*
 * Uploads one file and turns what comes of it into an outcome: a token, an error type, or neither.
 * Size and policy are checked first, so a file turned down there causes no request. Failed
 * requests are sorted by their HTTP status.
 */
import {ApplicationConfig} from '../../core/config/applicationConfig';
import {FAILED_ITEM_ERROR_TYPES, type FailedItemErrorType} from '../../core/files/fileKinds';
import {isXHRError} from '../../core/rest/requestError';
import {restClient} from '../../core/rest/restClient';
import {toUploadPart} from '../../platform/files/fileUpload';
import type {UploadAsset} from '../../platform/services';

export interface UploadSettings {
  uploadPolicy?: string;
  /** Bytes. Without it, and with 0, there is no limit. */
  maximumContentLength?: number;
}

export interface UploadOutcome {
  token?: string;
  error?: FailedItemErrorType;
}

const errorsByStatus = new Map<number | undefined, FailedItemErrorType>([
  [413, FAILED_ITEM_ERROR_TYPES.ENTITY_TOO_LARGE],
  [500, FAILED_ITEM_ERROR_TYPES.ENTITY_CORRUPTED],
  [400, FAILED_ITEM_ERROR_TYPES.ENTITY_NOT_SUPPORTED],
]);

/** Gives the token that stands for the file in a message. */
export async function uploadFileOnQuillmar(file: UploadAsset): Promise<string> {
  const body = {file: await toUploadPart(file), fileName: file.name};
  const response = await restClient.post<string>('/livechat/upload', body, {
    multipart: true,
    expects: 'text',
  });
  return response.data;
}

/** Never fails. Under a policy without uploads there is no token. */
export async function uploadMediaFile(
  file: UploadAsset,
  {uploadPolicy, maximumContentLength}: UploadSettings,
): Promise<UploadOutcome> {
  // A file of unknown size counts as 0 and passes. With a limit of 100, a file of 100 bytes passes
  // and one of 101 doesn't.
  if (maximumContentLength && (file.size ?? 0) > maximumContentLength) {
    return {error: FAILED_ITEM_ERROR_TYPES.ENTITY_TOO_LARGE};
  }
  if (!ApplicationConfig.canUpload({uploadPolicy})) return {};
  try {
    const token = await uploadFileOnQuillmar(file);
    // An empty reply can't stand for the file, so it counts as a failure.
    return token ? {token} : {error: FAILED_ITEM_ERROR_TYPES.DEFAULT};
  } catch (error) {
    // Without a status the lookup is for undefined, which the map lacks, so the error ends as
    // DEFAULT, just as a 404 does.
    const status = isXHRError(error) ? error.status : undefined;
    return {error: errorsByStatus.get(status) ?? FAILED_ITEM_ERROR_TYPES.DEFAULT};
  }
}
