import {memo, type ReactNode} from 'react';
import {View} from 'react-native';
import type {ListEntry, Participants} from '../../../templates/types';
import {useFormattedDynamicMessage} from '../../../ui-foundation/intl/IntlProvider';
import {Accessibility} from '../../../ui-foundation/kit/accessible/Accessibility';
import {StyleSheet} from '../../../ui-foundation/kit/styles/StyleSheet';
import {messagesViewVariables} from '../messagesViewStyles';
import {getEventLines} from './eventLabels';
import {useEventMessagesConfig} from './useEventMessagesConfig';

interface EventMessageProps {
  message: ListEntry;
  participants?: Participants;
  previousMessage?: ListEntry;
  renderDay?: (row: {currentMessage: ListEntry; previousMessage?: ListEntry}) => ReactNode;
}

const styles = StyleSheet.generate(({textTypes}) => ({
  line: {
    ...textTypes.body_XS_light,
    color: messagesViewVariables.legibleTextColor,
    textAlign: 'center',
    paddingHorizontal: 44,
    paddingBottom: 16,
  },
}));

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
        <Accessibility.Text key={key} style={styles.line}>
          {text}
        </Accessibility.Text>
      ))}
    </View>
  );
});
