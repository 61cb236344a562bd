/*
 * Recognises connection reports among the store's actions and reads the current status from the
 * state.
 */
import type {StoreAction} from '../../core/records';
import {CHAT_ACTION_TYPES, CONNECTION_TYPES} from '../../state/actions/types';
import {isConnected} from '../../state/chat/chatReducer';
import type {RootState} from '../../state/rootState';

/**
 * Builds a predicate that take accepts as a pattern. Type and status must both match, so a report
 * without payload matches neither direction.
 */
const reports =
  (status: keyof typeof CONNECTION_TYPES) =>
  (action: StoreAction<{status?: string}>): boolean =>
    action.type === CHAT_ACTION_TYPES.CONNECTION_STATUS && action.payload?.status === status;

/** Whether an action reports that the server was reached. */
export const getConnectionStatusAction = reports(CONNECTION_TYPES.CONNECTED);
export const isConnectionLost = reports(CONNECTION_TYPES.DISCONNECTED);

export const getIsDeviceOnline = (state: RootState): boolean => isConnected(state.chat);
