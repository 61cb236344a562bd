// @vitest-environment jsdom
import {cleanup, fireEvent, render, screen} from '@testing-library/react';
import {afterEach, beforeEach, expect, test, vi} from 'vitest';
import {buildGlobalStyles} from '../../theme/buildGlobalStyles';
import {StyledButton} from './StyledButton';

// The button's styles come from the theme, so it is built before anything is rendered.
beforeEach(() => buildGlobalStyles());
// A button left over from an earlier test would make `getByText('Send')` find two matches and
// throw.
afterEach(cleanup);

/**
 * The label's parent is the button's body, the element that carries the background and the
 * opacity.
 */
const body = () => getComputedStyle(screen.getByText('Send').parentElement as Element);

// The fourth row pins the precedence: `selected` suppresses the disabled look, so no opacity is
// expected although `disabled` is set.
test.each([
  ['primary', {}, 'rgb(28, 108, 253)', ''],
  ['primary', {disabled: true}, 'rgb(28, 108, 253)', '0.5'],
  ['primary', {showDisabledStyle: true}, 'rgb(28, 108, 253)', '0.5'],
  ['primary', {disabled: true, selected: true}, 'rgb(28, 108, 253)', ''],
  ['secondary', {selected: true}, 'rgb(28, 108, 253)', ''],
  ['tertiary', {selected: true}, 'rgb(85, 85, 85)', ''],
] as const)('a %s button with %o', (variant, state, backgroundColor, opacity) => {
  render(<StyledButton variant={variant} size="md" label="Send" {...state} />);
  expect(body()).toMatchObject({backgroundColor, opacity});
});

// Both clicks fall within the 1000 ms of the throttle, so only the first is reported.
test('a press hands over the data of the button, and none while it is disabled', () => {
  const onPress = vi.fn();
  const buttonProps = {data: {id: 7}, throttleDuration: 1000};
  const {rerender} = render(<StyledButton label="Send" onPress={onPress} buttonProps={buttonProps} />);
  fireEvent.click(screen.getByText('Send'));
  fireEvent.click(screen.getByText('Send'));
  expect(onPress).toHaveBeenCalledTimes(1);
  expect(onPress).toHaveBeenCalledWith(expect.objectContaining({data: {id: 7}}));

  // `buttonProps` is left out here, so `disabled` and not the throttle has to hold the click back.
  rerender(<StyledButton label="Send" onPress={onPress} disabled />);
  fireEvent.click(screen.getByText('Send'));
  expect(onPress).toHaveBeenCalledTimes(1);
});
