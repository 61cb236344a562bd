// @vitest-environment jsdom
import {fireEvent, render, screen} from '@testing-library/react';
import {expect, test, vi} from 'vitest';
import {Composer} from './Composer';

test('where the return key sends, it begins a new line together with Shift', () => {
  const onSubmitEditing = vi.fn();
  render(<Composer textInputProps={{submitBehavior: 'submit', onSubmitEditing}} />);
  const press = (shiftKey: boolean) =>
    fireEvent.keyDown(screen.getByRole('textbox'), {key: 'Enter', shiftKey});

  // Gives whether the browser goes on to write the new line.
  expect(press(true)).toBe(true);
  expect(onSubmitEditing).not.toHaveBeenCalled();
  // fireEvent returns false once a handler has prevented the default, so no new line is written
  // when Enter alone sends.
  expect(press(false)).toBe(false);
  // The mock is not cleared between the presses, so this one call counts for both of them.
  expect(onSubmitEditing).toHaveBeenCalledOnce();
});
