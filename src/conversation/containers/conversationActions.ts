import type {ActionPayloads} from '../../state/actions/payloads';
import {NATIVE_ACTION_TYPES as TYPES} from '../../state/actions/types';
import type {TwoStepAction} from '../../sync/conversations/actionCreators';

type NewConversation = ActionPayloads['NEW_CONVERSATION_INITIATION_WITH_PARAMS'];

/** Makes the local conversation that stands in until the server has created the real one. */
export const setConversationParams =
  (payload: NewConversation): TwoStepAction<NewConversation> =>
  promise => ({type: TYPES.NEW_CONVERSATION_INITIATION_WITH_PARAMS, payload, promise});
