/*
 * Gathers what the composer's text input needs from the configuration, the language and the state
 * of the conversation. The hook keeps only the focus as its own state, changed by the handlers in
 * `textInputProps` and returned as `isFocused`. The placeholder and the text style are worked out
 * from the language on top of that.
 */
import {useMemo, useState} from 'react';
import type {TextInputProps, TextStyle} from 'react-native';
import {EMPTY_OBJECT} from '../../../core/utils/objects';
import {INPUT_ACCESSORY_NATIVE_ID} from '../../../shell/contexts/inputAccessory';
import {A11Y_MESSAGES} from '../../../ui-foundation/a11y/messages';
import {UNSPOKEN} from '../../../ui-foundation/a11y/settings';
import {useOtherConfigs} from '../../../ui-foundation/contexts/ApplicationConfigContext';
import {useFormattedDynamicMessage, useIntl, useIntlContext} from '../../../ui-foundation/intl/IntlProvider';
import {isBoxSpoken} from '../../../ui-foundation/kit/accessible/TextInput';
import {composerMessages} from '../../composer/composerMessages';
import {composerInputVariables} from '../../composer/inputToolbarStyles';

/**
 * Comes second in the style array, so its alignment wins over one in `textInputStyle`.
 */
const RIGHT_ALIGNED: TextStyle = {textAlign: 'right'};

/**
 * Either flag makes the input read-only, but only `disableInput` changes the placeholder.
 */
interface Options {
  disableInput: boolean;
  isConversationClosed: boolean;
}

/** The text input as the conversation wants it: who may type, and what stands in it as long as it is empty. */
export function useComposerInput({disableInput, isConversationClosed}: Options) {
  const {formatMessage} = useIntl();
  const {direction} = useIntlContext();
  const getText = useFormattedDynamicMessage();
  const screen = useOtherConfigs()?.conversationScreen ?? EMPTY_OBJECT;
  const [isFocused, setFocused] = useState(false);

  // Memoized so that a change of focus, which renders the hook again, does not hand the input new
  // properties.
  const textInputProps = useMemo<TextInputProps>(
    () => ({
      ...(isBoxSpoken() && UNSPOKEN),
      editable: !disableInput && !isConversationClosed,
      allowFontScaling: false,
      inputAccessoryViewID: INPUT_ACCESSORY_NATIVE_ID,
      onFocus: () => setFocused(true),
      onBlur: () => setFocused(false),
    }),
    [disableInput, isConversationClosed],
  );
  const {textInputStyle, textInputPlaceholder} = composerInputVariables;
  // Some languages have no words of their own for it.
  const invitation = {
    ...composerMessages.textArea,
    defaultMessage: formatMessage(A11Y_MESSAGES.a11y_sendMessage),
  };

  // A disabled input shows its own message. Otherwise the text from the configuration comes first,
  // and `||` makes an empty one give way to the invitation too.
  return {
    isFocused,
    textInputProps,
    textInputStyle: useMemo(
      () => (direction === 'rtl' ? [textInputStyle, RIGHT_ALIGNED] : textInputStyle),
      [direction],
    ),
    placeholder: disableInput
      ? formatMessage(composerMessages.disabledManualInputPlaceholder)
      : getText(screen, 'inputPlaceholderMessage') || formatMessage(invitation),
    placeholderTextColor: textInputPlaceholder,
  };
}
