/*
 * Shows the text about the wait for an agent, with a loader above it when the user is next. The
 * hook it calls polls the server while there is a wait, and each new answer can change the text or
 * take the banner away.
 */
import {View} from 'react-native';
import type {ConversationId} from '../../../core/records';
import {RichText} from '../../../ui-foundation/html/RichText';
import {Loader} from '../../../ui-foundation/kit/motion/Loader';
import {StyleSheet} from '../../../ui-foundation/kit/styles/StyleSheet';
import {UPSIDE_DOWN} from '../messagesViewStyles';
import {useWaitTimeMessage} from './useWaitTimeMessage';

const styles = StyleSheet.generate(({colors, on, textTypes}) => ({
  banner: {alignItems: 'center', gap: 8, padding: 12, paddingBottom: 16},
  text: {...textTypes.body_S_light, color: on.conversation(colors.textPrimary), textAlign: 'center'},
}));

const variables = StyleSheet.generateVariables(({on, styles: {link}}) => ({
  linkColor: on.conversation(link.color),
}));

/** Tells the user how long it will take until somebody has time for them, below the newest message. */
export function QueuePositionBanner({conversationId}: {conversationId: ConversationId}) {
  const {waitTimeMessage, showLoader} = useWaitTimeMessage(conversationId);
  // Looks at the text and not at the loader: position 0 is within a lower limit of 1 and sets
  // showLoader, although there is no wait to tell of.
  if (!waitTimeMessage) return null;
  return (
    <View style={[styles.banner, UPSIDE_DOWN]}>
      {showLoader && <Loader />}
      <RichText richText={waitTimeMessage} textStyle={styles.text} linkColor={variables.linkColor} />
    </View>
  );
}
