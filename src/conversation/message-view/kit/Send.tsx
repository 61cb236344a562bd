/*
 * Draws the button that hands the typed text to `onSend`, and works out by itself whether a press
 * may go through. The trimmed text travels as the button's data and comes back in the press
 * handler, which passes it on. One disabled state picks the test id, the accessibility state and
 * the style together.
 */
import {View} from 'react-native';
import {A11Y_MESSAGES} from '../../../ui-foundation/a11y/messages';
import {testConstants} from '../../../ui-foundation/a11y/testIds';
import {Icon} from '../../../ui-foundation/icons/Icon';
import {ICON_NAMES} from '../../../ui-foundation/icons/names';
import {useIntl, useIntlContext} from '../../../ui-foundation/intl/IntlProvider';
import {Accessibility} from '../../../ui-foundation/kit/accessible/Accessibility';
import {
  composerButtonStyles as styles,
  composerButtonVariables as variables,
} from '../../composer/buttons/composerButtonStyles';

interface SendProps {
  text?: string;
  maxCharacters?: number;
  disabled?: boolean;
  /** Gets the text without the blanks around it. The input is to be empty then. */
  onSend?: (message: {text: string}, resetInput: true) => void;
}

/** The button that sends what is typed. */
export function Send({text = '', maxCharacters = Number.POSITIVE_INFINITY, onSend, ...props}: SendProps) {
  const {formatMessage} = useIntl();
  const {direction} = useIntlContext();
  // The untrimmed text is counted, so blanks at its ends use up the limit: with a limit of 5, four
  // letters and two blanks are too long, while exactly 5 characters pass.
  const isTooLong = text.length > maxCharacters;
  // A caller's `disabled` replaces this rule altogether, be it true or false; only undefined falls
  // back to it.
  const {disabled = isTooLong || !text.trim()} = props;
  return (
    <Accessibility.Button
      id={disabled ? testConstants.disabledSendIcon : testConstants.sendIcon}
      data={{text: text.trim()}}
      disabled={disabled}
      onPress={({data}) => onSend?.(data, true)}
      accessibilityConfig={{
        accessibilityLabel: formatMessage(A11Y_MESSAGES.a11y_sendMessage),
        accessibilityState: {disabled},
        accessibilityHint: isTooLong
          ? formatMessage(A11Y_MESSAGES.a11y_inputLengthExceeded, {length: maxCharacters})
          : undefined,
      }}
      style={[styles.button, disabled && styles.disabled]}
    >
      <View style={direction === 'rtl' && styles.mirrored}>
        <Icon name={ICON_NAMES.SEND} size={variables.iconSize} color={variables.primaryFill} />
      </View>
    </Accessibility.Button>
  );
}
