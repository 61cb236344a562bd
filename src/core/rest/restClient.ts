import {buildSettings} from '../buildSettings';
import {chatSession} from '../chatSession';
import {getBrowser, getUserAgent} from '../device';
import {getChatSessionToken, getTokenGeneration} from '../storage/sessionToken';
import {type HeaderValues, type Middleware, RestClient, type RestRequestContext} from './httpClient';
import {
  refreshTokenInterceptor,
  sessionExpiryInterceptor,
  unauthorizedSessionInterceptor,
} from './interceptors';
import {serverClock} from './serverClock';

/** Repeated by timers, not by the user: their answers say nothing about the session. */
const EXCLUDED_PATHS = [
  '/livechat/event/fetch-notifications',
  '/livechat/conversation/fetch-wait-time-and-queue-position',
];
/** Its token comes in the body, and is kept only if the user is still wanted then. */
const HANDSHAKE_PATH = '/livechat/handshake/appHandshake';
const SESSION_STATUS_PATHS = [HANDSHAKE_PATH, '/livechat/conversation/chatUser'];

/** The one client of the chat server. Until a server is chosen every request fails. */
export const restClient = new RestClient();

interface DeviceIds {
  deviceId?: string;
  pushAppId?: string;
}

export function initializeRestClient(baseURL: string, deviceIds: DeviceIds = {}): void {
  restClient.setUp({
    middlewares: [getSessionMiddleware(deviceIds), authMiddleware, multipartMiddleware],
    getContext: getSessionContext,
    allows: chatSession.allows,
    options: {
      baseURL,
      interceptors: {
        response: [
          {onResponse: ({headers}) => serverClock.read(headers.date)},
          refreshTokenInterceptor([...EXCLUDED_PATHS, HANDSHAKE_PATH]),
          sessionExpiryInterceptor(SESSION_STATUS_PATHS),
          unauthorizedSessionInterceptor(EXCLUDED_PATHS),
        ],
      },
    },
  });
}

/** Read anew for every request, since the token changes while the messenger runs. */
export async function getSessionContext(
  {appId, userId}: {appId?: string; userId?: string} = chatSession.get(),
): Promise<RestRequestContext> {
  const session = chatSession.get();
  const tokenGeneration = appId ? getTokenGeneration(appId) : undefined;
  const [sessionToken, userAgent] = await Promise.all([
    appId ? getChatSessionToken(appId) : null,
    getUserAgent(),
  ]);
  return {appId, userId, session, sessionToken, tokenGeneration, userAgent, platform: getBrowser()};
}

const addHeaders =
  (
    headersOf: (request: Parameters<Middleware>[0]) => Record<string, string | null | undefined>,
  ): Middleware =>
  (request, next) => {
    const given = Object.entries(headersOf(request)).filter(([, value]) => value);
    const headers = {...request.options.headers, ...(Object.fromEntries(given) as HeaderValues)};
    return next({...request, options: {...request.options, headers}});
  };

export const getSessionMiddleware = ({deviceId, pushAppId}: DeviceIds): Middleware =>
  addHeaders(() => ({
    'X-CHAT-VERSION': buildSettings.sdkBuildInfo.app.sdk_version,
    'X-CHAT-SDK': 'Mobile',
    'X-CHAT-MOBILE-DEVICE-ID': deviceId,
    'X-CHAT-MOBILE-PUSH-APP-ID': pushAppId,
  }));

export const authMiddleware = addHeaders(({context}) => ({
  'X-CHAT-TOKEN': context.sessionToken,
  'X-USER-ID': context.userId,
  'X-CHAT-APPID': context.appId,
  'X-USER-AGENT': context.userAgent,
  'X-USER-PLATFORM': context.platform,
}));

export const multipartMiddleware = addHeaders(({options}) => ({
  'Content-Type': options.multipart ? 'multipart/form-data' : undefined,
}));

/**
 * An id as one segment of a path, encoded once. An id that would point elsewhere is refused: it may come from the
 * server, from a push or from the host.
 */
export function pathSegment(id: unknown): string {
  const text = typeof id === 'string' || typeof id === 'number' ? String(id) : '';
  if (!text || text === '.' || text === '..') throw new Error('An id is missing or cannot be part of a path');
  return encodeURIComponent(text);
}
