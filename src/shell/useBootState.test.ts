// @vitest-environment jsdom
import {act, renderHook} from '@testing-library/react';
import {expect, test} from 'vitest';
import {type CurrentClient, setCurrentClient} from '../core/client/currentClient';
import {InternalEventEmitter} from '../core/events/internalEvents';
import {useBootState} from './useBootState';

test('after a failed boot the screens wait for the next one', () => {
  const client = {isBootCompleted: true, store: {}, applicationConfig: {}} as CurrentClient;
  setCurrentClient(client);
  const {result} = renderHook(useBootState);
  expect(result.current.store).toBe(client.store);

  // Changed before the event, because the hook reads the client again when `BOOT_FAILED` arrives
  // and takes the store only from a completed boot.
  client.isBootCompleted = false;
  act(() => InternalEventEmitter.getInstance().emit('BOOT_FAILED', {}));
  expect(result.current.isFailed).toBe(true);
  // Clearing resets the flag alone; the store that the failure removed doesn't come back.
  act(() => result.current.clearFailure());
  expect(result.current).toMatchObject({isFailed: false, store: undefined});
});
