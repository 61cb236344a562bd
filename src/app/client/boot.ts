import {type ChatSession, chatSession} from '../../core/chatSession';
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
import {to} from '../../core/utils/to';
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
  /** Once it is over, the boot ends without a trace. */
  session: ChatSession;
  /** Nobody has a session of this boot, or nobody knows. */
  onHandshakeFailed?(error: Error): Promise<void>;
  /** The server has said whose session it is, even if nothing comes of it. */
  onHandshake?(handshakeDetails: HandshakeDetailsRecord, chatUrl?: string): Promise<void>;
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
  session,
  onHandshakeFailed,
  onHandshake,
  onFetchApplicationConfig,
  onStoreBuilt,
}: BootRequest): Promise<BootedSession | undefined> {
  if (hasNoItems(settings)) {
    console.error('No settings found in script. Please add all scripts properly');
  }
  chatSession.updateContext({appId: settings.appId});
  // Another attempt beside a handshake under way would make a second visitor: it is waited for in any case.
  const [answers, failure] = await to(
    Promise.race([
      Promise.all([to(loadChatApplication(settings)), doAppHandshake(settings, handshakeOptions)]),
      session.over,
    ]),
  );
  if (failure) {
    await onHandshakeFailed?.(failure);
    throw failure;
  }
  if (!answers) return undefined;
  const [[applicationConfig, error], handshakeDetails] = answers;
  await onHandshake?.(handshakeDetails, applicationConfig?.chatUrl);
  if (session.isOver) return undefined;
  if (error) throw error;

  pinDomains(settings, applicationConfig, handshakeDetails);
  const {canInitialize, error: refusedBy} = canInitializeApp(applicationConfig, handshakeDetails);
  if (!canInitialize) throw new BootError('LIVE_CHAT_UNAVAILABLE', refusedBy);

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
