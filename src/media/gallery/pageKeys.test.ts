// @vitest-environment jsdom
import {cleanup, fireEvent, renderHook} from '@testing-library/react';
import {afterEach, expect, test, vi} from 'vitest';
import {usePageKeys} from './pageKeys';

// Unmounts the hook. Its listener on window would otherwise outlive the case and prevent the
// default before the next case's listener runs, which then ignores the key.
afterEach(cleanup);

test.each([
  ['turns the page', 'button', {}, [[1]]],
  ['moves the cursor in a field of the page around', 'textarea', {}, []],
  ['goes through the history of the browser', 'button', {altKey: true}, []],
])('an arrow key %s', (_, tag, otherKeys, turns) => {
  const focused = document.body.appendChild(document.createElement(tag));
  focused.focus();
  const turn = vi.fn();
  renderHook(() => usePageKeys(turn));
  // fireEvent returns false once a listener has called preventDefault, so a turned page goes with
  // false.
  const isLeftToTheBrowser = fireEvent.keyDown(focused, {key: 'ArrowRight', ...otherKeys});
  expect([turn.mock.calls, isLeftToTheBrowser]).toEqual([turns, turns.length === 0]);
});
