/*
 * Tells whether video and audio calls can be started from a conversation. The result is a pair of
 * predicates, not booleans, because the answer can depend on the configured action that is asked
 * about.
 */
import {useSelector} from 'react-redux';
import {ApplicationConfig} from '../../../core/config/applicationConfig';
import type {HeaderActionConfig} from '../../../core/customisation/schema';
import type {ConversationId} from '../../../core/records';
import {useCallProvider} from '../../../shell/contexts/overlays';
import {isAudioCallEnabled, isVideoCallEnabled} from '../../../state/conversations/chatConversation';
import {getChatConversationById} from '../../../state/conversations/chatConversationSelectors';
import type {RootState} from '../../../state/rootState';
import {useApplicationConfig} from '../../../ui-foundation/contexts/ApplicationConfigContext';

/** A conversation can say whether calls are possible; where it says nothing, the configured action does. */
export function useConversationCallSupport(conversationId: ConversationId | undefined) {
  const hasProvider = Boolean(useCallProvider());
  const areCallsConfigured = Boolean(ApplicationConfig.getCallAccountId(useApplicationConfig()));
  // May be undefined, and must stay so: turning it into a boolean here would make "says nothing"
  // look like "not possible".
  const isVideoEnabled = useSelector((state: RootState) =>
    isVideoCallEnabled(getChatConversationById(state, conversationId)),
  );
  const isAudioEnabled = useSelector((state: RootState) =>
    isAudioCallEnabled(getChatConversationById(state, conversationId)),
  );
  // Without a provider or a call account the answer is false. With both, a conversation that says
  // true wins over disabledByDefault, one that says false hides the action, and undefined leaves
  // it to the action: disabledByDefault true gives false, anything falsy gives true.
  const isSupported = (isEnabled: boolean | undefined) => (action: HeaderActionConfig) =>
    hasProvider && areCallsConfigured && (isEnabled ?? !action.disabledByDefault);
  return {
    isOutgoingVideoCallSupported: isSupported(isVideoEnabled),
    isOutgoingAudioCallSupported: isSupported(isAudioEnabled),
  };
}
