// @vitest-environment jsdom
import {cleanup, fireEvent, render, screen} from '@testing-library/react';
import {afterEach, expect, test, vi} from 'vitest';
import {MessengerRootContainer} from '../../shell/MessengerRootContainer';
import {buildGlobalStyles} from '../../ui-foundation/theme/buildGlobalStyles';
import {MessengerClient} from '../client/MessengerClient';

// Vitest moves this call above the imports, so MessengerRootContainer already gets the broken app
// when it loads.
vi.mock('../../shell/MessengerApp', () => ({
  MessengerApp() {
    throw new Error('A screen is broken');
  },
}));

afterEach(cleanup);

test('a messenger that fails as it opens tells the host, and can be closed', () => {
  vi.spyOn(console, 'error').mockReturnValue();
  // globalSetUp isn't imported here, so the test builds the styles itself before anything is
  // drawn.
  buildGlobalStyles();
  const errorHandler = vi.fn();
  const onDismiss = vi.fn();
  // Set before the render, because the screen throws while it is being drawn.
  MessengerClient.initialize().errorHandler = errorHandler;

  render(<MessengerRootContainer onDismiss={onDismiss} />);
  expect(errorHandler).toHaveBeenCalledTimes(1);
  // By now the app has thrown, so this button has to come from what is drawn in its place.
  fireEvent.click(screen.getByLabelText('Close live chat'));
  expect(onDismiss).toHaveBeenCalledTimes(1);
});
