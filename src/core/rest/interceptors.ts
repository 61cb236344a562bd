import {refreshChatSessionToken} from '../storage/sessionToken';
import type {ResponseInterceptor} from './httpClient';
import {isUnauthorizedRequestError} from './requestError';
import {emitAuthSessionStatus} from './sessionStatus';

/** Keeps the newest chat-session token that the server hands out. */
export const refreshTokenInterceptor = (excludedPaths: readonly string[]): ResponseInterceptor => ({
  onResponse({headers}, {path, context}) {
    const token = headers['x-chat-refresh-token'];
    if (excludedPaths.includes(path) || !token || !context.appId) return;
    void refreshChatSessionToken(context.appId, token, context.tokenGeneration ?? 0);
  },
});

/** Tells the host how long an authenticated session lasts. */
export const sessionExpiryInterceptor = (paths: readonly string[]): ResponseInterceptor => ({
  onResponse({headers}, {path}) {
    const timeToExpire = headers['x-time-to-expire-user-session'];
    if (paths.includes(path) && timeToExpire !== undefined) emitAuthSessionStatus(timeToExpire);
  },
});

/** Tells the host that the server refuses the session. */
export const unauthorizedSessionInterceptor = (excludedPaths: readonly string[]): ResponseInterceptor => ({
  onError(error, {path}) {
    if (isUnauthorizedRequestError(error) && !excludedPaths.includes(path)) emitAuthSessionStatus(0);
  },
});
