import {useContext} from 'react';
import {LOG_GROUPS, Logger} from '../../core/logger/logger';
import type {ChatMessage} from '../../core/records';
import {SpeechContext} from '../../media/audio/TextToSpeechContext';
import {AUDIO_ACTION_TYPES, AUDIO_STATE_TYPES, type AudioState} from '../../media/audio/types';
import {downloadDocument, findStoredFile} from '../../media/files/downloads';
import {getSpeechDirectory} from '../../media/files/speechFiles';
import {conversationService} from '../../sync/conversations/conversationService';

interface SpeechContent {
  text?: string;
  additional?: Record<string, unknown>;
  contentLanguage?: string;
}

interface TextToSpeech {
  chatMessage: ChatMessage;
  /** What is read in place of the message itself. */
  getTTSContent?: () => SpeechContent;
}

/** The message as a recording: the stored one, else a new one from the server. */
async function findSpeech(
  {id: messageId = '', conversationId = ''}: ChatMessage,
  {text, additional, contentLanguage: language}: SpeechContent = {},
): Promise<string> {
  const cacheKey = `tts/${conversationId}/${messageId}`;
  const stored = await findStoredFile(cacheKey);
  if (stored) return stored;

  const answer = await conversationService.getVoiceNoteForChatMessage({
    messageId,
    conversationId,
    text,
    language,
    additional,
  });
  const url = answer?.audioUrl;
  if (typeof url !== 'string' || !url) throw new Error('The server has given no recording');
  const downloadDirectory = getSpeechDirectory(conversationId);
  if (!downloadDirectory) return url;
  // The name tells which message it is: a file that takes the place of a deleted one is never played for it.
  const path = await downloadDocument({url, cacheKey, downloadDirectory, fileName: messageId}).catch(
    () => url,
  );
  return path ?? url;
}

/** Has a message read aloud, or pauses it. */
export function useTextToSpeech({chatMessage, getTTSContent}: TextToSpeech): {
  onTTS: () => Promise<void>;
  audioState: AudioState;
} {
  const {id: activeId, audioState: sharedState, onAction} = useContext(SpeechContext);
  const {id = ''} = chatMessage;
  const audioState = activeId === id ? sharedState : AUDIO_STATE_TYPES.INITIAL;

  const onTTS = async () => {
    if (audioState === AUDIO_STATE_TYPES.LOADING) return;
    if (audioState === AUDIO_STATE_TYPES.PLAYING) return onAction(AUDIO_ACTION_TYPES.PAUSE, id);
    onAction(AUDIO_ACTION_TYPES.INIT, id);
    onAction(AUDIO_ACTION_TYPES.LOAD, id);
    try {
      const audioUrl = await findSpeech(chatMessage, getTTSContent?.());
      onAction(AUDIO_ACTION_TYPES.PLAY, id, {audioUrl});
    } catch (error) {
      Logger.warn(LOG_GROUPS.CONVERSATION_MESSAGES, 'A message could not be read aloud', error);
      onAction(AUDIO_ACTION_TYPES.FAIL, id);
    }
  };
  return {onTTS, audioState};
}
