import type {Ref} from 'react';
import {TextInput, type TextInputProps} from 'react-native';
import {settingsToProps} from '../../a11y/settings';
import type {AccessibleProps} from './types';

export type AccessibleTextInputProps = TextInputProps & AccessibleProps & {ref?: Ref<TextInput>};

export function AccessibleTextInput({id, accessibilityConfig, ...props}: AccessibleTextInputProps) {
  return (
    <TextInput
      testID={id}
      allowFontScaling={false}
      {...settingsToProps(accessibilityConfig, true)}
      {...props}
    />
  );
}
