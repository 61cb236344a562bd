import {expect, test, vi} from 'vitest';
import {httpTransport} from '../../platform/network/httpTransport.native';
import {initializeRestClient, restClient} from './restClient';

vi.mock('../../platform/network/httpTransport', () => ({httpTransport}));

test('a file may take as long as it moves, and is given up where it stands still', async () => {
  vi.useFakeTimers();
  const request = {
    upload: {onprogress() {}},
    open() {},
    setRequestHeader() {},
    send() {},
    abort: vi.fn(() => request.onabort()),
    onabort() {},
  };
  vi.stubGlobal('XMLHttpRequest', function () {
    return request;
  });
  initializeRestClient('https://chat.example.com', {deviceId: 'phone'});
  const upload = restClient.post('/livechat/upload', {file: 'photo'}, {multipart: true});
  const outcome = expect(upload).rejects.toThrow('timeout');
  for (let minutes = 0; minutes < 9; minutes += 1) {
    await vi.advanceTimersByTimeAsync(60_000);
    request.upload.onprogress();
  }
  expect(request.abort).not.toHaveBeenCalled();
  await vi.advanceTimersByTimeAsync(120_000);
  await outcome;
});
