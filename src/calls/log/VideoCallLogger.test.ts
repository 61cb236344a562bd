// @vitest-environment jsdom
import {renderHook} from '@testing-library/react';
import {expect, test, vi} from 'vitest';
import {chatSession} from '../../core/chatSession';
import {restClient} from '../../core/rest/restClient';
import {useVideoLoggerContext, VideoCallLogger} from './VideoCallLogger';

test('the last lines of a call that ends with its session go out in the name of that one', async () => {
  const post = vi.spyOn(restClient, 'post').mockResolvedValue({} as never);
  const senders = () => post.mock.calls.map(([, , options]) => options?.context?.userId);
  chatSession.updateContext({userId: 'ida'});
  const {result, unmount} = renderHook(useVideoLoggerContext, {wrapper: VideoCallLogger});
  result.current.eventLogger.info('The call begins');
  // The sender must be known before the session ends, because the logger keeps this context for
  // what comes after.
  await vi.waitFor(() => expect(senders()).toEqual(['ida']));
  chatSession.end();
  // Less than 15 seconds after the first shipment, so the line waits in the queue until the flush
  // that unmounting puts on a timeout.
  result.current.eventLogger.info('The user has left');
  unmount();
  await vi.waitFor(() => expect(senders()).toEqual(['ida', 'ida']));
});
