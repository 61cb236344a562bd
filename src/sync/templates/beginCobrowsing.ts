/*
 * Starts co-browsing for the invitation in a message: it ends the session before, stores the new
 * one and leaves the rest to a detached task.
 */
import {call, put, select, spawn} from 'redux-saga/effects';
import type {ChatMessage, ConversationId, MessageId} from '../../core/records';
import {cobrowseActions} from '../../state/cobrowse/cobrowseActions';
import {COBROWSE_TYPE, type CobrowseState, isCobrowseRunning} from '../../state/cobrowse/cobrowseReducer';
import {getCobrowseState} from '../../state/rootState';
import {appServices} from '../appServices';
import {findMessage} from '../sending/findMessage';

interface Invitation {
  messageId?: MessageId;
  conversationId?: ConversationId;
}

/** For a "Yes" that is about to be sent: the agent can look at the app once it has arrived. */
export function* beginCobrowsing({messageId, conversationId}: Invitation) {
  const running: CobrowseState = yield select(getCobrowseState);
  // A repeated "Yes" to the same invitation leaves its running session alone.
  if (isCobrowseRunning(running) && running.messageId === messageId) return;
  // The call names no session, so it has to come before the new one is stored.
  yield call(appServices.endCobrowseSession);
  const invitation: ChatMessage | undefined = yield select(findMessage, conversationId, messageId);
  yield put(
    cobrowseActions.initiateCobrowseSession({
      messageId,
      conversationId,
      agentId: invitation?.sender,
      type: COBROWSE_TYPE.REQUEST,
    }),
  );
  // `spawn` lets the caller go on to send the "Yes" without waiting, and an error in the task does
  // not reach it.
  yield spawn(appServices.handleCobrowseSessionPostback, {messageId});
}
