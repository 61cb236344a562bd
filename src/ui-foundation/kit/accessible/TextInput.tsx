import type {Ref} from 'react';
import {TextInput, type TextInputProps} from 'react-native';
import {platform} from '../../../platform/platform';
import {settingsToProps} from '../../a11y/settings';
import type {AccessibleProps} from './types';

export type AccessibleTextInputProps = TextInputProps & AccessibleProps & {ref?: Ref<TextInput>};

/** On iOS the box around a field is what a screen reader finds, elsewhere the field itself. */
export const isBoxSpoken = () => platform.isIOS && !platform.isWeb;

/** In a browser the Enter key would leave the focus nowhere. */
export const KEEPS_FOCUS = platform.isWeb ? ({submitBehavior: 'submit'} as const) : undefined;

export function AccessibleTextInput({id, accessibilityConfig, ...props}: AccessibleTextInputProps) {
  return (
    <TextInput
      testID={id}
      allowFontScaling={false}
      // On a phone held sideways Android would lay a field of its own over everything, the button to send included.
      disableFullscreenUI
      {...(!props.multiline && KEEPS_FOCUS)}
      {...settingsToProps(accessibilityConfig, true)}
      {...props}
    />
  );
}
