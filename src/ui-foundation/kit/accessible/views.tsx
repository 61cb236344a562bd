import type {Ref} from 'react';
import {ScrollView, type ScrollViewProps, Text, type TextProps, View, type ViewProps} from 'react-native';
import {platform} from '../../../platform/platform';
import {LinesOfText} from '../../../platform/screen/LinesOfText';
import {settingsToProps} from '../../a11y/settings';
import type {AccessibleProps} from './types';

export type AccessibleViewProps = ViewProps & AccessibleProps & {ref?: Ref<View>};
export type AccessibleTextProps = TextProps & AccessibleProps & {ref?: Ref<Text>};
export type AccessibleScrollViewProps = ScrollViewProps & AccessibleProps & {ref?: Ref<ScrollView>};

export function AccessibleView({id, accessibilityConfig, ...props}: AccessibleViewProps) {
  const reading = settingsToProps(accessibilityConfig);
  // Browsers read the label of a plain box only when it says that it is a group.
  const isUnnamedBox = platform.isWeb && reading.accessibilityLabel && !reading.accessibilityRole;
  return <View testID={id} {...(isUnnamedBox && {role: 'group'})} {...reading} {...props} />;
}

/** Text types already follow the system's font scale where that is wanted, so the system must not scale them again. */
export function AccessibleText({id, accessibilityConfig, ...props}: AccessibleTextProps) {
  const Lines = (props.numberOfLines ?? 1) > 1 ? LinesOfText : Text;
  return <Lines testID={id} allowFontScaling={false} {...settingsToProps(accessibilityConfig)} {...props} />;
}

/**
 * While the keyboard is open, a plain one takes the first press on what it holds for itself, whatever the list around it
 * does. Here only a press beside that closes the keyboard.
 */
export function AccessibleScrollView({id, accessibilityConfig, ...props}: AccessibleScrollViewProps) {
  return (
    <ScrollView
      testID={id}
      keyboardShouldPersistTaps="handled"
      {...settingsToProps(accessibilityConfig)}
      {...props}
    />
  );
}
