import type {AccessibleViewProps} from './views';
import {AccessibleView} from './views';

export interface FocusViewProps extends AccessibleViewProps {
  onAccessibilityFocusChange?: (isFocused: boolean) => void;
}

const FOCUSABLE = {accessible: true, importantForAccessibility: 'yes'} as const;

export const tellsFocus = true;

/** Tells when the screen reader's focus comes to a view and when it leaves. */
export function QLRA11yFocusView({
  onAccessibilityFocusChange,
  accessibilityConfig,
  ...props
}: FocusViewProps) {
  return (
    <AccessibleView
      onFocus={() => onAccessibilityFocusChange?.(true)}
      onBlur={() => onAccessibilityFocusChange?.(false)}
      accessibilityConfig={[FOCUSABLE, accessibilityConfig]}
      {...props}
    />
  );
}
