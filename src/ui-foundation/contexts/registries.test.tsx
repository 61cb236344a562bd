// @vitest-environment jsdom
import {cleanup, render, screen} from '@testing-library/react';
import {afterEach, expect, test, vi} from 'vitest';
import {BackPressRegistry} from './BackPressRegistry';
import {wrapperComponent} from './registry';

// Unmounts what a test has drawn, so that `screen` does not find it in the next one.
afterEach(cleanup);

test('a registered view is loaded when it is first drawn, and once', () => {
  const load = vi.fn(() => ({component: ({name}: {name: string}) => name}));
  const View = wrapperComponent<{name: string}>({Page: load}, 'Page');
  expect(load).not.toHaveBeenCalled();
  // The second drawing passes new properties to the same wrapper, which keeps the loaded view in
  // its closure.
  render(<View name="one" />).rerender(<View name="two" />);
  screen.getByText('two');
  expect(load).toHaveBeenCalledTimes(1);
});

test('the back button goes to the scene on top, else back one scene, and never to the system', () => {
  const [onHome, popScene] = [vi.fn(), vi.fn()];
  // Handlers are looked up by what precedes the last "-", here "Home".
  let scene = 'Home-1700000000000';
  BackPressRegistry.setSceneStack({getCurrentScene: () => scene, popScene});
  BackPressRegistry.registerListener('Home', onHome);
  expect(BackPressRegistry.onBackPressed()).toBe(true);
  expect([onHome.mock.calls.length, popScene.mock.calls.length]).toEqual([1, 0]);

  // Nobody listens for "KBArticle", so the stack is popped; the mocks count on from before, which
  // leaves `onHome` at 1.
  scene = 'KBArticle-1700000000001';
  expect(BackPressRegistry.onBackPressed()).toBe(true);
  expect([onHome.mock.calls.length, popScene.mock.calls.length]).toEqual([1, 1]);
});
