import {getDownloadDirectoryForMedia} from '../../core/files/fileCacheInfo';
import {LOG_GROUPS, Logger} from '../../core/logger/logger';
import type {ConversationId} from '../../core/records';
import {FileManager} from '../../platform/providers/fileManager';

/** The folder of spoken messages among the user's media. */
export const TTS_FILE_PATH = 'voice';

/** The folder of one conversation within the media, with "/" at its end. None for an id that would lead elsewhere. */
export const getSpeechDirectory = (conversationId: ConversationId): string | undefined =>
  /^\.{0,2}$|[/\\]/.test(conversationId) ? undefined : `${TTS_FILE_PATH}/${conversationId}/`;

async function deleteMediaDirectory(directory: string): Promise<void> {
  try {
    await FileManager.deleteDirectory({dirPath: `${getDownloadDirectoryForMedia()}/${directory}`});
  } catch (error) {
    // Mostly there is nothing to delete.
    Logger.debug(LOG_GROUPS.CONVERSATION_MESSAGES, 'clear speech cache failed', error);
  }
}

export const clearTTSCache = (): Promise<void> => deleteMediaDirectory(TTS_FILE_PATH);

export async function clearTTSCacheForConversation(conversationId: ConversationId): Promise<void> {
  const directory = getSpeechDirectory(conversationId);
  if (directory) await deleteMediaDirectory(directory.slice(0, -1));
}
