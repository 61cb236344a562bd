import {put, take} from 'redux-saga/effects';
import {LOG_GROUPS, Logger} from '../../core/logger/logger';
import type {MessageId, StoreAction} from '../../core/records';
import type {ActionPayloads} from '../../state/actions/payloads';
import {CONVERSATION_ACTION_TYPES} from '../../state/actions/types';
import {COBROWSE_FAILED_REASON, cobrowseActions} from '../../state/cobrowse/cobrowseActions';
import {COBROWSE_TYPE, COBROWSE_ACTION_TYPES as TYPES} from '../../state/cobrowse/cobrowseReducer';
import {CoBrowseManager} from '../CoBrowseManager';

type Sent = ActionPayloads['@chat/MESSAGE_SEND_SUCCESS'];
type Unsent = ActionPayloads['@chat/MESSAGE_SEND_FAILURE'];

/** Waits until the server knows that the user has agreed; only then is there something to set up. */
export function* handleCobrowseSessionPostback({messageId}: {messageId?: MessageId}) {
  while (true) {
    const {type, payload}: StoreAction = yield take([
      CONVERSATION_ACTION_TYPES.MESSAGE_SEND_SUCCESS,
      CONVERSATION_ACTION_TYPES.MESSAGE_SEND_FAILURE,
      TYPES.COBROWSE_SESSION_ENDED,
      TYPES.COBROWSE_SESSION_FAILED,
    ]);
    if (type === TYPES.COBROWSE_SESSION_ENDED || type === TYPES.COBROWSE_SESSION_FAILED) return;
    const isSent =
      type === CONVERSATION_ACTION_TYPES.MESSAGE_SEND_SUCCESS &&
      (payload as Sent).chatMessage.messagePayload?.attachment?.messageId === messageId;
    const hasFailed =
      type === CONVERSATION_ACTION_TYPES.MESSAGE_SEND_FAILURE &&
      (payload as Unsent).postbackParentMessageId === messageId;
    if (isSent) {
      yield put(cobrowseActions.setupCobrowseSession());
      if (!CoBrowseManager.getCoBrowseIO())
        Logger.warn(
          LOG_GROUPS.MESSENGER,
          'The agent cannot see the app: no module for co-browsing is registered, or it was not started',
        );
    }
    if (hasFailed) {
      const reason = COBROWSE_FAILED_REASON.POSTBACK_SEND_FAILED;
      yield put(cobrowseActions.markCobrowseSessionFailed({reason, type: COBROWSE_TYPE.REQUEST}));
    }
    if (isSent || hasFailed) return;
  }
}
