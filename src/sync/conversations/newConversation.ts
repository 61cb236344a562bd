/*
 * Fills the placeholder of a new conversation when the store starts, then turns placeholders into
 * real conversations on demand. At the start the worker puts the welcome messages and, if needed,
 * the request for contact details into the state, and leaves a watcher behind that takes this
 * request back. From then on an initiation reads the state, checks the limit, sends the gathered
 * messages and context to the server, and announces the answer together with the transient id. The
 * store is the only thing these steps share, so their order in the worker matters.
 */
import {call, fork, put, select, take} from 'redux-saga/effects';
import {ApplicationConfig} from '../../core/config/applicationConfig';
import {CustomizationConfig} from '../../core/customisation/customizationConfig';
import type {OtherConfigs} from '../../core/customisation/schema';
import type {
  ChatConversation,
  ChatMessage,
  ConversationId,
  HandshakeDetailsRecord,
  LooseRecord,
} from '../../core/records';
import type {ApplicationConfigRecord} from '../../core/types';
import type {ActionOf} from '../../state/actions/payloads';
import {
  STORE_ACTION_TYPES,
  CONVERSATION_ACTION_TYPES as TYPES,
  USER_ACTION_TYPES,
} from '../../state/actions/types';
import {getAlternateUserIds} from '../../state/conversations/messageList';
import {getIsNewConversationLocked} from '../../state/conversations/newConversationLock';
import {
  getAdditional,
  getConversationContext,
  getConversationMessagesById,
  getConversations,
  shouldCreateCase,
} from '../../state/conversations/selectors';
import {HandshakeDetails} from '../../state/handshakeDetails';
import {
  NEW_CONVERSATION_CONTACT_DETAIL_MESSAGE_ID,
  NEW_CONVERSATION_DEFAULT_MESSAGE_ID_PREFIX,
  NEW_CONVERSATION_ID,
} from '../../state/messages/reservedIds';
import type {RootState} from '../../state/rootState';
import {getBotUserIds, getChatUserId} from '../../state/users/usersSelectors';
import {
  makeBotChatMsgForNewConversation,
  shouldShowContactDetailCaptureMessage,
} from '../sending/newConversationMessages';
import {answering, guarded, onEvery} from '../workers';
import {conversationActions} from './actionCreators';
import {conversationService} from './conversationService';
import {ERROR_TYPES} from './errorTypes';
import {toReceivedConversation} from './receivedMessages';

/**
 * Dispatches the messages one at a time in list order, with the users map read once for the whole
 * batch. A message without a sender is looked up under an empty id. The same list is returned,
 * which lets the callers pass on what they placed.
 */
function* place(messages: ChatMessage[]) {
  const {usersMap}: RootState = yield select();
  for (const message of messages) {
    yield put(
      conversationActions.receiveMessage(message, getAlternateUserIds(usersMap, message.sender ?? '')),
    );
  }
  return messages;
}

const makeBotMessage = (content: string | ChatMessage, messageId: string) =>
  makeBotChatMsgForNewConversation(content, NEW_CONVERSATION_ID, messageId);

/** Puts the configured welcome messages into the placeholder of the next new conversation. */
export function* sendDefaultMessages(applicationConfig: ApplicationConfigRecord | undefined) {
  const customization = ApplicationConfig.getCustomizationConfig(applicationConfig);
  // A single message, a list and no setting at all come out as one flat list. Empty strings go
  // before numbering: ['Hi', '', 'Help'] gives the suffixes 0 and 1.
  const contents = [CustomizationConfig.getDefaultMessages(customization) ?? []].flat().filter(Boolean);
  const messages = contents.map((content, index) =>
    makeBotMessage(content, `${NEW_CONVERSATION_DEFAULT_MESSAGE_ID_PREFIX}${index}`),
  );
  // The factory may give undefined for a content. Such an entry is dropped after numbering, so its
  // index stays unused and the other ids don't move.
  return yield* place(messages.filter(message => message !== undefined));
}

/** Asks an anonymous user for what their profile lacks. */
export function* sendContactDetailCaptureMessage(
  applicationConfig: ApplicationConfigRecord | undefined,
  handshakeDetails: HandshakeDetailsRecord | undefined,
) {
  const customization = ApplicationConfig.getCustomizationConfig(applicationConfig);
  const content = CustomizationConfig.getContactDetailsMessage(customization);
  const chatUser = HandshakeDetails.getChatUser(handshakeDetails);
  // No configured content and a user who need not be asked end alike, with an empty list and
  // nothing dispatched.
  if (!content || !shouldShowContactDetailCaptureMessage(content, chatUser)) return [];
  const message = makeBotMessage(content, NEW_CONVERSATION_CONTACT_DETAIL_MESSAGE_ID);
  return yield* place(message ? [message] : []);
}

