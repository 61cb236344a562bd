/*
 * Puts the workers together into one tree with two lifetimes. The session branch is forked, and is
 * cancelled and started again whenever the store is cleared; the effects branch and the reset
 * worker run on through it. The groups are built by one helper, which guards each member, so a
 * failure stays within the worker it happened in. On a native clear, the reset worker also asks
 * the realtime client to disconnect and announces which conversation to reopen, if any.
 */
import type {Task} from 'redux-saga';
import {all, call, cancel, fork, put, take} from 'redux-saga/effects';
import type {StoreReset} from '../state/actions/payloads';
import {NATIVE_ACTION_TYPES, STORE_ACTION_TYPES} from '../state/actions/types';
import {getActiveConversationIdFromState} from '../state/conversations/chatConversationSelectors';
import {getConversations} from '../state/conversations/selectors';
import {NEW_CONVERSATION_ID} from '../state/messages/reservedIds';
import {getAuthTransitionState} from '../state/native/nativeSelectors';
import {getNativeState} from '../state/rootState';
import {appServices} from './appServices';
import {
  closeWorker,
  contextUpdateWorker,
  deleteWorker,
  disclaimerWorker,
  readWorker,
} from './conversations/changeWorkers';
import {deviceActionsWorker} from './conversations/deviceActions';
import {newConversationParamsWorker} from './conversations/initialMessages';
import {
  collectionLoadWorker,
  collectionReloadWorker,
  conversationLoadWorker,
  existingCaseWorker,
  existingConversationWorker,
  faqWorker,
  openConversationCountWorker,
} from './conversations/loadWorkers';
import {newConversationWorker} from './conversations/newConversation';
import {
  appStateRefreshWorker,
  lostLineRefreshWorker,
  newestMessagesWorker,
  refreshWorker,
} from './conversations/refreshWorker';
import {inboxReconnectWorker, sessionConnectionWorker} from './events/connectionWorkers';
import {
  callInboxWorkers,
  externalEventsWorker,
  newConversationEventWorker,
  sessionExpiredWorker,
} from './events/forwardedEvents';
import {conversationLockWorker, lockEventsWorker} from './events/lockWorkers';
import {notificationEventsWorker} from './events/orderedRelease';
import {userTypingPublisherWorker} from './events/outgoingTyping';
import {messageFeedbackWorkers} from './feedback/messageFeedbackWorkers';
import {getRTDClient} from './realtime/rtdClient';
import {carriedMessagesWorker} from './sending/carriedMessages';
import {deletedDraftsWorker} from './sending/drafts';
import {mediaSendWorker} from './sending/mediaPipeline';
import {messageResendWorker} from './sending/resend';
import {
  locationSendWorker,
  quickReplySendWorker,
  surveyOpenedWorker,
  textSendWorker,
} from './sending/sendWorkers';
import {unusedConversationWorker} from './sending/takeUpDrafts';
import {templatePostbackSendWorker} from './sending/templatePostbacks';
import {attachmentActionWorker} from './templates/actionRunner';
import {landingCountsWorker} from './unread/landingCountsWorker';
import {receivedMessageWorker} from './unread/receivedMessageWorker';
import {unreadCountWorker} from './unread/unreadCountWorker';
import {userLookUpWorker} from './users/resolveUsers';
import {userContextWorker} from './users/userContextWorker';
import {guarded, onEvery} from './workers';

type Worker = () => Generator;

/** Each worker for itself: when one fails, the others go on. */
const sideBySide = (...workers: Worker[]) =>
  function* () {
    // `call` keeps each worker attached to the group, so cancelling the group reaches them all. A
    // guarded worker that fails returns normally after logging, and therefore does not make `all`
    // reject and cancel its neighbours; it is not started again within the same run.
    yield all(workers.map(worker => call(guarded(worker))));
  };

const notificationRootWorker = sideBySide(
  sessionConnectionWorker,
  inboxReconnectWorker,
  lockEventsWorker,
  conversationLockWorker,
);

