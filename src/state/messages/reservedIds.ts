/** The placeholder that carries the context and the first messages of the next new conversation. */
export const NEW_CONVERSATION_ID = '__NEW_CONVERSATION__';
/** Whether the server is still to create the conversation, so that nothing can be sent to it yet. */
export const isNewConversationId = (id = ''): boolean => id.startsWith(NEW_CONVERSATION_ID);
/** Begins the conversation id of a case whose conversation is not yet known. */
export const CASE_CONVERSATION_PREFIX = '__CASE__';
export const NEW_CONVERSATION_DEFAULT_MESSAGE_ID_PREFIX = '__NEW_DEFAULT_MESSAGE__';
export const NEW_CONVERSATION_CONTACT_DETAIL_MESSAGE_ID = '__NEW_CONTACT_MESSAGE__';
/** Signs the bot messages that are made on the device. */
export const DEFAULT_BOT_USER_ID = 'P_-200';
/** Part of the id of every message that the server has not confirmed. */
export const TRANSIENT_ID_PREFIX = 'TRANSIENT_ID';
