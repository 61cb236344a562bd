/*
 * Fills the call area with a spinner while the call is being connected, and adds a line of text
 * below it in the expanded view. Minimised, the spinner stands alone.
 */
import {View} from 'react-native';
import {useAccessibilityAutoFocus} from '../../shell/errors/accessibilityAutoFocus';
import {defineMessages} from '../../ui-foundation/intl/formatMessage';
import {useIntl} from '../../ui-foundation/intl/IntlProvider';
import {Accessibility} from '../../ui-foundation/kit/accessible/Accessibility';
import {Loader} from '../../ui-foundation/kit/motion/Loader';
import {DRAGGABLE_VIEW_STATE, type DraggableViewState} from '../../ui-foundation/kit/overlays/draggableView';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';

const messages = defineMessages({connecting: 'Connecting...'});

const styles = StyleSheet.generate(({colors}) => ({
  area: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.videoBackgroundColor,
  },
  text: {fontSize: 17, marginTop: 14, color: colors.white},
}));

const variables = StyleSheet.generateVariables(({colors}) => ({white: colors.white}));

export function CallConnectingLoader({draggableViewState}: {draggableViewState: DraggableViewState}) {
  const {formatMessage} = useIntl();
  // The ref hangs on the text, which exists only in the expanded view; minimised it has no element
  // to point at. InCallLayout relies on the focus having been here when it moves a web screen
  // reader on after connecting.
  const textRef = useAccessibilityAutoFocus();
  return (
    <View style={styles.area}>
      <Loader size={28} color={variables.white} />
      {draggableViewState === DRAGGABLE_VIEW_STATE.EXPANDED_VIEW && (
        <Accessibility.Text ref={textRef} style={styles.text}>
          {formatMessage(messages.connecting)}
        </Accessibility.Text>
      )}
    </View>
  );
}
