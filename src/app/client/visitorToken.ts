import {getTokenGeneration} from '../../core/storage/sessionToken';
import type {MessengerClient} from './MessengerClient';

/** Also after a sign-in that has failed: the stored token is the visitor's until a handshake brings another. */
export const hasVisitorToken = ({
  visitorTokenGeneration,
  chatClientSettings: {appId = ''},
}: Pick<MessengerClient, 'visitorTokenGeneration' | 'chatClientSettings'>): boolean =>
  visitorTokenGeneration === getTokenGeneration(appId);