/** Takes the request for contact details back once they are known. */
function* contactDetailsWatcher() {
  const {usersMap}: RootState = yield select();
  // The user's id is read once and holds for the watcher's whole life, whereas the message is
  // looked up again in each round.
  const chatUserId = getChatUserId(usersMap);
  while (true) {
    const state: RootState = yield select();
    const message = getConversationMessagesById(state.chatConversations, NEW_CONVERSATION_ID)?.items.find(
      ({id}) => id === NEW_CONVERSATION_CONTACT_DETAIL_MESSAGE_ID,
    );
    // This is the loop's only regular exit. It is reached when the request was never placed, and
    // also in the round after its removal, whoever removed it.
    if (!message) return;

    const {payload}: ActionOf<'@user/RESOLVED'> = yield take(USER_ACTION_TYPES.USER_RESOLVED);
    // A resolution that concerns other users finds nobody here, and the watcher goes on waiting.
    // The same happens if the user's profile still lacks something.
    const chatUser = payload.users.find(({userId}) => userId === chatUserId);
    if (chatUser && !shouldShowContactDetailCaptureMessage(message, chatUser)) {
      yield put(
        conversationActions.removeMessage(NEW_CONVERSATION_ID, NEW_CONVERSATION_CONTACT_DETAIL_MESSAGE_ID),
      );
    }
  }
}

/** The request for a new conversation, from what the screen has put into its local stand-in. */
function buildRequest(
  state: RootState,
  conversationId: ConversationId,
  appContext?: LooseRecord,
): LooseRecord {
  const conversations = getConversations(state.chatConversations);
  const messages = getConversationMessagesById(state.chatConversations, conversationId);
  const chatMessages = messages?.items.map(({messagePayload, sender}) => ({messagePayload, sender}));
  // Later spreads win: a key in the additional fields replaces createCase or startedByContext, and
  // appContext replaces any key before it. Without initial items the chatMessages key is left out
  // altogether, not sent as an empty list.
  return {
    ...(messages?.hasInitialItems && {chatMessages}),
    createCase: shouldCreateCase(conversations, conversationId),
    startedByContext: getConversationContext(conversations, conversationId),
    ...getAdditional(conversations, conversationId),
    ...appContext,
  };
}

interface Initiation {
  conversationId: ConversationId;
  appContext?: LooseRecord;
}

/** Gives the id of the conversation that the server has made. */
function* initiate({conversationId, appContext}: Initiation, customization: OtherConfigs | undefined) {
  const state: RootState = yield select();
  const readField = (record: LooseRecord, field: string) => record[field] as string;
  // Checked against the state before the request is built, so a reached limit costs no call to the
  // server and leaves the placeholder as it was.
  if (getIsNewConversationLocked(state, customization, readField).isLocked) throw ERROR_TYPES.LIMIT_REACHED;

  const request = buildRequest(state, conversationId, appContext);
  const conversation: ChatConversation = yield conversationService.initConversation(request);
  const conversationResponse = toReceivedConversation(conversation);
  // The state is selected again because users may have become known while the server was working;
  // the earlier snapshot would miss them.
  const {usersMap}: RootState = yield select();
  // Both ids travel in one action, since the transient id alone tells which placeholder the
  // server's conversation belongs to.
  yield put({
    type: TYPES.NEW_CONVERSATION_INITIATED,
    payload: {
      transientConversationId: conversationId,
      conversationResponse,
      botUserIds: getBotUserIds(usersMap),
    },
  });
  return conversationResponse.id;
}

export function* newConversationWorker() {
  const {payload}: ActionOf<'@@init'> = yield take(STORE_ACTION_TYPES.INIT_STORE);
  const {applicationConfig, handshakeDetails} = payload;
  // Both calls must finish before the watcher starts. It looks for the contact request in the
  // state right away and would end for good if that were not placed yet.
  yield call(guarded(sendDefaultMessages), applicationConfig);
  yield call(guarded(sendContactDetailCaptureMessage), applicationConfig, handshakeDetails);
  // Forked because the watcher blocks until users are resolved. A plain call would hold up the
  // registration below, and no conversation could be initiated meanwhile.
  yield fork(guarded(contactDetailsWatcher));
  const customization = ApplicationConfig.getCustomizationConfig(applicationConfig);
  // The id that initiate returns, or the error it throws, reaches the caller through the promise
  // on the action. The customization is the one from the store's start, so the limit is judged by
  // that configuration throughout.
  yield onEvery<Initiation>(
    TYPES.NEW_CONVERSATION_INITIATE,
    answering(({payload}) => initiate(payload, customization)),
  );
}
