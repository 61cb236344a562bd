/*
 * Defines the composer's English texts under keys that components pass to formatMessage.
 */
import {defineMessages} from '../../ui-foundation/intl/formatMessage';

export const composerMessages = defineMessages({
  conversationClosed: 'The conversation has been closed',
  textArea: 'Send your message here',
  disabledManualInputPlaceholder: 'You cannot type right now',
  newMessage: 'New',
  cancelCta: 'Cancel',
  retrySendMessage: 'Retry',
  deleteMessage: 'Delete',
});
