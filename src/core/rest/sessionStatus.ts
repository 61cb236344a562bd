import {EVENT_GROUPS, EVENT_TYPES, reportToHost} from '../events/externalEvents';

export type AuthSessionPayload = {isValid: false} | {isValid: true; timeToExpireSession: string | number};

/** What the host is told of an authenticated session that ends in the given time. */
export const getAuthSessionPayload = (
  timeToExpire: string | number | null | undefined,
): AuthSessionPayload =>
  timeToExpire != null && Number(timeToExpire) > 0
    ? {isValid: true, timeToExpireSession: timeToExpire}
    : {isValid: false};

export function emitAuthSessionStatus(timeToExpire: string | number | null | undefined): void {
  reportToHost(EVENT_GROUPS.MESSENGER, EVENT_TYPES.AUTH_SESSION_STATUS, getAuthSessionPayload(timeToExpire));
}
