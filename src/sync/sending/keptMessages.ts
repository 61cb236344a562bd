import {logError} from '../../core/crash/crashReporting';
import type {ChatMessage, ConversationId, UserId} from '../../core/records';
import {makeSecret} from '../../core/storage/secret';
import {isPlainRecord} from '../../core/utils/objects';
import {whenIdle} from '../../platform/device/idle';
import type {AnswersState} from '../../state/templates/answersReducer';
import {isAuthenticatedUserId} from '../../state/users/chatUser';

export interface Unsent {
  chatMessage: ChatMessage;
  error?: unknown;
}

/** What the server doesn't have yet of what a user has written. */
export interface Luggage {
  unsent: readonly (readonly [ConversationId, readonly Unsent[]])[];
  /** To forms whose own server has them: nobody may fill in such a form a second time. */
  acceptedAnswers: AnswersState;
}

/** What was entered into a form is for the server alone. Of a file only its address is known, which may be dead by then. */
function toKept({chatMessage}: Unsent): Unsent[] {
  if (chatMessage.messagePayload?.attachment?.filledForm) return [];
  return [{chatMessage}];
}

const secret = makeSecret('qlr-chat-unsent');
let known = '';
let written: Promise<unknown> = Promise.resolve();

/** On the device, for the next start of the app. */
export const keptMessages = {
  /** A visitor's conversations move on to the user who signs in; nobody else gets anything. */
  async read(userId: UserId | undefined): Promise<Luggage> {
    await written;
    const kept = await secret.get();
    const {userId: owner, ...luggage} = (isPlainRecord(kept) ? kept : {}) as Partial<
      Luggage & {userId: UserId}
    >;
    const isTheirs = owner === userId || (!isAuthenticatedUserId(owner) && isAuthenticatedUserId(userId));
    return {unsent: [], acceptedAnswers: [], ...(isTheirs && luggage)};
  },

  write(userId: UserId, {unsent, acceptedAnswers}: Luggage): void {
    const kept = unsent
      .map(([id, messages]) => [id, messages.flatMap(toKept)] as const)
      .filter(([, messages]) => messages.length > 0);
    const isNothing = kept.length + acceptedAnswers.length === 0;
    const text = isNothing ? 'nothing' : JSON.stringify([userId, kept, acceptedAnswers]);
    if (text === known) return;
    known = text;
    const write = async () => {
      // Most messages arrive before there is time to write them down. A payment can't wait.
      if (acceptedAnswers.length === 0) await whenIdle();
      if (text !== known) return;
      await (isNothing ? secret.forget() : secret.set({userId, unsent: kept, acceptedAnswers}));
    };
    written = written.then(write).catch(logError);
  },

  /** Their user leaves. */
  forget(): Promise<unknown> {
    known = '';
    written = written.then(secret.forget).catch(logError);
    return written;
  },
};
