// @vitest-environment jsdom
import {cleanup, fireEvent, render, screen} from '@testing-library/react';
import {afterEach, expect, test, vi} from 'vitest';
import {MessengerClient} from '../app/client/MessengerClient';
import {buildGlobalStyles} from '../ui-foundation/theme/buildGlobalStyles';
import {MessengerRootContainer} from './MessengerRootContainer';

// Vitest lifts this above the imports, so the container already gets the broken app when it loads.
vi.mock('./MessengerApp', () => ({
  MessengerApp() {
    throw new Error('A screen is broken');
  },
}));

afterEach(cleanup);

test('a messenger that fails as it opens tells the host, and can be closed', () => {
  // React also logs an error that a boundary catches, which would clutter the output.
  vi.spyOn(console, 'error').mockReturnValue();
  buildGlobalStyles();
  const errorHandler = vi.fn();
  const onDismiss = vi.fn();
  // The client must exist before the render, because the container registers its dismissal there
  // as it mounts.
  MessengerClient.initialize().errorHandler = errorHandler;

  render(<MessengerRootContainer onDismiss={onDismiss} />);
  expect(errorHandler).toHaveBeenCalledTimes(1);
  fireEvent.click(screen.getByLabelText('Close live chat'));
  expect(onDismiss).toHaveBeenCalledTimes(1);
});
