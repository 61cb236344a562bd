import {testConstants} from '../../ui-foundation/a11y/testIds';
import {Accessibility} from '../../ui-foundation/kit/accessible/Accessibility';
import type {RowFrameProps} from './rowFrameProps';

/** The host's view tells when the screen reader comes to the row, so that view speaks for it and not the pressable. */
export function RowFrame({description, onFocusChange, contentStyle, children, ...props}: RowFrameProps) {
  return (
    <Accessibility.Pressable
      {...props}
      accessibilityConfig={{accessible: false, importantForAccessibility: 'no'}}
    >
      <Accessibility.FocusView
        id={testConstants.chatConversationSingleEntity}
        accessibilityConfig={description}
        onAccessibilityFocusChange={onFocusChange}
        style={contentStyle}
      >
        {children}
      </Accessibility.FocusView>
    </Accessibility.Pressable>
  );
}
