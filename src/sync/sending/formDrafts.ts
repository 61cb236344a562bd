import {chatSession} from '../../core/chatSession';
import type {MessageId} from '../../core/records';

/** The questions after a dislike: the message can hold a form of its own. */
export const feedbackDraftId = (messageId: MessageId): MessageId => `feedback ${messageId}`;

export interface FormDrafts {
  get<Draft>(messageId: MessageId | undefined): Draft | undefined;
  keep(messageId: MessageId | undefined, draft: unknown): void;
  /** The answer has arrived. */
  drop(messageId: MessageId | undefined): void;
}

export function createFormDrafts(): FormDrafts {
  let {person} = chatSession.get();
  const drafts = new Map<MessageId, unknown>();

  /** Nobody sees what somebody else has typed. */
  function draftsOfPerson(): Map<MessageId, unknown> {
    const current = chatSession.get().person;
    if (current !== person) drafts.clear();
    person = current;
    return drafts;
  }

  return {
    get: <Draft>(messageId: MessageId | undefined) =>
      messageId === undefined ? undefined : (draftsOfPerson().get(messageId) as Draft | undefined),
    keep(messageId, draft) {
      if (messageId !== undefined) draftsOfPerson().set(messageId, draft);
    },
    drop(messageId) {
      if (messageId !== undefined) drafts.delete(messageId);
    },
  };
}

/**
 * What was entered in the forms of messages, in memory alone: a form can leave the screen, or come back because it
 * couldn't be sent.
 */
export const formDrafts = createFormDrafts();
