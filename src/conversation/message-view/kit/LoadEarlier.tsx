/*
 * Draws a single centred button with a translated label and passes its press on; it keeps no state
 * and does not know whether older messages exist, so the owner decides when it is shown, as
 * MessageContainer does by its handler.
 */
import {View} from 'react-native';
import {defineMessages} from '../../../ui-foundation/intl/formatMessage';
import {useIntl} from '../../../ui-foundation/intl/IntlProvider';
import {StyledButton} from '../../../ui-foundation/kit/buttons/StyledButton';
import {StyleSheet} from '../../../ui-foundation/kit/styles/StyleSheet';

const messages = defineMessages({previous: 'Previous'});

const styles = StyleSheet.create({area: {alignItems: 'center', padding: 8}});

/** Asks for earlier messages where scrolling does not. */
export function LoadEarlier({onLoadEarlier}: {onLoadEarlier: () => void}) {
  const {formatMessage} = useIntl();
  return (
    <View style={styles.area}>
      <StyledButton
        variant="tertiary"
        size="md"
        label={formatMessage(messages.previous)}
        onPress={onLoadEarlier}
      />
    </View>
  );
}
