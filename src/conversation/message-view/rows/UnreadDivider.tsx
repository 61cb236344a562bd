/*
 * Draws the row that marks where unread messages begin: an outer view that holds an empty styled
 * view and a short visible text. The outer view is what a screen reader meets, as a header whose
 * label is a different message from the text on screen. The caller's ref lands on that same outer
 * view, so focus moved through it arrives at the element that carries the label.
 */
import type {Ref} from 'react';
import type {View} from 'react-native';
import {A11Y_MESSAGES} from '../../../ui-foundation/a11y/messages';
import {accessibilityRoles} from '../../../ui-foundation/a11y/roles';
import {testConstants} from '../../../ui-foundation/a11y/testIds';
import {useIntl} from '../../../ui-foundation/intl/IntlProvider';
import {Accessibility} from '../../../ui-foundation/kit/accessible/Accessibility';
import {composerMessages} from '../../composer/composerMessages';
import {messagesViewStyles as styles} from '../messagesViewStyles';

/** The line above what the user has not read yet. */
export function UnreadDivider({ref}: {ref: Ref<View>}) {
  const {formatMessage} = useIntl();
  return (
    <Accessibility.View
      ref={ref}
      id={testConstants.unreadMessageDividerLine}
      style={styles.unreadDividerContainer}
      accessibilityConfig={{
        accessible: true,
        accessibilityRole: accessibilityRoles.header,
        accessibilityLabel: formatMessage(A11Y_MESSAGES.a11y_newMessagesLabel),
      }}
    >
      <Accessibility.View id={testConstants.unreadMessageDividerMessage} style={styles.unreadDivider} />
      <Accessibility.View style={styles.newMessage}>
        <Accessibility.Text style={styles.newMessageText}>
          {formatMessage(composerMessages.newMessage)}
        </Accessibility.Text>
      </Accessibility.View>
    </Accessibility.View>
  );
}
