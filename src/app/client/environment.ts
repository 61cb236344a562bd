import type {ChatSession} from '../../core/chatSession';
import {
  EXPECTED_ENVS,
  getBaseUrlForEnv,
  getLastSelectedEnv,
  setLastSelectedEnv,
} from '../../core/environment/environments';
import {LOG_GROUPS, Logger} from '../../core/logger/logger';
import {initializeRestClient as buildRestClient} from '../../core/rest/restClient';
import type {ApplicationConfigRecord, ChatSettings} from '../../core/types';
import type {MessengerClient} from './MessengerClient';

export interface ApiConfiguration {
  isConfigured: boolean;
  error?: string;
  /** The user must be logged out of the environment before. */
  isOtherEnvironment?: boolean;
}

const UNKNOWN_ENVIRONMENT: ApiConfiguration = {
  isConfigured: false,
  error: 'Error in takeOff: Environment is not equal to the value provided by quillmar',
};
const OTHER_ENVIRONMENT: ApiConfiguration = {
  isConfigured: false,
  error: 'Environment not equal to previous value',
  isOtherEnvironment: true,
};
const CONFIGURED: ApiConfiguration = {isConfigured: true};

export const getWantedEnvironment = ({environmentUrl, environment}: ChatSettings): string =>
  environmentUrl || environment || '';

export function initializeRestClient(client: MessengerClient, url: string): void {
  const {deviceId, pushAppId} = client.chatClientSettings;
  buildRestClient(url, {deviceId, pushAppId});
  client.baseUrl = url;
}

/** A process, and every later start on this device, stays with one environment until a logout. */
export async function configureApiClientForMessenger(
  client: MessengerClient,
  session: ChatSession,
): Promise<ApiConfiguration> {
  const {environmentUrl, environment} = client.chatClientSettings;
  if (!environmentUrl && environment && !EXPECTED_ENVS.some(known => known === environment)) {
    return UNKNOWN_ENVIRONMENT;
  }

  const wanted = getWantedEnvironment(client.chatClientSettings);
  const lastSelected = client.environmentInUse ?? (await getLastSelectedEnv());
  if (lastSelected && lastSelected !== wanted) {
    // Whoever is logged out now is seen off there.
    if (!client.baseUrl) initializeRestClient(client, getBaseUrlForEnv(lastSelected));
    return OTHER_ENVIRONMENT;
  }
  if (session.isOver) return CONFIGURED;

  if (!client.environmentInUse) {
    client.environmentInUse = wanted;
    initializeRestClient(client, getBaseUrlForEnv(wanted));
  }
  // A change of user has removed it.
  setLastSelectedEnv(wanted).catch(error =>
    Logger.error(LOG_GROUPS.MESSENGER, 'Could not keep the environment', error),
  );
  return CONFIGURED;
}

/** An application can live on a chat server of its own. */
export function onFetchApplicationConfig(
  client: MessengerClient,
  {applicationConfig}: {applicationConfig: ApplicationConfigRecord},
): void {
  const {chatUrl} = applicationConfig;
  if (chatUrl && chatUrl !== client.baseUrl) initializeRestClient(client, chatUrl);
}
