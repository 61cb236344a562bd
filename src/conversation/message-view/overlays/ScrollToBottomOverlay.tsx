/*
 * Draws a round button in the lower right corner over the messages while the list is scrolled far
 * from the newest one. Whether it shows follows the state kept by the list's scroll object, which
 * changes as scroll events arrive there. A press only goes to the caller's handler; nothing here
 * scrolls.
 */
import {View} from 'react-native';
import {A11Y_MESSAGES} from '../../../ui-foundation/a11y/messages';
import {testConstants} from '../../../ui-foundation/a11y/testIds';
import {Icon} from '../../../ui-foundation/icons/Icon';
import {useIntl} from '../../../ui-foundation/intl/IntlProvider';
import {Accessibility} from '../../../ui-foundation/kit/accessible/Accessibility';
import {StyleSheet} from '../../../ui-foundation/kit/styles/StyleSheet';
import {useViewState} from '../viewState';
import type {ListScroll} from './listScroll';

/**
 * Halved for the corner radius as well, so 32 gives 16 and the button stays a circle when the size
 * changes.
 */
const SIZE = 32;

const styles = StyleSheet.generate(({colors, on, styles: {chatConversation}}) => ({
  area: {position: 'absolute', right: 10, bottom: 8, zIndex: 1},
  button: {
    width: SIZE,
    height: SIZE,
    borderRadius: SIZE / 2,
    borderWidth: 1,
    alignItems: 'center',
    justifyContent: 'center',
    borderColor: on.conversation(colors.primary),
    backgroundColor: chatConversation.body.backgroundColor,
  },
}));
const variables = StyleSheet.generateVariables(({colors, on}) => ({
  iconColor: on.conversation(colors.primary),
}));

interface ScrollToBottomOverlayProps {
  scroll: ListScroll;
  /** The keyboard leaves no room for it. */
  isSpaceTight: boolean;
  onPress: () => void;
}

/** Brings the newest message back into view. */
export function ScrollToBottomOverlay({scroll, isSpaceTight, onPress}: ScrollToBottomOverlayProps) {
  const {formatMessage} = useIntl();
  const {isFarFromNewest} = useViewState(scroll.state);
  // Far means an offset above 200: at 150 there is no button, at 201 there is. A return that began
  // with the flag false keeps it false, so a message that pushes the list to 300 does not bring
  // the button up.
  if (!isFarFromNewest || isSpaceTight) return null;
  return (
    <View style={styles.area}>
      <Accessibility.Button
        id={testConstants.scrollToBottomIndicator}
        onPress={onPress}
        hitSlop={5}
        style={styles.button}
        accessibilityConfig={{
          accessibilityLabel: formatMessage(A11Y_MESSAGES.a11y_scrollToBottom),
          accessibilityHint: formatMessage(A11Y_MESSAGES.a11y_scrollToBottomHint),
        }}
      >
        <Icon name="chevron_down" size={8} color={variables.iconColor} />
      </Accessibility.Button>
    </View>
  );
}
