import {useState} from 'react';
import {LOG_GROUPS, Logger} from '../../core/logger/logger';
import {to} from '../../core/utils/to';
import {useIntl} from '../../ui-foundation/intl/IntlProvider';
import type {MediaItem} from '../mediaPayload';
import {ExplainedRefusal} from '../permissions';
import {showDownloadErrorAlert, showDownloadSuccessAlert} from './downloadAlerts';
import {downloadAudioFile, downloadDocumentForUser, downloadFileAndSaveToCameraRoll} from './saving';

const saverByType = new Map([
  ['AUDIO', downloadAudioFile],
  ['DOCUMENT', downloadDocumentForUser],
]);

/** Saves a file of a message for the user, and tells how that went. Whoever has changed their mind knows it. */
export function useSaveMedia({
  onDownloadStart,
  onDownloadFinish,
}: {
  onDownloadStart?: () => void;
  onDownloadFinish?: () => void;
} = {}): {isSaving: boolean; saveMedia: (item: MediaItem) => Promise<void>} {
  const intl = useIntl();
  const [isSaving, setIsSaving] = useState(false);

  const saveMedia = async ({type, source, filename}: MediaItem) => {
    if (!source) return;
    setIsSaving(true);
    onDownloadStart?.();
    const save = saverByType.get(type ?? '') ?? downloadFileAndSaveToCameraRoll;
    const [isSaved, error] = await to(save({url: source, fileName: filename}));
    setIsSaving(false);
    onDownloadFinish?.();
    if (isSaved) showDownloadSuccessAlert(intl);
    if (!error) return;
    Logger.warn(LOG_GROUPS.CONVERSATION_MESSAGES, 'A file could not be saved', error);
    if (!(error instanceof ExplainedRefusal)) showDownloadErrorAlert(intl);
  };
  return {isSaving, saveMedia};
}
