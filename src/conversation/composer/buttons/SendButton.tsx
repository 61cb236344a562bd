import {memo} from 'react';
import {View} from 'react-native';
import {A11Y_MESSAGES} from '../../../ui-foundation/a11y/messages';
import {testConstants} from '../../../ui-foundation/a11y/testIds';
import {Icon} from '../../../ui-foundation/icons/Icon';
import {ICON_NAMES} from '../../../ui-foundation/icons/names';
import {useIntl} from '../../../ui-foundation/intl/IntlProvider';
import type {LanguageDirection} from '../../../ui-foundation/intl/types';
import {Accessibility} from '../../../ui-foundation/kit/accessible/Accessibility';
import type {SubmissionProps} from '../types';
import {useComposerSubmit} from '../useComposerSubmit';
import {composerButtonStyles as styles, composerButtonVariables as variables} from './composerButtonStyles';

interface SendButtonProps extends SubmissionProps {
  direction?: LanguageDirection;
}

/** Sends the typed text without the blanks around it, and what is picked. */
export const SendButton = memo(function SendButton({direction, ...submission}: SendButtonProps) {
  const {formatMessage} = useIntl();
  const {handleAction, disabled} = useComposerSubmit(submission);
  const {text = '', maxCharacters} = submission;

  const isTooLong = disabled && text !== '';
  return (
    <Accessibility.Button
      id={disabled ? testConstants.disabledSendIcon : testConstants.sendIcon}
      data={{text: text.trim()}}
      disabled={disabled}
      onPress={({data}) => handleAction({data})}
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
});
