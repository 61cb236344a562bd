/*
 * Joins the polled place in the queue with the brand's settings and the user's language into the
 * text to show and whether a loader goes with it.
 */
import {CustomizationConfig} from '../../../core/customisation/customizationConfig';
import type {ConversationId} from '../../../core/records';
import {EMPTY_OBJECT} from '../../../core/utils/objects';
import {useOtherConfigs} from '../../../ui-foundation/contexts/ApplicationConfigContext';
import {useFormattedDynamicMessage, useIntl} from '../../../ui-foundation/intl/IntlProvider';
import {useWaitTimeAndQueuePosition} from './useWaitTimeAndQueuePosition';
import {getWaitTimeMessage, type WaitTimeMessage} from './waitTime';

/** What a user who waits for an agent is told at the moment. */
export function useWaitTimeMessage(conversationId: ConversationId): WaitTimeMessage {
  // Zero wait at position zero until the first answer arrives, which gives an empty text.
  const status = useWaitTimeAndQueuePosition(conversationId);
  // Without settings there is no lower limit, and the unavailable text is chosen.
  const config = CustomizationConfig.getWaitTimeConfig(useOtherConfigs()) ?? EMPTY_OBJECT;
  return getWaitTimeMessage(status, config, useFormattedDynamicMessage(), useIntl());
}
