import {chatSession} from '../../core/chatSession';
import {getDownloadDirectoryForMedia} from '../../core/files/fileCacheInfo';
import type {ConversationId} from '../../core/records';
import {restClient} from '../../core/rest/restClient';
import {openFile} from '../../platform/files/fileViewer';
import {FileManager} from '../../platform/providers/fileManager';

/** Saves the conversation as a text file among the user's media and opens it. Rejects when any of it fails. The next user gets no such file. */
export async function saveConversationTranscript(conversationId: ConversationId): Promise<void> {
  const session = chatSession.get();
  const response = await restClient.get<string>(
    `/livechat/conversation/downloadChatTranscript?conversationId=${encodeURIComponent(conversationId)}`,
    {headers: {accept: 'application/octet-stream'}},
  );
  if (session.isOver) return;
  const filePath = `${getDownloadDirectoryForMedia()}/${Date.now()}-chats.txt`;
  await FileManager.createFile({data: response.data, filePath, encoding: 'utf8'});
  await openFile(`file://${filePath}`);
}
