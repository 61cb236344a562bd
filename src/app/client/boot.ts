import {chatSession} from '../../core/chatSession';
import {
  getDomainForEnvironment,
  getDomainFromUrl,
  getMqttDomainFromUrl,
  isCertificateUntrustedError,
} from '../../core/environment/environments';
import {SSLPinningCertificateManager} from '../../core/environment/sslPinning';
import type {HandshakeDetailsRecord} from '../../core/records';
import {isXHRError} from '../../core/rest/requestError';
import type {ApplicationConfigRecord, ChatSettings} from '../../core/types';
import {hasNoItems} from '../../core/utils/objects';
import {hostModules} from '../../platform/host/hostModules';
import {HandshakeDetails} from '../../state/handshakeDetails';
import type {HandshakeOptions, MessengerStore} from '../../sync/currentClient';
import {AccessibilityConfig} from '../../ui-foundation/kit/accessible/AccessibilityConfig';
import {buildStyles} from '../../ui-foundation/theme/buildStyles';
import {doAppHandshake, getApplication} from './appHandshake';
import {BootError} from './bootError';
import {getWantedEnvironment} from './environment';
import {configureStore} from './store';
import {canInitializeApp} from './visibility';

export interface BootedSession {
  store: MessengerStore;
  handshakeDetails: HandshakeDetailsRecord;
  applicationConfig: ApplicationConfigRecord;
}

interface BootRequest {
  chatClientSettings: ChatSettings;
  /** The store of an earlier boot: a process has one. */
  oldStore?: MessengerStore;
  handshakeOptions?: HandshakeOptions;
  /** False as soon as a newer session has begun; the boot then ends without a trace. */
  isCurrent: () => boolean;
  onFetchApplicationConfig?(fetched: Omit<BootedSession, 'store'>): void;
  /** The store is there before the boot is through, and a boot that fails after that must not build another. */
  onStoreBuilt?(store: MessengerStore): void;
}

export const loadChatApplication = (settings: ChatSettings): Promise<ApplicationConfigRecord> =>
  getApplication(settings);

/** Opens a chat session, or fails with a `BootError`. Gives nothing when a newer session has begun meanwhile. */
export async function bootMessenger(request: BootRequest): Promise<BootedSession | undefined> {
  try {
    return await openSession(request);
  } catch (error) {
    if (error instanceof BootError) throw error;
    console.warn('boot error', error);
    const isUntrusted = isXHRError(error) && isCertificateUntrustedError(error.request);
    throw new BootError(isUntrusted ? 'CERTIFICATE_UNTRUSTED' : 'NETWORK_ERROR');
  }
}

async function openSession({
  chatClientSettings: settings,
  oldStore,
  handshakeOptions,
  isCurrent,
  onFetchApplicationConfig,
  onStoreBuilt,
}: BootRequest): Promise<BootedSession | undefined> {
  if (hasNoItems(settings)) {
    console.error('No settings found in script. Please add all scripts properly');
  }
  chatSession.updateContext({appId: settings.appId});
  const [applicationConfig, handshakeDetails] = await Promise.all([
    loadChatApplication(settings),
    doAppHandshake(settings, handshakeOptions, isCurrent),
  ]);
  if (!isCurrent()) return undefined;

  pinDomains(settings, applicationConfig, handshakeDetails);
  const {canInitialize, error} = canInitializeApp(applicationConfig, handshakeDetails);
  if (!canInitialize) throw new BootError('LIVE_CHAT_UNAVAILABLE', error);

  onFetchApplicationConfig?.({applicationConfig, handshakeDetails});
  chatSession.updateContext({userId: HandshakeDetails.getChatUser(handshakeDetails)?.userId});
  const store = configureStore(applicationConfig, handshakeDetails, settings, oldStore);
  onStoreBuilt?.(store);

  buildStyles({applicationConfig, chatSettings: settings});
  AccessibilityConfig.buildGlobalVariables();
  return {store, handshakeDetails, applicationConfig};
}

function pinDomains(
  settings: ChatSettings,
  {chatUrl}: ApplicationConfigRecord,
  handshakeDetails: HandshakeDetailsRecord,
): void {
  const inboxServerUrl = HandshakeDetails.getInboxServerUrl(handshakeDetails);
  if (!inboxServerUrl) throw new Error('The handshake names no inbox server');

  const domains = [
    chatUrl ? getDomainFromUrl(chatUrl) : getDomainForEnvironment(getWantedEnvironment(settings)),
    getMqttDomainFromUrl(inboxServerUrl),
  ].filter(domain => domain !== undefined);
  hostModules.SSLPinningModule?.setPinnedDomains?.(domains);
  SSLPinningCertificateManager.getInstance().setPinnedDomains(domains);
}
