/*
 * Prepares a conversation locally under a transient id and sends its remaining first messages once
 * the server has created it. The worker puts NEW_CONVERSATION_ADD with the opening messages and
 * leaves a separate task behind. That task waits for NEW_CONVERSATION_INITIATED with the same
 * transient id, whose payload brings the real id that the pending texts need.
 */
import {call, put, race, select, spawn, take} from 'redux-saga/effects';
import type {ChatConversation, ChatMessage, ConversationId} from '../../core/records';
import type {ActionOf, ActionPayloads} from '../../state/actions/payloads';
import {NATIVE_ACTION_TYPES, CONVERSATION_ACTION_TYPES as TYPES} from '../../state/actions/types';
import {
  getConversationMessageItems,
  hasConversationInitialMessageItems,
} from '../../state/conversations/messagesReducer';
import {getConversationMessagesById} from '../../state/conversations/selectors';
import {DEFAULT_BOT_USER_ID, NEW_CONVERSATION_ID} from '../../state/messages/reservedIds';
import type {RootState} from '../../state/rootState';
import {getChatUserId} from '../../state/users/usersSelectors';
import {makeBotChatMsgForNewConversation} from '../sending/newConversationMessages';
import {answering, guarded, onEvery} from '../workers';
import {conversationActions} from './actionCreators';

interface InitialMessage {
  message: string;
  isSentByUser?: boolean;
}

/** The bot opens with what stands before the first message of the user; the rest follows once the conversation exists. */
function splitInitialMessages(initialMessages: (string | InitialMessage)[]): {
  opening: InitialMessage[];
  pending: InitialMessage[];
} {
  const messages = initialMessages
    .map(entry => (typeof entry === 'string' ? {message: entry, isSentByUser: false} : entry))
    .filter(entry => typeof entry?.message === 'string' && entry.message.trim() !== '');
  // With 'Hi', then 'Help' from the user, then 'Sure', the opening is 'Hi', and 'Help' and 'Sure'
  // are pending. If nothing is from the user, all of it is the opening.
  const firstOfUser = messages.findIndex(({isSentByUser}) => isSentByUser);
  const end = firstOfUser === -1 ? messages.length : firstOfUser;
  return {opening: messages.slice(0, end), pending: messages.slice(end)};
}

export function* sendPendingNewConversationMessages(
  pending: InitialMessage[],
  transientConversationId: ConversationId,
) {
  if (pending.length === 0) return;
  let conversation: ChatConversation | undefined;
  // Several conversations can be begun at the same time, so one with another transient id is
  // passed over and the wait goes on. Clearing the store ends it, and the pending texts are
  // dropped.
  while (!conversation) {
    const [initiated]: [ActionOf<'@conversation/NEW_CONVERSATION_INITIATED'>?] = yield race([
      take(TYPES.NEW_CONVERSATION_INITIATED),
      take(NATIVE_ACTION_TYPES.CLEAR_STORE_NATIVE),
    ]);
    if (!initiated) return;
    const {payload} = initiated;
    if (payload.transientConversationId === transientConversationId)
      conversation = payload.conversationResponse;
  }

  const {usersMap}: RootState = yield select();
  for (const {message, isSentByUser} of pending) {
    const sender = isSentByUser ? getChatUserId(usersMap) : DEFAULT_BOT_USER_ID;
    yield put(conversationActions.sendText({text: message, conversationId: conversation.id, sender}));
  }
}

function* addNewConversation({
  chatInitialisationContext = {},
  conversationId,
  createCase,
}: ActionPayloads['NEW_CONVERSATION_INITIATION_WITH_PARAMS']) {
  const {initialMessages, conversationContext, additional} = chatInitialisationContext;
  const {opening, pending} = splitInitialMessages(initialMessages ?? []);
  // An empty list given on purpose counts as given and means no opening. Without a list, or with
  // nothing but blank entries, the messages of the placeholder conversation are used.
  const isGiven = opening.length + pending.length > 0 || initialMessages?.length === 0;

  const state: RootState = yield select();
  const placeholder = getConversationMessagesById(state.chatConversations, NEW_CONVERSATION_ID);
  const messages: readonly ChatMessage[] = isGiven
    ? opening
        .map(({message}, index) => makeBotChatMsgForNewConversation(message, conversationId, String(index)))
        .filter(message => message !== undefined)
    : (getConversationMessageItems(placeholder) ?? []);
  const hasInitialItems = isGiven || Boolean(hasConversationInitialMessageItems(placeholder));
  yield put({
    type: TYPES.NEW_CONVERSATION_ADD,
    payload: {conversationId, messages, conversationContext, hasInitialItems, createCase, additional},
  });
  return pending;
}

/** Prepares the local stand-in of a conversation that a screen is about to begin. */
export function* newConversationParamsWorker() {
  yield onEvery(
    NATIVE_ACTION_TYPES.NEW_CONVERSATION_INITIATION_WITH_PARAMS,
    answering(function* ({payload}) {
      const pending: InitialMessage[] = yield call(addNewConversation, payload);
      // Spawned, not called: the user may take any time to write, and the dispatcher would get no
      // answer until then.
      yield spawn(guarded(sendPendingNewConversationMessages), pending, payload.conversationId);
    }),
  );
}
