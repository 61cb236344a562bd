// @vitest-environment jsdom
import {cleanup, render, screen} from '@testing-library/react';
import {afterEach, expect, test} from 'vitest';
import {registerHostModules} from '../platform/host/findHostModule.web';
import {UNSPOKEN} from '../ui-foundation/a11y/settings';
import {AccessibilityComponents} from './AccessibilityComponents';

// Each test looks up its control in the same document, so earlier views have to go first.
afterEach(cleanup);

// The role is added after the label, or stands alone without one; a button's label stays as it is.
test.each([
  [{accessibilityRole: 'checkbox', accessibilityLabel: 'Remember me'}, 'Remember me, Checkbox'],
  [{accessibilityRole: 'link'}, 'Link'],
  [{accessibilityRole: 'button', accessibilityLabel: 'Remove'}, 'Remove'],
] as const)('a control with %o is read as “%s”', (accessibilityConfig, label) => {
  render(<AccessibilityComponents.Pressable id="control" accessibilityConfig={accessibilityConfig} />);
  expect(screen.getByTestId('control').getAttribute('aria-label')).toBe(label);
});

test("a host's end-to-end tests also see what is hidden from a screen reader", () => {
  const isHidden = () => {
    // A second box with the same id would make getByTestId throw.
    cleanup();
    render(<AccessibilityComponents.View id="box" accessibilityConfig={UNSPOKEN} />);
    return screen.getByTestId('box').getAttribute('aria-hidden') === 'true';
  };
  expect(isHidden()).toBe(true);
  // Registered between two drawings because the mode is asked for at each drawing. Nothing undoes
  // it, so tests added below would run in this mode too.
  registerHostModules({QLRBuildInfo: {appMode: 'E2E'}});
  expect(isHidden()).toBe(false);
});
