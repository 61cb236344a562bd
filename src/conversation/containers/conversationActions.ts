import {NATIVE_ACTION_TYPES as TYPES} from '../../state/actions/types';
import type {ConversationId, SettlePair, StoreAction} from '../../state/records';
import type {ChatInitialisation} from '../../ui-foundation/contexts/ChatInitialisationContext';

type Awaited<Payload = undefined> = (promise?: SettlePair) => StoreAction<Payload>;

interface NewConversationParams {
  conversationId: ConversationId;
  chatInitialisationContext?: ChatInitialisation;
  createCase?: boolean;
}

/** Makes the local conversation that stands in until the server has created the real one. */
export const setConversationParams =
  (params: NewConversationParams): Awaited<NewConversationParams> =>
  promise => ({type: TYPES.NEW_CONVERSATION_INITIATION_WITH_PARAMS, payload: params, promise});

// The conversation screens that are open, the one on top first. Nobody settles these promises.

export const pushActiveConversation =
  (conversationId: ConversationId): Awaited<{conversationId: ConversationId}> =>
  promise => ({type: TYPES.PUSH_ACTIVE_CONVERSATION_ID, payload: {conversationId}, promise});

export const popActiveConversation = (): Awaited => promise => ({
  type: TYPES.POP_ACTIVE_CONVERSATION_ID,
  promise,
});
