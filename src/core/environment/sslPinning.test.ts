// @vitest-environment jsdom
import {afterEach, beforeEach, expect, test, vi} from 'vitest';
import {deviceEvents} from '../../platform/deviceEvents';
import {registerHostModules} from '../../platform/host/findHostModule';
import {InternalEventEmitter} from '../events/internalEvents';
import {SSLPinningCertificateManager} from './sslPinning';

const TEN_MINUTES = 600000;
const configure = vi.fn(async () => {});
const onConnectionFailure = vi.fn();
const bus = InternalEventEmitter.getInstance();
let watchdog: SSLPinningCertificateManager;

const failSocket = async () => {
  deviceEvents.emit('websocketFailed', {message: 'ServerCertificateUntrusted'});
  await vi.advanceTimersByTimeAsync(0);
};

class FakeRequest extends EventTarget {
  status = 0;
  response = '';
  responseURL = '';
  responseText = '';
  send() {
    this.dispatchEvent(new Event('loadend'));
  }
}
vi.stubGlobal('XMLHttpRequest', FakeRequest);

const finishRequest = async (answer: Partial<FakeRequest>) => {
  Object.assign(new FakeRequest(), answer).send();
  await vi.advanceTimersByTimeAsync(0);
};

beforeEach(() => {
  vi.useFakeTimers();
  vi.clearAllMocks();
  registerHostModules({SSLPinningModule: {configure}});
  bus.on('CONNECTION_FAILURE', onConnectionFailure);
  watchdog = SSLPinningCertificateManager.initialize();
  watchdog.setPinnedDomains(['chat.example', '', undefined]);
  watchdog.addConnectionListeners();
  bus.emit('BOOT_COMPLETE');
});

afterEach(() => {
  watchdog.cleanUp();
  vi.useRealTimers();
});

test('six reloads that do not help end in one report', async () => {
  for (let failure = 0; failure < 7; failure++) {
    await failSocket();
    await vi.advanceTimersByTimeAsync(TEN_MINUTES);
  }
  expect(configure).toHaveBeenCalledTimes(6);
  expect(onConnectionFailure).toHaveBeenCalledTimes(1);
});

test('a failure soon after a reload is reported once, until the messenger is opened again', async () => {
  await failSocket();
  await failSocket();
  await failSocket();
  expect(onConnectionFailure).toHaveBeenCalledTimes(1);

  watchdog.onRootViewMounted({isMounted: true});
  await failSocket();
  expect(configure).toHaveBeenCalledTimes(2);
  await failSocket();
  expect(onConnectionFailure).toHaveBeenCalledTimes(2);
});

test('a good connection with a pinned host forgives the earlier reloads', async () => {
  for (let failure = 0; failure < 8; failure++) {
    await failSocket();
    deviceEvents.emit('websocketOpen', {url: 'wss://chat.example/mqtt'});
    await vi.advanceTimersByTimeAsync(TEN_MINUTES);
  }
  expect(configure).toHaveBeenCalledTimes(8);
  expect(onConnectionFailure).not.toHaveBeenCalled();
});

test('every request of the app is judged, while the messenger runs', async () => {
  await finishRequest({responseText: 'ServerCertificateUntrusted'});
  await vi.advanceTimersByTimeAsync(TEN_MINUTES);
  await finishRequest({responseText: 'ServerCertificateUntrusted'});
  expect(configure).toHaveBeenCalledTimes(2);

  watchdog.cleanUp();
  await vi.advanceTimersByTimeAsync(TEN_MINUTES);
  await finishRequest({responseText: 'ServerCertificateUntrusted'});
  expect(configure).toHaveBeenCalledTimes(2);
});

test('an empty entry pins nothing', () => {
  expect(watchdog.isPinnedUrl('https://other.example/')).toBe(false);
  expect(watchdog.isPinnedUrl('https://chat.example/livechat')).toBe(true);
});
