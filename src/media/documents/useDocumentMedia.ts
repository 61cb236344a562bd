import {useCallback, useEffect, useState} from 'react';
import {LOG_GROUPS, Logger} from '../../core/logger/logger';
import {openFile} from '../../platform/files/fileViewer';
import {useIsMounted} from '../../ui-foundation/contexts/hooks';
import {defineMessages} from '../../ui-foundation/intl/formatMessage';
import {useIntl} from '../../ui-foundation/intl/IntlProvider';
import {showAlert} from '../../ui-foundation/kit/overlays/AlertBox';
import {downloadDocument} from '../files/downloads';
import type {MediaItem} from '../mediaPayload';

const messages = defineMessages({
  info: 'Info',
  fileDoesNotExist: 'The file you tried to open has been deleted or does not exist.',
  noSupportingAppError: "We couldn't find any valid application to view this file",
});

/** The user's own file, which the server doesn't have yet, is opened where it is. Nobody else's address gets that far. */
const findFile = async (
  {source = '', filename: title}: MediaItem,
  isOwnFile: boolean,
): Promise<string | undefined> => {
  if (isOwnFile && !/^https?:/i.test(source)) return source;
  const path = await downloadDocument({url: source, title});
  return path && (path.startsWith('file://') ? path : `file://${path}`);
};

/** Fetches a document as soon as it is shown, and opens it in one of the device's apps. */
export function useDocumentMedia(item: MediaItem, {isOwnFile = false}: {isOwnFile?: boolean} = {}) {
  const {formatMessage} = useIntl();
  const [isDownloadingDocument, setIsDownloadingDocument] = useState(true);
  const isMounted = useIsMounted();

  const {source, filename} = item;
  const find = useCallback(() => findFile({source, filename}, isOwnFile), [source, filename, isOwnFile]);

  useEffect(() => {
    let isCurrent = true;
    setIsDownloadingDocument(true);
    // A press tries again, and says so when that fails too.
    find()
      .catch(error => Logger.warn(LOG_GROUPS.CONVERSATION_MESSAGES, 'A document could not be fetched', error))
      .finally(() => isCurrent && setIsDownloadingDocument(false));
    return () => {
      isCurrent = false;
    };
  }, [find]);

  const tell = (text: keyof typeof messages) =>
    showAlert(formatMessage(messages.info), formatMessage(messages[text]));

  const openDocumentInFullScreen = async () => {
    const url = await find().catch(() => undefined);
    if (!isMounted()) return;
    if (!url) return tell('fileDoesNotExist');
    await openFile(url).catch(() => tell('noSupportingAppError'));
  };
  return {isDownloadingDocument, openDocumentInFullScreen};
}
