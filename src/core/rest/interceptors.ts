import {LOG_GROUPS, Logger} from '../logger/logger';
import {getTokenGeneration, refreshChatSessionToken} from '../storage/sessionToken';
import type {ResponseInterceptor, RestRequestContext} from './httpClient';
import {isUnauthorizedRequestError} from './requestError';
import {emitAuthSessionStatus} from './sessionStatus';

/** What an earlier session still had under way says nothing about this one. */
const isOfThisSession = ({appId, tokenGeneration, session}: RestRequestContext): boolean =>
  session?.isOver === false && (!appId || tokenGeneration === getTokenGeneration(appId));

/** Keeps the newest chat-session token that the server hands out, and none of somebody else's. */
export const refreshTokenInterceptor = (excludedPaths: readonly string[]): ResponseInterceptor => ({
  onResponse({headers}, {path, context}) {
    const token = headers['x-chat-refresh-token'];
    if (excludedPaths.includes(path) || !token || !context.appId || !isOfThisSession(context)) return;
    refreshChatSessionToken(context.appId, token, context.tokenGeneration ?? 0).catch(error =>
      Logger.error(LOG_GROUPS.API_CLIENT, 'Could not keep the refreshed token', error),
    );
  },
});

/** Tells the host how long an authenticated session lasts. */
export const sessionExpiryInterceptor = (paths: readonly string[]): ResponseInterceptor => ({
  onResponse({headers}, {path, context}) {
    const timeToExpire = headers['x-time-to-expire-user-session'];
    if (paths.includes(path) && timeToExpire !== undefined && isOfThisSession(context)) {
      emitAuthSessionStatus(timeToExpire);
    }
  },
});

/** Tells the host that the server refuses the session. */
export const unauthorizedSessionInterceptor = (excludedPaths: readonly string[]): ResponseInterceptor => ({
  onError(error, {path, context}) {
    const isRefused = isUnauthorizedRequestError(error) && !excludedPaths.includes(path);
    if (isRefused && isOfThisSession(context)) emitAuthSessionStatus(0);
  },
});
