import {LocalNotificationHandler} from '../../calls/call-kit/LocalNotificationHandler';
import {leaveCobrowsing} from '../../cobrowse/leaveCobrowsing';
import {chatSession} from '../../core/chatSession';
import {LOG_GROUPS, Logger} from '../../core/logger/logger';
import type {HandshakeDetailsRecord} from '../../core/records';
import type {RestRequestContext} from '../../core/rest/httpClient';
import {getSessionContext} from '../../core/rest/restClient';
import {type LastUser, lastUser} from '../../core/storage/lastUser';
import {forgetEarlySignOut, removeChatSessionToken, wasSignedOutEarly} from '../../core/storage/sessionToken';
import type {ChatSettings} from '../../core/types';
import {hasNoItems} from '../../core/utils/objects';
import {settleWithin} from '../../core/utils/settleWithin';
import {forgetFiles} from '../../media/files/forgetFiles';
import {HandshakeDetails} from '../../state/handshakeDetails';
import {getCobrowseState} from '../../state/rootState';
import {isAuthenticatedUserId, isSameAuthenticatedChatUser} from '../../state/users/chatUser';
import {keptMessages} from '../../sync/sending/keptMessages';
import type {MessengerClient} from './MessengerClient';

/** So many milliseconds the next session waits for what is still to be done for the one before. */
const LONGEST_FAREWELL = 3000;

/** No step of a clean-up may keep the later ones from being done. */
export async function attempt(step: string, run: () => unknown): Promise<void> {
  try {
    await run();
  } catch (error) {
    Logger.error(LOG_GROUPS.MESSENGER, `Could not ${step}`, error);
  }
}

/** The next registration follows by itself, so a bad connection needn't keep the user waiting. */
export const withdrawPushRegistrations = (
  {pushManager, voipPushRegistrationManager}: MessengerClient,
  session: RestRequestContext,
): Promise<void> =>
  settleWithin(
    LONGEST_FAREWELL,
    // Both at once: the next user's registrations wait only for what has begun.
    Promise.all([
      attempt('withdraw the push registration', () => pushManager.cleanUp(session)),
      attempt('withdraw the call push registration', () => voipPushRegistrationManager.cleanUp(session)),
    ]),
  );

export const forgetToken = ({appId}: ChatSettings): Promise<void> =>
  attempt('forget the chat session token', () => (appId ? removeChatSessionToken(appId) : undefined));

/** Nothing of a user waits on this device for the next one. The server is told in the user's own name. */
export async function clearDevice(
  {store}: MessengerClient,
  session: Promise<RestRequestContext>,
): Promise<void> {
  LocalNotificationHandler.withdraw();
  const cobrowseState = store && getCobrowseState(store.getState());
  await Promise.all([
    attempt('end the co-browse session', () => leaveCobrowsing(cobrowseState, session)),
    attempt('forget the files', () => settleWithin(LONGEST_FAREWELL, forgetFiles())),
    keptMessages.forget(),
  ]);
  await attempt('forget the user', lastUser.forget);
}

/** What the device has kept of the session before, until the next one begins. */
export interface KeptSession {
  context: RestRequestContext;
  /** The user has left, and no handshake may bring them back. */
  isOver: boolean;
}

/** What the server says to it is no news of the session that runs by then. */
const readKeptSession = async ({appId}: ChatSettings): Promise<RestRequestContext> => ({
  ...(await getSessionContext({appId, ...(await lastUser.get())})),
  session: undefined,
});

/** The session that runs, or that the device has kept. */
export async function getPresentSession(client: MessengerClient): Promise<RestRequestContext> {
  if (client.keptSession) return client.keptSession.context;
  return chatSession.get().userId ? getSessionContext() : readKeptSession(client.chatClientSettings);
}

/** The host may have signed the last user out, or another one in, before anybody knew whose session the device keeps. */
async function hasLeft({appId, userId}: RestRequestContext, settings: ChatSettings): Promise<boolean> {
  if (await wasSignedOutEarly()) return true;
  if (appId !== settings.appId || !isAuthenticatedUserId(userId)) return false;
  const {user, customUser, takeOffType} = settings;
  return hasNoItems(user)
    ? takeOffType === 'UPDATE_USER' && hasNoItems(customUser)
    : !isSameAuthenticatedChatUser(user, {userId});
}

export async function findKeptSession({
  keptSession,
  chatClientSettings,
}: MessengerClient): Promise<KeptSession> {
  const context = keptSession?.context ?? (await readKeptSession(chatClientSettings));
  return {context, isOver: keptSession?.isOver || (await hasLeft(context, chatClientSettings))};
}

const userOf = (client: MessengerClient, handshakeDetails: HandshakeDetailsRecord): LastUser => ({
  appId: client.chatClientSettings.appId,
  userId: HandshakeDetails.getChatUser(handshakeDetails)?.userId,
});

/** Clears away what the device has kept of anybody else than the user whom the handshake has brought. */
export async function makeRoom(
  client: MessengerClient,
  {context, isOver}: KeptSession,
  handshakeDetails: HandshakeDetailsRecord,
): Promise<void> {
  const {appId, userId} = userOf(client, handshakeDetails);
  const isSameUser = appId === context.appId && userId === context.userId;
  if ((isSameUser && !isOver) || !(context.userId || context.sessionToken)) return;
  client.keptSession = undefined;
  void withdrawPushRegistrations(client, context);
  await clearDevice(client, Promise.resolve(context));
}

/** From now on the device keeps what is theirs. */
export function rememberUser(client: MessengerClient, handshakeDetails: HandshakeDetailsRecord): void {
  client.keptSession = undefined;
  void attempt('remember the user', () => lastUser.set(userOf(client, handshakeDetails)));
  void attempt('forget the early sign-out', forgetEarlySignOut);
}
