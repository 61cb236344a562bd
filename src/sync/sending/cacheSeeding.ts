/*
 * Puts files that the user has just sent into the local caches, under the addresses the server
 * gave them. Each attachment of the reply is matched to its upload by `fileToken`, and its type
 * then decides between the image cache and the document store. Failures end in a warning where
 * they happen, because the message itself has been sent by then.
 */
import {storeFile} from '../../core/files/downloadedMedia';
import {getFileCacheInfo} from '../../core/files/fileCacheInfo';
import {LOG_GROUPS, Logger} from '../../core/logger/logger';
import type {ChatMessage, FileAttachment} from '../../core/records';
import {withoutFileScheme} from '../../platform/files/filePath';
import {FileManager} from '../../platform/providers/fileManager';
import {MESSAGE_PICTURE} from '../../ui-foundation/kit/images/imageCache/cachePath';
import {ImageCacheProvider} from '../../ui-foundation/kit/images/imageCache/ImageCacheProvider';
import type {UploadResult} from './uploadResult';

async function seedImage(localUri: string, url: unknown): Promise<void> {
  try {
    if (typeof url === 'string')
      await ImageCacheProvider.seedCache(withoutFileScheme(localUri), url, MESSAGE_PICTURE);
  } catch (error) {
    Logger.warn(LOG_GROUPS.CONVERSATION_MESSAGES, 'seed image cache failed', error);
  }
}

/**
 * Without a `url` there is nothing to file the copy under.
 */
async function seedDocument(localUri: string, {url, title}: FileAttachment): Promise<void> {
  if (!url) return;
  try {
    await storeFile(getFileCacheInfo(url, {title: title as string | undefined}), filePath =>
      FileManager.cacheFile({sourceFile: withoutFileScheme(localUri), filePath}),
    );
  } catch (error) {
    Logger.warn(LOG_GROUPS.CONVERSATION_MESSAGES, 'seed document cache failed', error);
  }
}

function seed(attachment: FileAttachment, localUri: string): Promise<void> | undefined {
  switch (attachment.type) {
    case 'IMAGE':
      return seedImage(localUri, attachment.url);
    case 'VIDEO':
      // What is cached for a film is its preview picture, so the address is that of the preview
      // and not the film's own `url`.
      return seedImage(localUri, attachment.previewImageUrl);
    case 'DOCUMENT':
      return seedDocument(localUri, attachment);
    default:
      return undefined;
  }
}

/** The user's own files need no download: they become the local copies of what the server now holds. Never fails. */
export async function seedCaches(reply: ChatMessage, uploads: readonly UploadResult[]): Promise<void> {
  const seeding = (reply.messagePayload?.mediaAttachments ?? []).map(attachment => {
    // The check for a token comes first because two missing tokens would be equal, and the
    // attachment would get the file of some other upload.
    const upload = uploads.find(
      ({chatMessage}) =>
        attachment.fileToken && chatMessage?.messagePayload?.attachment?.fileToken === attachment.fileToken,
    );
    return upload?.uri ? seed(attachment, upload.uri) : undefined;
  });
  // Types that are not seeded and uploads without a `uri` have left `undefined` here, which counts
  // as done.
  await Promise.all(seeding);
}
