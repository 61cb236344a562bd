// @vitest-environment jsdom
import {cleanup, render, screen} from '@testing-library/react';
import {afterEach, expect, test} from 'vitest';
import {AccessibilityComponents} from './AccessibilityComponents';

afterEach(cleanup);

test.each([
  [{accessibilityRole: 'checkbox', accessibilityLabel: 'Remember me'}, 'Remember me, Checkbox'],
  [{accessibilityRole: 'link'}, 'Link'],
  [{accessibilityRole: 'button', accessibilityLabel: 'Remove'}, 'Remove'],
] as const)('a control with %o is read as “%s”', (accessibilityConfig, label) => {
  render(<AccessibilityComponents.Pressable id="control" accessibilityConfig={accessibilityConfig} />);
  expect(screen.getByTestId('control').getAttribute('aria-label')).toBe(label);
});
