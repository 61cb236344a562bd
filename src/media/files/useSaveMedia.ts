/*
 * Runs the savers of saving.ts for a component and turns their outcome into state, callbacks and
 * alerts. `saveMedia` marks the start, picks a saver by the type of the media, and lets success
 * and failure alike pass through `finish`. A failed save does not reject its promise, since
 * `onSaveFailure` takes the error.
 */
import {useState} from 'react';
import {LOG_GROUPS, Logger} from '../../core/logger/logger';
import {useIntl} from '../../ui-foundation/intl/IntlProvider';
import type {MediaItem} from '../mediaPayload';
import {MessageMediaTypes} from '../mediaTypes';
import {ExplainedRefusal} from '../permissions';
import {showDownloadErrorAlert, showDownloadSuccessAlert} from './downloadAlerts';
import {
  downloadAudioFile,
  downloadDocumentForUser,
  downloadFileAndSaveToCameraRoll,
  type SavedFile,
} from './saving';

interface SaveOutcome {
  /** Told whether the file was saved: the user may change their mind. */
  onSaveSuccess?: (isSaved: boolean) => void;
  /**
   * Without it the rejection passes on to whoever awaits the promise of `useSaveDocument`.
   */
  onSaveFailure?: (error: unknown) => void;
}

/** Saves a document where the user finds it. */
export const useSaveDocument =
  ({onSaveSuccess, onSaveFailure}: SaveOutcome) =>
  (file: SavedFile): Promise<void> =>
    downloadDocumentForUser(file).then(onSaveSuccess, onSaveFailure);

interface SaveSteps {
  onDownloadStart?: () => void;
  onDownloadFinish?: () => void;
}

/** Saves a file of a message for the user, and tells how that went. Whoever has changed their mind knows it. */
export function useSaveMedia({onDownloadStart, onDownloadFinish}: SaveSteps = {}) {
  const intl = useIntl();
  const [isSaving, setIsSaving] = useState(false);

  const finish = () => {
    setIsSaving(false);
    onDownloadFinish?.();
  };
  // False also arrives when the session ended during the download. The state is reset then too,
  // but no alert appears.
  const onSaveSuccess = (isSaved: boolean) => {
    finish();
    if (isSaved) showDownloadSuccessAlert(intl);
  };
  const onSaveFailure = (error: unknown) => {
    finish();
    Logger.warn(LOG_GROUPS.CONVERSATION_MESSAGES, 'A file could not be saved', error);
    // An `ExplainedRefusal` is logged like other errors but brings up no alert here.
    if (!(error instanceof ExplainedRefusal)) showDownloadErrorAlert(intl);
  };
  const saveDocument = useSaveDocument({onSaveSuccess, onSaveFailure});

  const saveMedia = async ({type, source: url, filename: fileName}: MediaItem): Promise<void> => {
    // Leaves before `onDownloadStart`, so that no start is reported without a finish.
    if (!url) return;
    setIsSaving(true);
    onDownloadStart?.();
    if (type === MessageMediaTypes.DOC) return saveDocument({url, fileName});
    const save = type === MessageMediaTypes.AUDIO ? downloadAudioFile : downloadFileAndSaveToCameraRoll;
    // Both handlers go into one `then`: an error thrown in `onSaveSuccess` does not also run
    // `onSaveFailure`, which would call `finish` twice.
    await save({url, fileName, isVideo: type === MessageMediaTypes.VIDEO}).then(onSaveSuccess, onSaveFailure);
  };
  return {isSaving, saveMedia};
}

/** The same for a recording. */
export function useDownloadAudio(steps: SaveSteps) {
  const {isSaving, saveMedia} = useSaveMedia(steps);
  const downloadAudio = (source?: string, filename?: string) =>
    saveMedia({type: MessageMediaTypes.AUDIO, source, filename});
  return {isSaving, downloadAudio};
}
