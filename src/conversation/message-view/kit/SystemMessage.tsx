/*
 * Draws the text of one chat entry as a centred line without bubble, avatar or time, in the same
 * legible colour that the message view's styles give to the day line.
 */
import {Accessibility} from '../../../ui-foundation/kit/accessible/Accessibility';
import {StyleSheet} from '../../../ui-foundation/kit/styles/StyleSheet';
import {messagesViewVariables} from '../messagesViewStyles';
import type {ChatEntry} from './types';

const styles = StyleSheet.generate(({textTypes}) => ({
  line: {
    ...textTypes.body_XS_light,
    color: messagesViewVariables.legibleTextColor,
    textAlign: 'center',
    paddingHorizontal: 44,
    paddingBottom: 16,
  },
}));

/** What happened in the conversation, in a line of its own. */
export const SystemMessage = ({currentMessage}: {currentMessage: Pick<ChatEntry, 'text'>}) => (
  <Accessibility.Text style={styles.line}>{currentMessage.text}</Accessibility.Text>
);
