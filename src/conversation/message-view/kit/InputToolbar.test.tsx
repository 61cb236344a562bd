// @vitest-environment jsdom
import {act, render, screen} from '@testing-library/react';
import {Text} from 'react-native';
import {beforeAll, expect, test, vi} from 'vitest';
import {keyboard} from '../../../platform/input/keyboard';
import type {KeyboardPhase} from '../../../platform/services';
import {webSettings} from '../../../platform/webSettings';
import {buildGlobalStyles} from '../../../ui-foundation/theme/buildGlobalStyles';
import {InputToolbar} from './InputToolbar';

beforeAll(() => buildGlobalStyles({}, {}));

test('the input keeps clear of the end of the screen, and stands right on the keyboard', () => {
  // Does nothing until the toolbar subscribes; from then on it is the toolbar's own listener, and
  // the test plays the keyboard.
  let tell: (phase: KeyboardPhase, height: number) => void = () => {};
  vi.spyOn(keyboard, 'subscribePhases').mockImplementation(listener => {
    tell = listener;
    return () => {};
  });
  // Both the spy and the insets have to be in place before the render, which subscribes and reads
  // the space for the first time.
  webSettings.set({insets: {top: 0, right: 0, bottom: 34, left: 0}});
  render(<InputToolbar renderChatComposer={() => <Text>input</Text>} />);
  // Looked up anew at each call. The text is the direct child of the safe area, because
  // renderChatComposer here leaves out the row.
  const spaceBelow = () => screen.getByText('input').parentElement?.style.paddingBottom;

  expect(spaceBelow()).toBe('34px');
  act(() => tell('willShow', 300));
  expect(spaceBelow()).toBe('');
  act(() => tell('willHide', 0));
  expect(spaceBelow()).toBe('34px');
});
