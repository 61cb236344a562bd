/*
 * Turns the error kind of a failed item into the message descriptor that explains it, through one
 * lookup table with a general text for kinds it does not hold.
 */
import {FAILED_ITEM_ERROR_TYPES} from '../core/files/fileKinds';
import {defineMessages} from '../ui-foundation/intl/formatMessage';
import type {MessageDescriptor} from '../ui-foundation/intl/types';

const messages = defineMessages({
  sizeLimitExceededMessage: 'Upload failed. File size should not exceed {fileSize}MB.',
  corruptedFileMessage: 'Upload failed. File is corrupted or cannot be processed.',
  fileNotSupportedMessage: 'Upload failed. File type is not supported.',
  messageSendFailureMessage: "Couldn't send.",
});

const byKind = new Map<unknown, MessageDescriptor>([
  [FAILED_ITEM_ERROR_TYPES.ENTITY_TOO_LARGE, messages.sizeLimitExceededMessage],
  [FAILED_ITEM_ERROR_TYPES.ENTITY_CORRUPTED, messages.corruptedFileMessage],
  [FAILED_ITEM_ERROR_TYPES.ENTITY_NOT_SUPPORTED, messages.fileNotSupportedMessage],
]);

/** Why something could not be sent. Only where the limit in megabytes is known does a text name it, as `fileSize`. */
export function getFailedItemErrorLabel(kind: unknown, fileSize: number): MessageDescriptor {
  const label = byKind.get(kind) ?? messages.messageSendFailureMessage;
  // The size text has a place for `fileSize`, so a limit of 0 or NaN would leave it without a
  // sensible number. ENTITY_TOO_LARGE with 25 keeps the size text, with 0 it gets the one for
  // corrupted files.
  return label === messages.sizeLimitExceededMessage && !fileSize ? messages.corruptedFileMessage : label;
}
