// @vitest-environment jsdom
import {cleanup, render, screen} from '@testing-library/react';
import {afterEach, expect, test} from 'vitest';
import {buildGlobalStyles} from '../../ui-foundation/theme/buildGlobalStyles';
import {getLuminance} from '../../ui-foundation/theme/colors';
import {NetworkContext} from '../contexts/network';
import {ChatLoadingView} from './ChatLoadingView';

// Both modes render the same labels and test ids, so a tree left from the first would make the
// second's lookups find two elements.
afterEach(cleanup);

/**
 * Sorted by luminance, so the order of the arguments does not matter. Black on white gives (1 +
 * 0.05) / (0 + 0.05) = 21, and equal colours give 1.
 */
function contrast(...colors: string[]): number {
  const [dark, light] = colors.map(getLuminance).sort((one, other) => one - other);
  return (light + 0.05) / (dark + 0.05);
}

/** The nearest background below an element. */
function backgroundOf(element: Element): string {
  const {backgroundColor} = getComputedStyle(element);
  const isClear = /^(rgba\(.*, 0\)|transparent|)$/.test(backgroundColor);
  return isClear && element.parentElement ? backgroundOf(element.parentElement) : backgroundColor;
}

test.each(['DEFAULT', 'DARK'])('while a conversation loads, everything can be read in %s mode', themeMode => {
  // Comes before the rendering, so that the view is drawn with the colours of this mode.
  buildGlobalStyles({}, {themeMode});
  const drawn = (isConnected: boolean) => (
    <NetworkContext value={isConnected}>
      <ChatLoadingView />
    </NetworkContext>
  );
  // Offline has to come first, and the same tree is then rendered again: the toast says "Back
  // online" only if it was already visible, so a fresh online render would have nothing to find.
  const {rerender} = render(drawn(false));
  const back = screen.getByLabelText('Go back');
  const chevron = back.querySelector('[fill^="#"]') as Element;
  expect(contrast(chevron.getAttribute('fill') ?? '', backgroundOf(back))).toBeGreaterThan(4.5);

  const offline = screen.getByTestId('noInternet');
  expect(contrast(getComputedStyle(offline).color, backgroundOf(offline))).toBeGreaterThan(4.5);
  rerender(drawn(true));
  const online = screen.getByTestId('backOnline');
  expect(contrast(getComputedStyle(online).color, backgroundOf(online))).toBeGreaterThan(4.5);
});
