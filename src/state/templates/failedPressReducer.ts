import type {MessageId, StoreAction} from '../../core/records';
import {namesOf} from '../../core/utils/names';

export const FAILED_PRESS_ACTION_TYPES = namesOf('PRESS_FAILED', 'FAILED_PRESS_TOLD');

/**
 * The message on which a press has come to nothing, or the conversation in whose menu, until the user is told. Only for
 * answers that the conversation doesn't show: any other says by itself that it has failed.
 */
export type FailedPressState = MessageId | null;

export const reportFailedPress = (messageId: MessageId) => ({
  type: FAILED_PRESS_ACTION_TYPES.PRESS_FAILED,
  payload: messageId,
});
export const failedPressTold = () => ({type: FAILED_PRESS_ACTION_TYPES.FAILED_PRESS_TOLD, payload: {}});

export function failedPressReducer(
  state: FailedPressState = null,
  {type, payload}: StoreAction,
): FailedPressState {
  if (type === FAILED_PRESS_ACTION_TYPES.PRESS_FAILED) return payload as MessageId;
  return type === FAILED_PRESS_ACTION_TYPES.FAILED_PRESS_TOLD ? null : state;
}
