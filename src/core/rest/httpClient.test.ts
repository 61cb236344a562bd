/*
 * Sends uploads through the rest client and the native transport over a fake request that never
 * answers, with fake timers, to check both time limits of an upload.
 */
import {expect, test, vi} from 'vitest';
import {httpTransport} from '../../platform/network/httpTransport.native';
import {initializeRestClient, restClient} from './restClient';

vi.mock('../../platform/network/httpTransport', () => ({httpTransport}));

test('a file may take as long as it moves, and is given up where it stands still', async () => {
  vi.useFakeTimers();
  const upload = {onprogress() {}};
  const abort = vi.fn();
  class SilentRequest {
    upload = upload;
    onabort() {}
    open() {}
    setRequestHeader() {}
    send() {}
    abort() {
      abort();
      this.onabort();
    }
  }
  vi.stubGlobal('XMLHttpRequest', SilentRequest);
  initializeRestClient('https://chat.example.com', {deviceId: 'phone'});
  const outcome = expect(
    restClient.post('/livechat/upload', {file: 'photo'}, {multipart: true}),
  ).rejects.toThrow('timeout');
  // Each report restarts the two-minute wait, so nine minutes pass without an abort.
  for (let minutes = 0; minutes < 9; minutes += 1) {
    await vi.advanceTimersByTimeAsync(60_000);
    upload.onprogress();
  }
  expect(abort).not.toHaveBeenCalled();
  await vi.advanceTimersByTimeAsync(120_000);
  await outcome;

  // Without any progress the first timer of ten minutes stays in force. The rejection is awaited
  // before time moves, so it never goes unhandled.
  const unheardOf = restClient.post('/livechat/upload', {file: 'photo'}, {multipart: true});
  await Promise.all([expect(unheardOf).rejects.toThrow('timeout'), vi.advanceTimersByTimeAsync(600_000)]);
});
