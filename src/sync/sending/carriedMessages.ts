import {call, put, select} from 'redux-saga/effects';
import {chatSession} from '../../core/chatSession';
import type {
  ChatMessage,
  ConversationId,
  FileAttachment,
  LooseRecord,
  MessagePayload,
} from '../../core/records';
import {generateUuidV4} from '../../core/utils/uuid';
import type {StoreReset} from '../../state/actions/payloads';
import {
  CHAT_ACTION_TYPES,
  NATIVE_ACTION_TYPES,
  CONVERSATION_ACTION_TYPES as TYPES,
} from '../../state/actions/types';
import {getActiveConversationIdFromState} from '../../state/conversations/chatConversationSelectors';
import {getConversationMessagesById} from '../../state/conversations/selectors';
import {makeTransientId} from '../../state/messages/makers';
import {isIncomingMessage, isOutgoingMessage} from '../../state/messages/predicates';
import {NEW_CONVERSATION_ID} from '../../state/messages/reservedIds';
import {ownValue} from '../../state/ownValue';
import {getAnswersState, getSecureFormsState, type RootState} from '../../state/rootState';
import {ANSWER_ACTION_TYPES, type AnswersState, beginAnswer} from '../../state/templates/answersReducer';
import {changeSecureFormStatus} from '../../state/templates/secureFormsReducer';
import {getChatUserId} from '../../state/users/usersSelectors';
import {conversationActions} from '../conversations/actionCreators';
import {onEvery} from '../workers';
import {keptMessages, type Luggage, type Unsent} from './keptMessages';
import {hasArrived} from './pipeline';
import {getFailedFiles, getPickedFile} from './uploadResult';

/** Deleted here or elsewhere, also while the app didn't run. */
function isGone({chatConversations}: RootState, id: ConversationId): boolean {
  const {byId, loaded, failedLoads, hasMore} = chatConversations.conversations;
  const conversation = ownValue(byId, id);
  return conversation ? Boolean(conversation.deleted) : loaded && failedLoads === 0 && !hasMore;
}

/**
 * Files without which their message went out wait for the user as a message of their own. Where the server's copy is news,
 * the app may have been closed before anybody noted which ones had failed.
 */
function toLeftBehind(message: ChatMessage, serverCopy?: ChatMessage): ChatMessage[] {
  const {messageType, mediaErrorMap, mediaAttachments: files = []} = message.messagePayload ?? {};
  const picked = (message.attachments ?? []) as LooseRecord[];
  const arrived = serverCopy?.messagePayload?.mediaAttachments?.map(({title}) => title) ?? [];
  const missing = serverCopy ? files : getFailedFiles(message);
  if (arrived.length >= missing.length) return [];
  const mediaAttachments = missing.filter(({title}) => !arrived.includes(title));
  if (mediaAttachments.length === 0) return [];
  return [
    {
      attachments: mediaAttachments.map(file => getPickedFile(file) ?? picked[files.indexOf(file)]),
      messagePayload: {messageType, mediaErrorMap, mediaAttachments},
    },
  ];
}

function toUnsent(message: ChatMessage): ChatMessage[] {
  if (isIncomingMessage(message)) return [];
  return isOutgoingMessage(message) ? [message] : toLeftBehind(message);
}

/** What the user has written that the server has not confirmed. The open conversation may have to begin anew. */
function collectUnsent(state: RootState): Luggage['unsent'] {
  const {conversations, conversationParts} = state.chatConversations;
  const openId = getActiveConversationIdFromState(state);
  return Object.entries(conversationParts).flatMap(([id, {messages}]) => {
    const unsent = messages.items
      .flatMap(toUnsent)
      .map(chatMessage => ({chatMessage, error: messages.failedItemErrors[chatMessage.id ?? '']}));
    if (unsent.length === 0 || isGone(state, id)) return [];
    const isListed = conversations.ids.includes(id);
    return isListed || id === openId ? [[isListed ? id : NEW_CONVERSATION_ID, unsent]] : [];
  });
}

/** The address of a film that has failed is that of its picture. */
const withOwnAddress = (file: FileAttachment): FileAttachment => ({
  ...file,
  url: (getPickedFile(file)?.uri as string | undefined) ?? file.url,
});

/** A file with which nothing else is wrong than that it was not sent is shown as it is. */
function withFilesShown({mediaErrorMap, mediaAttachments, ...payload}: MessagePayload): MessagePayload {
  const marks = Object.entries(mediaErrorMap ?? {}).filter(([, mark]) => mark !== 'DEFAULT');
  return {
    ...payload,
    ...(mediaAttachments && {mediaAttachments: mediaAttachments.map(withOwnAddress)}),
    ...(marks.length > 0 && {mediaErrorMap: Object.fromEntries(marks)}),
  };
}

