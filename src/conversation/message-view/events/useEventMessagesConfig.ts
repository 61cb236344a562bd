import {useApplicationConfig} from '../../../ui-foundation/contexts/ApplicationConfigContext';
import type {EventMessagesConfig} from '../listEntries';

/** Which events the brand shows in a conversation, and with what text. */
export const useEventMessagesConfig = (): EventMessagesConfig | undefined =>
  useApplicationConfig()?.eventMessagesConfig as EventMessagesConfig | undefined;
