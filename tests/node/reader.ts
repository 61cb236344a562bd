/*
 * Drives the real store, REST client and conversation actions the way a user at the screens would,
 * with the root workers replaced by empty ones. Starting sets the session's user, fills the
 * module's store and asks for the conversations. After that, what is open lives in three shared
 * variables: the conversation's id, its page loader and the function that takes it out of the
 * front. Opening a conversation replaces all three, and reading, writing and scrolling act on that
 * id.
 */
import {configureStore} from '../../src/app/client/store';
import {createPageLoader} from '../../src/conversation/containers/pageLoader';
import {chatSession} from '../../src/core/chatSession';
import type {ConversationId, HandshakeDetailsRecord} from '../../src/core/records';
import {initializeRestClient} from '../../src/core/rest/restClient';
import {getShownMessage} from '../../src/home/conversations/recentConversations';
import {bindActionToPromise} from '../../src/state/bindActionToPromise';
import {getLastSentMessage} from '../../src/state/messages/predicates';
import {type AppServices, provideAppServices} from '../../src/sync/appServices';
import {conversationActions} from '../../src/sync/conversations/actionCreators';
import {conversationInFront} from '../../src/sync/conversations/conversationInFront';
import type {MessengerStore} from '../../src/sync/currentClient';
import {chatConnectionActions} from '../../src/sync/events/chatConnectionActions';

function* nothing() {}

/** A process has one. */
let store: MessengerStore | undefined;

/** A user who reads and writes. Asks the store for what the screens ask it for. */
export function startReader(handshakeDetails: HandshakeDetailsRecord) {
  provideAppServices({callRootWorker: nothing, cobrowseRootWorker: nothing} as unknown as AppServices);
  initializeRestClient('https://chat.test');
  chatSession.updateContext({userId: handshakeDetails.chatUser?.userId});
  store = configureStore({}, handshakeDetails, {}, store);
  const {dispatch, getState} = store;
  const reload = () => dispatch(conversationActions.fetchAllConversations(true));
  dispatch(chatConnectionActions.init());
  reload();

  let openId = '';
  // Does nothing at first, so that looking or stopping works before anything was shown.
  let leave = (): void => {};
  let loader = createPageLoader(async () => {});
  const fetchConversation = bindActionToPromise(conversationActions.fetchConversation, dispatch);
  const messagesOf = (id: ConversationId) => getState().chatConversations.conversationParts[id]?.messages;
  const conversationOf = (id: ConversationId) => getState().chatConversations.conversations.byId[id];

  return {
    reload,
    messagesOf,
    unreadIn: (id: ConversationId) => conversationOf(id)?.unreadCount,
    /** In the list of conversations. */
    shownOf: (id: ConversationId) =>
      getShownMessage(conversationOf(id), getState().chatConversations.conversationParts),
    open(id: ConversationId): void {
      loader.stop();
      openId = id;
      // The cursor is looked up at each call: undefined until the first page is loaded, then the
      // one before the oldest page held.
      loader = createPageLoader(() => {
        const {loaded, cursorInfo} = messagesOf(id) ?? {};
        return fetchConversation(id, {cursor: loaded ? cursorInfo?.beforeCursor : undefined});
      });
      // Needs the new id, so it comes after the assignment above.
      this.look();
      if (!messagesOf(id)?.loaded) loader.loadNextPage();
      else if (messagesOf(id)?.lacksNewest) dispatch(conversationActions.fetchNewestMessages(id));
    },
    scrollUp(): void {
      if (messagesOf(openId)?.hasMore) loader.loadNextPage();
    },
    look(): void {
      // The function stays in place after looking away, so it may run a second time here or in
      // stop.
      leave();
      leave = conversationInFront.show(openId);
    },
    lookAway: () => leave(),
    /** What is on the screen. */
    read(): void {
      // Nothing is marked while the messages are not loaded or the unread count is zero or
      // unknown.
      const {loaded, items = []} = messagesOf(openId) ?? {};
      if (loaded && conversationOf(openId)?.unreadCount)
        dispatch(conversationActions.markNotificationRead(openId, getLastSentMessage(items)?.id));
    },
    write: (text: string) =>
      dispatch(
        conversationActions.sendText({text, conversationId: openId, sender: getState().usersMap.chatUserId}),
      ),
    stop(): void {
      loader.stop();
      leave();
      chatSession.end();
      dispatch({type: 'CLEAR_STORE_NATIVE'});
    },
  };
}
