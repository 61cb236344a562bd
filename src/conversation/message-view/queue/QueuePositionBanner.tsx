import {View} from 'react-native';
import {CustomizationConfig} from '../../../core/customisation/customizationConfig';
import type {ConversationId} from '../../../core/records';
import {EMPTY_OBJECT} from '../../../core/utils/objects';
import {useOtherConfigs} from '../../../ui-foundation/contexts/ApplicationConfigContext';
import {RichText} from '../../../ui-foundation/html/RichText';
import {useFormattedDynamicMessage, useIntl} from '../../../ui-foundation/intl/IntlProvider';
import {Loader} from '../../../ui-foundation/kit/motion/Loader';
import {StyleSheet} from '../../../ui-foundation/kit/styles/StyleSheet';
import {UPSIDE_DOWN} from '../messagesViewStyles';
import {useWaitTimeAndQueuePosition} from './useWaitTimeAndQueuePosition';
import {getWaitTimeMessage} from './waitTime';

const styles = StyleSheet.generate(({colors, textTypes}) => ({
  banner: {alignItems: 'center', gap: 8, padding: 12, paddingBottom: 16},
  text: {...textTypes.body_S_light, color: colors.textPrimary, textAlign: 'center'},
}));

/** Tells the user how long it will take until somebody has time for them, below the newest message. */
export function QueuePositionBanner({conversationId}: {conversationId: ConversationId}) {
  const status = useWaitTimeAndQueuePosition(conversationId);
  const config = CustomizationConfig.getWaitTimeConfig(useOtherConfigs()) ?? EMPTY_OBJECT;
  const {waitTimeMessage, showLoader} = getWaitTimeMessage(
    status,
    config,
    useFormattedDynamicMessage(),
    useIntl(),
  );
  if (!waitTimeMessage) return null;
  return (
    <View style={[styles.banner, UPSIDE_DOWN]}>
      {showLoader && <Loader />}
      <RichText richText={waitTimeMessage} textStyle={styles.text} />
    </View>
  );
}
