/*
 * Follows the user's "Yes" to an invitation until it has arrived and then asks for the session to
 * be set up. The worker loops over message and session actions: messages other than this answer
 * are passed over, and a failed sending marks the session as failed but keeps the wait alive for
 * another attempt. The wait is over once the answer has arrived, or when a session is initiated,
 * ends or fails elsewhere.
 */
import {put, take} from 'redux-saga/effects';
import {LOG_GROUPS, Logger} from '../../core/logger/logger';
import type {ChatMessage, MessageId, StoreAction} from '../../core/records';
import type {ActionPayloads} from '../../state/actions/payloads';
import {CONVERSATION_ACTION_TYPES} from '../../state/actions/types';
import {COBROWSE_FAILED_REASON, cobrowseActions} from '../../state/cobrowse/cobrowseActions';
import {COBROWSE_TYPE, COBROWSE_ACTION_TYPES as TYPES} from '../../state/cobrowse/cobrowseReducer';
import {POSTBACK_TYPES} from '../../state/templates/buttonActions';
import {CoBrowseManager} from '../CoBrowseManager';

type Arrived = ActionPayloads['@chat/MESSAGE_SEND_SUCCESS' | '@chat/MESSAGE_RECEIVED'];
type Unsent = ActionPayloads['@chat/MESSAGE_SEND_FAILURE'];

/**
 * The attachment names the invitation that it answers, so a "Yes" to another one does not count.
 */
const isYesTo = (messageId: MessageId | undefined, {messagePayload}: ChatMessage) => {
  const {type, messageId: answered} = messagePayload?.attachment ?? {};
  return type === POSTBACK_TYPES.ACCEPT_CO_BROWSE && answered === messageId;
};

/**
 * Waits until the server knows that the user has agreed; only then is there something to set up. The answer can get lost
 * although the message has arrived, and then the server's own copy tells.
 */
export function* handleCobrowseSessionPostback({messageId}: {messageId?: MessageId}) {
  while (true) {
    const {type, payload}: StoreAction = yield take([
      CONVERSATION_ACTION_TYPES.MESSAGE_SEND_SUCCESS,
      CONVERSATION_ACTION_TYPES.MESSAGE_RECEIVED,
      CONVERSATION_ACTION_TYPES.MESSAGE_SEND_FAILURE,
      TYPES.COBROWSE_SESSION_INITIATED,
      TYPES.COBROWSE_SESSION_ENDED,
      TYPES.COBROWSE_SESSION_FAILED,
    ]);
    switch (type) {
      case CONVERSATION_ACTION_TYPES.MESSAGE_SEND_SUCCESS:
      case CONVERSATION_ACTION_TYPES.MESSAGE_RECEIVED:
        if (!isYesTo(messageId, (payload as Arrived).chatMessage)) break;
        yield put(cobrowseActions.setupCobrowseSession());
        if (!CoBrowseManager.getCoBrowseIO())
          Logger.warn(
            LOG_GROUPS.MESSENGER,
            'The agent cannot see the app: no module for co-browsing is registered, or it was not started',
          );
        return;
      case CONVERSATION_ACTION_TYPES.MESSAGE_SEND_FAILURE: {
        if ((payload as Unsent).postbackParentMessageId !== messageId) break;
        const reason = COBROWSE_FAILED_REASON.POSTBACK_SEND_FAILED;
        // The worker is not at its take while it puts this, so its own failure does not end the
        // wait; one from elsewhere reaches the default case and does.
        yield put(cobrowseActions.markCobrowseSessionFailed({reason, type: COBROWSE_TYPE.REQUEST}));
        break;
      }
      default:
        return;
    }
  }
}
