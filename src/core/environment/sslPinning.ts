import {deviceEvents} from '../../platform/deviceEvents';
import {hostModules} from '../../platform/host/hostModules';
import type {Unsubscribe} from '../../platform/listeners';
import {InternalEventEmitter} from '../events/internalEvents';
import {MESSENGER_EVENTS} from '../events/internalEventTypes';
import {isRecent} from '../utils/isRecent';
import {isCertificateUntrustedError, UNTRUSTED_CERTIFICATE} from './environments';
import {NetworkInterceptor} from './networkInterceptor';

const MAX_RELOADS = 6;
const MIN_TIME_BETWEEN_RELOADS = 600000;

const INITIAL_STATE = {
  pinnedDomains: [] as string[],
  areListenersRegistered: false,
  certificateRetryCount: 0,
  isRefreshInProgress: false,
  xhrRequestSuccessful: true,
  websocketRequestSuccessful: true,
  isBootComplete: false,
  canEmitConnectionFailureEvent: false,
  webSocketSubscriptions: [] as Unsubscribe[],
};

type Channel = 'xhrRequestSuccessful' | 'websocketRequestSuccessful';

/**
 * Watches the traffic with the pinned hosts. When their certificates are refused, the native layer loads its own
 * again; when that does not help, the shell tells the user.
 */
export class SSLPinningCertificateManager {
  private static instance: SSLPinningCertificateManager | undefined;
  private state = {...INITIAL_STATE};
  private lastRefreshTime = -Infinity;

  static initialize(): SSLPinningCertificateManager {
    SSLPinningCertificateManager.instance?.cleanUp();
    SSLPinningCertificateManager.instance = new SSLPinningCertificateManager();
    return SSLPinningCertificateManager.instance;
  }

  static getInstance(): SSLPinningCertificateManager {
    return SSLPinningCertificateManager.instance ?? SSLPinningCertificateManager.initialize();
  }

  /** An empty entry would make every address count as pinned. */
  setPinnedDomains(domains: readonly (string | undefined)[]): void {
    this.state.pinnedDomains = domains.flatMap(domain => domain || []);
  }

  isPinnedUrl(url: string | null | undefined): boolean {
    return Boolean(url) && this.state.pinnedDomains.some(domain => url?.includes(domain));
  }

  addConnectionListeners(): void {
    if (this.state.areListenersRegistered) return;
    this.state.areListenersRegistered = true;
    this.state.webSocketSubscriptions = [
      deviceEvents.subscribe<{url?: string}>('websocketOpen', event => {
        if (this.isPinnedUrl(event?.url)) this.markSuccess('websocketRequestSuccessful');
      }),
      deviceEvents.subscribe<{message?: string}>('websocketFailed', event => {
        if (event?.message === UNTRUSTED_CERTIFICATE) this.handleFailure('websocketRequestSuccessful');
      }),
    ];
    if (hostModules.SSLPinningModule) {
      NetworkInterceptor.setResponseCallback(this.judgeResponse);
      NetworkInterceptor.enableInterception();
    }
    InternalEventEmitter.getInstance().on(MESSENGER_EVENTS.BOOT_COMPLETE, this.onBootComplete);
  }

  private judgeResponse = (
    status: number,
    _timeout: number,
    response: unknown,
    responseURL: string,
    _responseType: string,
    request: unknown,
  ): void => {
    if ((response || status === 200) && this.isPinnedUrl(responseURL))
      this.markSuccess('xhrRequestSuccessful');
    else if (isCertificateUntrustedError(request)) this.handleFailure('xhrRequestSuccessful');
  };

  private markSuccess(channel: Channel): void {
    this.state[channel] = true;
    this.resetCertificateRetryCounter();
  }

  private handleFailure(channel: Channel): void {
    this.state[channel] = false;
    const isRefreshed = isRecent(this.lastRefreshTime, MIN_TIME_BETWEEN_RELOADS);
    if (this.state.certificateRetryCount >= MAX_RELOADS || isRefreshed) {
      this.emitConnectionFailureEvent();
    } else {
      void this.refreshSSLCertificates();
    }
  }

  async refreshSSLCertificates(): Promise<void> {
    if (this.state.isRefreshInProgress) return;
    this.state.isRefreshInProgress = true;
    this.state.certificateRetryCount++;
    this.lastRefreshTime = Date.now();
    try {
      await hostModules.SSLPinningModule?.configure?.();
    } catch {
      console.warn('Failed to refresh ssl certificates');
    }
    this.state.isRefreshInProgress = false;
  }

  resetCertificateRetryCounter(): void {
    const {xhrRequestSuccessful, websocketRequestSuccessful} = this.state;
    if (xhrRequestSuccessful && websocketRequestSuccessful) this.state.certificateRetryCount = 0;
  }

  emitConnectionFailureEvent(): void {
    if (!this.state.canEmitConnectionFailureEvent) return;
    this.state.canEmitConnectionFailureEvent = false;
    InternalEventEmitter.getInstance().emit(MESSENGER_EVENTS.CONNECTION_FAILURE);
  }

  onBootComplete = (): void => {
    this.state.isBootComplete = true;
    this.state.canEmitConnectionFailureEvent = true;
  };

  onRootViewMounted({isMounted}: {isMounted: boolean}): void {
    if (!isMounted) return;
    this.lastRefreshTime = -Infinity;
    if (this.state.isBootComplete) this.state.canEmitConnectionFailureEvent = true;
  }

  cleanUp(): void {
    if (!this.state.areListenersRegistered) return;
    for (const unsubscribe of this.state.webSocketSubscriptions) unsubscribe();
    NetworkInterceptor.disableInterception();
    InternalEventEmitter.getInstance().off(MESSENGER_EVENTS.BOOT_COMPLETE, this.onBootComplete);
    this.state = {...INITIAL_STATE};
  }
}