/** They stand in the conversation as messages that could not be sent, unless the server has got them after all. */
function* place(unsent: readonly Unsent[], conversationId: ConversationId) {
  const state: RootState = yield select();
  const sender = getChatUserId(state.usersMap);
  const {items = []} = getConversationMessagesById(state.chatConversations, conversationId) ?? {};
  const waiting = unsent.flatMap(({chatMessage, error}) => {
    const serverCopy = items.find(
      ({clientMessageId}) => clientMessageId && clientMessageId === chatMessage.clientMessageId,
    );
    const left = serverCopy ? toLeftBehind(chatMessage, serverCopy) : [chatMessage];
    return left.map(message => ({chatMessage: message, error}));
  });
  for (const {chatMessage, error} of waiting) {
    const own = {
      clientMessageId: generateUuidV4(),
      ...chatMessage,
      id: makeTransientId(),
      conversationId,
      sender,
      messagePayload: withFilesShown(chatMessage.messagePayload ?? {}),
    };
    yield put(conversationActions.pushOutgoingMessage(own));
    yield put({
      type: TYPES.MESSAGE_SEND_FAILURE,
      payload: {conversationId, transientId: own.id, error},
    });
  }
}

const CARRY = 'MESSAGES_CARRIED';

/** After these, something else may be left to be sent. */
const CHANGES: string[] = [
  CARRY,
  ANSWER_ACTION_TYPES.ANSWER_BEGUN,
  ANSWER_ACTION_TYPES.ANSWER_ENDED,
  TYPES.MESSAGE_SEND_TRANSIENT,
  TYPES.MESSAGE_SEND_SUCCESS,
  TYPES.MESSAGE_SEND_FAILURE,
  TYPES.MESSAGE_UPDATED,
  TYPES.MESSAGE_REMOVED,
  TYPES.MESSAGE_RECEIVED,
  TYPES.CONVERSATION_LOADED,
  TYPES.CONVERSATIONS_UPDATED,
  TYPES.COLLECTION_LOADED,
];

/** For what the session that it was written in can't send any more. */
export const carryMessages = (luggage: Luggage) => ({type: CARRY, payload: luggage});

/** A reply that has arrived after all needs nobody to wait for it. */
const collectAnswers = (state: RootState): AnswersState =>
  getAnswersState(state).filter(
    ({isAccepted, answerId, conversationId}) =>
      isAccepted && !hasArrived(state, {conversationId, clientMessageId: answerId}),
  );

/**
 * A visitor's conversations move on to the user who signs in, and what was still to be sent moves with them. It also waits
 * for the user while the app doesn't run.
 */
export function* carriedMessagesWorker() {
  let carried: ReadonlyMap<ConversationId, readonly Unsent[]> = new Map();
  let isUnpacked = false;

  function* release(from: ConversationId, to: ConversationId) {
    const unsent = carried.get(from) ?? [];
    carried = new Map([...carried].filter(([id]) => id !== from));
    yield* place(unsent, to);
  }

  yield onEvery<Luggage>(CARRY, function* ({payload: {unsent, acceptedAnswers}}) {
    for (const [id, messages] of unsent)
      carried = new Map([...carried, [id, [...(carried.get(id) ?? []), ...messages]]]);
    for (const answer of acceptedAnswers) yield put(beginAnswer(answer));
    const {chatConversations}: RootState = yield select();
    for (const [id] of unsent)
      if (getConversationMessagesById(chatConversations, id)?.loaded) yield* release(id, id);
  });
  yield onEvery(NATIVE_ACTION_TYPES.CLEAR_STORE_NATIVE, function* ({payload}: {payload?: StoreReset}) {
    const {cleanupType, oldState} = payload ?? {};
    if (cleanupType !== 'ANONYMOUS_TO_AUTHENTICATED' || !oldState) {
      carried = new Map();
      void keptMessages.forget();
      return;
    }
    // A sign-in may take several attempts, and only the first one finds the messages in the state.
    yield put(carryMessages({unsent: collectUnsent(oldState), acceptedAnswers: collectAnswers(oldState)}));
    for (const [messageId, status] of Object.entries(getSecureFormsState(oldState)))
      yield put(changeSecureFormStatus({messageId, status}));
  });
  yield onEvery(TYPES.CONVERSATION_LOADED, function* ({payload: {conversationId}}) {
    yield* release(conversationId, conversationId);
  });
  yield onEvery(
    TYPES.NEW_CONVERSATION_INITIATED,
    function* ({
      payload: {
        conversationResponse: {id = ''},
      },
    }) {
      yield* release(NEW_CONVERSATION_ID, id);
    },
  );

  yield onEvery(CHAT_ACTION_TYPES.CONNECTION_INIT, function* () {
    if (isUnpacked) return;
    const session = chatSession.get();
    const state: RootState = yield select();
    const luggage: Luggage = yield call(keptMessages.read, getChatUserId(state.usersMap));
    isUnpacked = true;
    if (!session.isOver) yield put(carryMessages(luggage));
  });
  yield onEvery(CHANGES, function* () {
    const state: RootState = yield select();
    const userId = getChatUserId(state.usersMap);
    // Between two sessions nobody knows whose it is.
    if (!isUnpacked || !userId) return;
    // The list can be older than a sign-in, or lack a conversation that is opened by its id: that still finds its texts.
    const waiting = [...carried].filter(([id]) => !isGone(state, id));
    const listed = [...waiting, ...collectUnsent(state)].filter(([id]) => id !== NEW_CONVERSATION_ID);
    keptMessages.write(userId, {
      unsent: listed,
      acceptedAnswers: collectAnswers(state),
    });
  });
}
