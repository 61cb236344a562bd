import {memo, type ReactNode} from 'react';
import {View} from 'react-native';
import type {ListEntry, Participants} from '../../../templates/types';
import {useFormattedDynamicMessage} from '../../../ui-foundation/intl/IntlProvider';
import {ChatKitVariant} from '../kit/ChatKitVariant';
import {getEventLines} from './eventLabels';
import {useEventMessagesConfig} from './useEventMessagesConfig';

interface EventMessageProps {
  message: ListEntry;
  participants?: Participants;
  previousMessage?: ListEntry;
  renderDay?: (row: {currentMessage: ListEntry; previousMessage?: ListEntry}) => ReactNode;
}

/** What happened in the conversation, such as an agent who joined, in a line of its own. */
export const EventMessage = memo(function EventMessage({
  message,
  participants,
  previousMessage,
  renderDay,
}: EventMessageProps) {
  const getText = useFormattedDynamicMessage();
  const config = useEventMessagesConfig();
  if (!config || !message.messagePayload?.events) return null;
  return (
    <View>
      {renderDay?.({currentMessage: message, previousMessage})}
      {getEventLines(message, config, participants, getText).map(({key, text}) => (
        <ChatKitVariant.SystemMessage key={key} currentMessage={{text}} />
      ))}
    </View>
  );
});
