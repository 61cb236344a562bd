import {chatSession} from '../../core/chatSession';
import type {MessageId} from '../../core/records';

let session = chatSession.get();
const drafts = new Map<MessageId, unknown>();

/** A new session must not see what the last one's user has typed. */
function draftsOfSession(): Map<MessageId, unknown> {
  if (session.isOver) drafts.clear();
  session = chatSession.get();
  return drafts;
}

/** The questions after a dislike: the message can hold a form of its own. */
export const feedbackDraftId = (messageId: MessageId): MessageId => `feedback ${messageId}`;

export interface FormDrafts {
  get<Draft>(messageId: MessageId | undefined): Draft | undefined;
  keep(messageId: MessageId | undefined, draft: unknown): void;
  /** The answer has arrived. */
  drop(messageId: MessageId | undefined): void;
}

const createDrafts = (getDrafts: () => Map<MessageId, unknown>): FormDrafts => ({
  get: <Draft>(messageId: MessageId | undefined) =>
    messageId === undefined ? undefined : (getDrafts().get(messageId) as Draft | undefined),
  keep(messageId, draft) {
    if (messageId !== undefined) getDrafts().set(messageId, draft);
  },
  drop(messageId) {
    if (messageId !== undefined) getDrafts().delete(messageId);
  },
});

/**
 * What was entered in the forms of messages, in memory alone: a form can leave the screen, or come back because it
 * couldn't be sent.
 */
export const formDrafts = createDrafts(draftsOfSession);

/** The same for what must not outlive its owner. */
export function createFormDrafts(): FormDrafts {
  const own = new Map<MessageId, unknown>();
  return createDrafts(() => own);
}
