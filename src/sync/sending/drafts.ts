import {useMemo} from 'react';
import {select} from 'redux-saga/effects';
import {chatSession} from '../../core/chatSession';
import type {ChatMessage, ConversationId, LooseRecord, MessageId} from '../../core/records';
import {createListeners} from '../../platform/listeners';
import {CONVERSATION_ACTION_TYPES as TYPES} from '../../state/actions/types';
import type {RootState} from '../../state/rootState';
import {onEvery} from '../workers';
import type {PickedAsset} from './attachmentProperties';

/** What was entered into a form. The form adds its own state in `forms/model/useFormState.ts`. */
export interface FormDraft {
  initialValues?: Readonly<LooseRecord>;
}

/** For the next message of a conversation. */
interface ConversationDrafts {
  text: string;
  files: readonly (PickedAsset & {id?: string})[];
}

/** For what a message asks. The menu of a chat has no message: the id of its conversation stands for one. */
interface MessageDrafts {
  form: FormDraft;
  /** The chat server never gets it. */
  secureForm: FormDraft;
  /** What went to the form's own server without being refused, and from what each was made. */
  secureRequests: readonly {content: unknown; values: LooseRecord}[];
  rating: {rating?: number; comment?: string};
  /** The button of the one that was filled in, where only the answer is missing that says so. */
  survey: string;
  /** What went out last, where the conversation doesn't show it. It may have arrived although nobody said so. */
  press: ChatMessage;
  /** The questions after a dislike. The message can hold a form of its own. */
  dislike: FormDraft;
}

type Drafts = ConversationDrafts & MessageDrafts;
type Kind = keyof Drafts;

type DraftEvent =
  /** The server has an answer to the message. */
  | 'ANSWERED'
  /** The server has the user's dislike of the message. */
  | 'DISLIKED'
  /** Nobody can fill in the form any more. */
  | 'EXPIRED'
  /** The conversation has left the screen. */
  | 'CLOSED'
  /** The conversation was deleted: nothing of it stays. */
  | 'DELETED';

/**
 * When each goes, besides. All go with their person; a visitor who signs in is still the same. What the composer sends leaves
 * it empty.
 */
const GOES_WHEN: Record<Kind, readonly DraftEvent[]> = {
  text: [],
  files: [],
  form: ['ANSWERED'],
  secureForm: ['ANSWERED', 'EXPIRED', 'CLOSED'],
  secureRequests: ['ANSWERED', 'EXPIRED', 'CLOSED'],
  rating: ['ANSWERED'],
  survey: ['ANSWERED'],
  press: ['ANSWERED'],
  dislike: ['DISLIKED'],
};

interface Place {
  conversationId?: ConversationId;
  messageId?: MessageId;
}

interface Entry extends Place {
  kind: Kind;
  draft: Drafts[Kind];
}

let entries: readonly Entry[] = [];
let {person} = chatSession.get();
const changes = createListeners<void>();

function replaceEntries(next: readonly Entry[]): void {
  entries = next;
  changes.emit();
}

/** Nobody sees what somebody else has entered. */
function entriesOfPerson(): readonly Entry[] {
  const current = chatSession.get().person;
  if (current !== person) entries = [];
  person = current;
  return entries;
}

/** Where one draft is kept. */
export interface DraftPlace<Draft> {
  get(): Draft | undefined;
  keep(draft: Draft): void;
}

function placeFor<K extends Kind>(kind: K, place: Place): DraftPlace<Drafts[K]> {
  const isHere = (entry: Entry) =>
    entry.kind === kind &&
    entry.conversationId === place.conversationId &&
    entry.messageId === place.messageId;
  return {
    get: () => entriesOfPerson().find(isHere)?.draft as Drafts[K] | undefined,
    keep(draft) {
      replaceEntries([...entriesOfPerson().filter(entry => !isHere(entry)), {...place, kind, draft}]);
    },
  };
}

/**
 * What the user has entered and not sent yet, in memory alone: it is there again when its view comes back, also after the
 * messenger was closed.
 */
export const drafts = {
  ofConversation: <K extends keyof ConversationDrafts>(kind: K, conversationId: ConversationId) =>
    placeFor(kind, {conversationId}),

  /** None without a message. */
  ofMessage: <K extends keyof MessageDrafts>(kind: K, {conversationId, messageId}: Place) =>
    messageId ? placeFor(kind, {conversationId, messageId}) : undefined,

  /** Forgets what has come to its end in this conversation or message. */
  note(event: DraftEvent, {conversationId, messageId}: Place): void {
    if (!conversationId && !messageId) return;
    const isOver = (entry: Entry) =>
      (event === 'DELETED' || GOES_WHEN[entry.kind].includes(event)) &&
      (!conversationId || entry.conversationId === conversationId) &&
      (!messageId || entry.messageId === messageId);
    if (entries.some(isOver)) replaceEntries(entries.filter(entry => !isOver(entry)));
  },

  /** What is prepared in one conversation goes on in another, where that has the same message. */
  move(
    from: ConversationId,
    to: ConversationId,
    findSame: (messageId: MessageId) => MessageId | undefined,
  ): void {
    replaceEntries(
      entriesOfPerson().map(entry => {
        if (entry.conversationId !== from) return entry;
        if (!entry.messageId) return {...entry, conversationId: to};
        const messageId = findSame(entry.messageId);
        return messageId ? {...entry, conversationId: to, messageId} : entry;
      }),
    );
  },

  subscribe: changes.subscribe,
};

/** Conversations are also deleted on other devices. */
export function* deletedDraftsWorker() {
  yield onEvery([TYPES.CONVERSATIONS_UPDATED, TYPES.COLLECTION_LOADED], function* () {
    const {chatConversations}: RootState = yield select();
    for (const [conversationId, {deleted}] of Object.entries(chatConversations.conversations.byId))
      if (deleted) drafts.note('DELETED', {conversationId});
  });
}

export const useConversationDraft = <K extends keyof ConversationDrafts>(
  kind: K,
  conversationId: ConversationId,
): DraftPlace<ConversationDrafts[K]> =>
  useMemo(() => drafts.ofConversation(kind, conversationId), [kind, conversationId]);

export const useMessageDraft = <K extends keyof MessageDrafts>(
  kind: K,
  {conversationId, messageId}: Place,
): DraftPlace<MessageDrafts[K]> | undefined =>
  useMemo(() => drafts.ofMessage(kind, {conversationId, messageId}), [kind, conversationId, messageId]);
