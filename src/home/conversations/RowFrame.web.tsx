/*
 * Wraps a row's content in a pressable for the web and reports its focus and blur through
 * onFocusChange.
 */
import {View} from 'react-native';
import {testConstants} from '../../ui-foundation/a11y/testIds';
import {Accessibility} from '../../ui-foundation/kit/accessible/Accessibility';
import type {RowFrameProps} from './rowFrameProps';

/** What takes the keyboard focus speaks for the row. */
export function RowFrame({description, onFocusChange, contentStyle, children, ...props}: RowFrameProps) {
  // The remaining props are spread first, so the id, description and focus handlers set after them
  // win over the same names.
  return (
    <Accessibility.Pressable
      {...props}
      id={testConstants.chatConversationSingleEntity}
      accessibilityConfig={description}
      onFocus={() => onFocusChange(true)}
      onBlur={() => onFocusChange(false)}
    >
      <View style={contentStyle}>{children}</View>
    </Accessibility.Pressable>
  );
}
