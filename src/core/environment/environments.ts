import {buildSettings} from '../buildSettings';
import {Storage} from '../storage/storage';

export const ENVIRONMENTS = {
  QA5: 'QA5',
  QA6: 'QA6',
  PROD: 'PROD',
  AZRQA: 'AZRQA',
  PROD0: 'PROD0',
  PROD2: 'PROD2',
  PROD3: 'PROD3',
  PROD4: 'PROD4',
  PROD5: 'PROD5',
  PROD6: 'PROD6',
  PROD8: 'PROD8',
  PROD11: 'PROD11',
  PROD12: 'PROD12',
  PROD15: 'PROD15',
  PROD16: 'PROD16',
  PROD17: 'PROD17',
  PROD18: 'PROD18',
  PROD19: 'PROD19',
  'QLR-UAT': 'QLR-UAT',
  PROD21: 'PROD21',
} as const;

export const EXPECTED_ENVS: readonly string[] = Object.values(ENVIRONMENTS);

/** The base address of the chat server. Anything but a known name is the address itself. */
export const getBaseUrlForEnv = (environment = ''): string =>
  EXPECTED_ENVS.includes(environment) ? `https://${getDomainForEnvironment(environment)}` : environment;

export const getDomainForEnvironment = (environment = ''): string | undefined =>
  EXPECTED_ENVS.includes(environment)
    ? `${environment.toLowerCase()}-${buildSettings.chatDomain}`
    : getDomainFromUrl(environment);

const WEB_HOST = /^(?:https?:\/\/)?(?:[^\n/?#\\]+@)?(?:www\.)?([^:/\n?=#\\]+)/im;

export const getDomainFromUrl = (url: string): string | undefined => WEB_HOST.exec(url)?.[1];

const BROKER_HOST = /^(?:[a-z][a-z\d+.-]*:\/)?\/?([^:/\s]+)(?::[^/]*)?\/[\w.-][^#?\s]+(?:[?#]|$)/i;

/** The host of the real-time server. Its address must have a path. */
export const getMqttDomainFromUrl = (url: string): string | undefined => BROKER_HOST.exec(url)?.[1];

const SELECTED_ENVIRONMENT_KEY = 'qlr-chat-env';

export const setLastSelectedEnv = (environment: string): Promise<void> =>
  Storage.set(SELECTED_ENVIRONMENT_KEY, environment);
export const getLastSelectedEnv = (): Promise<string | null> => Storage.get(SELECTED_ENVIRONMENT_KEY);
export const removeLastSelectedEnv = (): Promise<void> => Storage.remove(SELECTED_ENVIRONMENT_KEY);

export const UNTRUSTED_CERTIFICATE = 'ServerCertificateUntrusted';

/** Takes the platform's request object, which fails when its text is read at the wrong time. */
export function isCertificateUntrustedError(request: unknown): boolean {
  try {
    return (request as {responseText?: unknown}).responseText === UNTRUSTED_CERTIFICATE;
  } catch {
    return false;
  }
}