const conversationRootWorker = sideBySide(
  collectionLoadWorker,
  collectionReloadWorker,
  existingConversationWorker,
  existingCaseWorker,
  conversationLoadWorker,
  newConversationWorker,
  openConversationCountWorker,
  faqWorker,
  closeWorker,
  deleteWorker,
  disclaimerWorker,
  contextUpdateWorker,
  readWorker,
  refreshWorker,
  newestMessagesWorker,
  lostLineRefreshWorker,
  notificationEventsWorker,
  userTypingPublisherWorker,
  textSendWorker,
  locationSendWorker,
  quickReplySendWorker,
  templatePostbackSendWorker,
  messageResendWorker,
  surveyOpenedWorker,
  attachmentActionWorker,
);

const userRootWorker = sideBySide(userContextWorker, userLookUpWorker);

/** The folders above hand their workers in. */
const provided = (name: 'callRootWorker' | 'cobrowseRootWorker'): Worker =>
  function* () {
    // `appServices` is read when the worker starts, not when this module loads, so a root worker
    // only has to be in place by then.
    yield call(appServices[name]);
  };

/** These belong to one session: what an older one had under way ends with it, and nothing of it reaches the next. */
const sessionWorkers = sideBySide(
  notificationRootWorker,
  conversationRootWorker,
  userRootWorker,
  provided('callRootWorker'),
  provided('cobrowseRootWorker'),
  messageFeedbackWorkers,
);

function* chatRootWorker() {
  while (true) {
    // `fork` and not `call`: the workers keep listening, so a blocking call would never reach the
    // `take` below.
    const session: Task = yield fork(sessionWorkers);
    yield take([STORE_ACTION_TYPES.CLEAR_STORE, NATIVE_ACTION_TYPES.CLEAR_STORE_NATIVE]);
    // Must come before the loop goes round, or the old workers would answer actions alongside the
    // new ones and each would be handled twice.
    yield cancel(session);
  }
}

/**
 * Part of the effects below, not of the session, so clearing the store does not cancel these.
 */
const conversationNotificationsWorker = sideBySide(
  receivedMessageWorker,
  landingCountsWorker,
  newConversationParamsWorker,
  deviceActionsWorker,
);

/** These live as long as the store, and join it with the world outside. */
const conversationEffectsWorker = sideBySide(
  mediaSendWorker,
  conversationNotificationsWorker,
  appStateRefreshWorker,
  unreadCountWorker,
  externalEventsWorker,
  newConversationEventWorker,
  sessionExpiredWorker,
  callInboxWorkers,
  carriedMessagesWorker,
  deletedDraftsWorker,
  unusedConversationWorker,
);

/**
 * A visitor who signs in keeps the conversation that is open, also when that takes several attempts. One that was not
 * listed yet begins anew.
 */
function findConversationToReopen({cleanupType, oldState}: StoreReset = {}) {
  // Other kinds of reset, and a clear without a payload, reopen nothing.
  if (!oldState || cleanupType !== 'ANONYMOUS_TO_AUTHENTICATED') return undefined;
  // A transition still in progress wins over the conversation that is open now: when a second
  // attempt clears the store midway through, the id noted by the first is passed on unchanged.
  const earlier = getAuthTransitionState(getNativeState(oldState));
  if (earlier?.isTransitionInProgress) return {conversationId: earlier.conversationId};
  const openId = getActiveConversationIdFromState(oldState);
  if (!openId) return undefined;
  // With `c1` open and listed, `c1` is reopened; with `c1` open but missing from the ids, the
  // answer is `NEW_CONVERSATION_ID`.
  const isListed = getConversations(oldState.chatConversations).ids.includes(openId);
  return {conversationId: isListed ? openId : NEW_CONVERSATION_ID};
}

function* storeResetWorker() {
  yield onEvery(NATIVE_ACTION_TYPES.CLEAR_STORE_NATIVE, function* ({payload}) {
    // Not waited for, so a slow or failing disconnect does not hold up the transition; without a
    // client the whole chain is skipped.
    getRTDClient()
      ?.disconnect()
      .catch(error => console.error(error));
    // Sent with an undefined payload too, when there is nothing to reopen.
    yield put({
      type: NATIVE_ACTION_TYPES.START_AUTH_TRANSITION,
      payload: findConversationToReopen(payload),
    });
  });
}

/** Runs for the life of the store. */
export const rootWorker = sideBySide(chatRootWorker, conversationEffectsWorker, storeResetWorker);
