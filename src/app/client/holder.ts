import {LocalNotificationHandler} from '../../calls/call-kit/LocalNotificationHandler';
import {leaveCobrowsing} from '../../cobrowse/leaveCobrowsing';
import {chatSession} from '../../core/chatSession';
import {InternalEventEmitter} from '../../core/events/internalEvents';
import {LOG_GROUPS, Logger} from '../../core/logger/logger';
import type {HandshakeDetailsRecord} from '../../core/records';
import type {RestRequestContext} from '../../core/rest/httpClient';
import {getSessionContext} from '../../core/rest/restClient';
import {type LastUser, lastUser} from '../../core/storage/lastUser';
import {removeChatSessionToken, setChatSessionToken} from '../../core/storage/sessionToken';
import type {ChatSettings} from '../../core/types';
import {hasNoItems} from '../../core/utils/objects';
import {settleWithin} from '../../core/utils/settleWithin';
import {to} from '../../core/utils/to';
import {forgetFiles} from '../../media/files/forgetFiles';
import {NATIVE_ACTION_TYPES} from '../../state/actions/types';
import type {CobrowseState} from '../../state/cobrowse/cobrowseReducer';
import {getCobrowseState} from '../../state/rootState';
import {isAuthenticatedUserId, isSameAuthenticatedChatUser} from '../../state/users/chatUser';
import {appServices} from '../../sync/appServices';
import {hideExternalNotificationBanner} from '../../sync/banners/externalBanner';
import {hideBanner} from '../../sync/banners/inAppBanner';
import {keptMessages} from '../../sync/sending/keptMessages';
import type {MessengerClient} from './MessengerClient';
import {dropSession} from './startSession';

/** Why a session is cleared away. A visitor who stays counts as one who signs in: both keep what is theirs. */
export const USER_TRANSITIONS = {
  LOGOUT: 'LOGOUT',
  ANONYMOUS_TO_AUTHENTICATED: 'ANONYMOUS_TO_AUTHENTICATED',
  AUTHENTICATED_TO_ANONYMOUS: 'AUTHENTICATED_TO_ANONYMOUS',
  AUTHENTICATED_TO_DIFFERENT_AUTHENTICATED: 'AUTHENTICATED_TO_DIFFERENT_AUTHENTICATED',
} as const;

export type UserTransition = keyof typeof USER_TRANSITIONS;

/** What the host says of its user: signed out, somebody it names or describes, or nobody. Who leaves isn't for it to say. */
export type HostWord = 'LOGOUT' | 'NAMED' | 'UNNAMED';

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

const forgetToken = (appId: string | undefined): Promise<void> =>
  attempt('forget the chat session token', () => (appId ? removeChatSessionToken(appId) : undefined));

/** If the app is closed or reloaded before they are seen off, its next start does so. */
const noteGoodbye = (): Promise<void> => attempt('note who has left', lastUser.signOut);

/** Before anything is forgotten, since nobody can be withdrawn without that. */
const noteRegistrations = (
  {pushManager, voipPushRegistrationManager}: MessengerClient,
  session: RestRequestContext,
): Promise<void> =>
  attempt('note the push registrations', () =>
    Promise.all([pushManager.noteLeaver(session), voipPushRegistrationManager.noteLeaver(session)]),
  );

/** Whose token, files and registrations the device has, with all that it takes to speak in their name. */
interface Holder extends RestRequestContext, LastUser {
  /** The host has signed them out before it took off. */
  isSignedOut?: boolean;
}

async function findHolder({baseUrl, chatClientSettings: {appId}}: MessengerClient): Promise<Holder> {
  const user = {appId, baseURL: baseUrl, ...(await lastUser.get())};
  const isSignedOut = await lastUser.isSignedOut();
  // What the server says to them is no news of the session that runs by then.
  return {...user, ...(await getSessionContext(user)), session: undefined, isSignedOut};
}

const isAnybody = ({userId, sessionToken, isNamed}: Holder): boolean =>
  Boolean(userId || sessionToken || isNamed);

/** A token of unknown owner may be a signed-in user's, whose chats go to nobody else. */
const canSignIn = ({userId, isNamed}: Holder): boolean =>
  Boolean(userId || isNamed) && !isAuthenticatedUserId(userId);

const isVisitor = (holder: Holder): boolean => canSignIn(holder) && !holder.isNamed;

/** Who signs in takes their chats along, however many attempts and starts of the app it takes. */
export const isSigningIn = (holder: Holder, {appId, user}: ChatSettings): boolean =>
  canSignIn(holder) && holder.appId === appId && Boolean(user?.id) && holder.signsInAs === user?.id;

/** Whether these were the last words to somebody. Who can sign in stays until the server has let somebody else in. */
function hasLeft(holder: Holder, {appId, user}: ChatSettings, said: ReadonlySet<HostWord>): boolean {
  if (holder.isSignedOut || said.has('LOGOUT')) return true;
  if (!isAnybody(holder) || holder.appId !== appId) return false;
  if (said.has('UNNAMED')) return !isVisitor(holder);
  return (
    !hasNoItems(user) && !canSignIn(holder) && !isSameAuthenticatedChatUser(user, {userId: holder.userId})
  );
}

/** What the host's next word means, before anybody can look at what is stored. Notes at once who surely has left. */
export function judgeChange(
  {holder, chatClientSettings: {appId, user, customUser}}: MessengerClient,
  wanted: ChatSettings,
  word: HostWord,
) {
  const said = new Set([word]);
  const named = {appId, userId: user?.id && `C_${user.id}`, isNamed: !hasNoItems(customUser)};
  const isAboutOther = hasLeft(named, wanted, said);
  const isKnown = isAnybody(holder);
  const hasUserLeft = isKnown ? hasLeft(holder, wanted, said) : isAboutOther;
  if (hasUserLeft && (isKnown || word === 'LOGOUT')) void noteGoodbye();
  return {
    hasUserLeft,
    /** What the host has said so far, and no session has taken yet, is about nobody else. */
    isAboutOther: hasUserLeft || isAboutOther,
  };
}

/** Sees off whoever the host doesn't want any more. Gives who stays. */
export async function seeOff(
  client: MessengerClient,
  said: ReadonlySet<HostWord> = new Set(),
): Promise<Holder> {
  const {store, chatClientSettings: settings} = client;
  const cobrowseState = store && getCobrowseState(store.getState());
  const hasChanged = said.size > 0;
  const [holder, error] = await to(findHolder(client));
  if (error && !hasChanged) throw error;

  // A device that can't tell whose token it has must not keep anybody signed in.
  if (!holder || (isAnybody(holder) && hasLeft(holder, settings, said))) {
    const leaver = holder ?? {};
    await noteGoodbye();
    await noteRegistrations(client, leaver);
    await forgetToken(leaver.appId);
    await sayGoodbye(client, leaver, cobrowseState);
    return {};
  }
  // Nobody was there to be signed out, and whoever comes next stays.
  if (holder.isSignedOut) await attempt('forget the sign-out', lastUser.forget);
  if (!hasChanged) return holder;
  void withdrawPushRegistrations(client, holder);
  if (!canSignIn(holder)) return holder;
  // Whoever may have signed in is that user, and their chats are for nobody else.
  const signsInAs = (!holder.isUnanswered && settings.user?.id) || holder.signsInAs;
  await noteSignIn({...holder, signsInAs});
  return {...holder, signsInAs};
}

export const noteSignIn = ({
  appId,
  userId,
  isNamed,
  baseURL,
  signsInAs,
  isUnanswered,
}: LastUser): Promise<void> =>
  attempt('note who signs in', () =>
    lastUser.set({appId, userId, isNamed, baseURL, signsInAs, isUnanswered}),
  );

/** Empties the screens and the memory for the next session. Only a visitor who stays or signs in finds theirs again. */
export function clearSession(client: MessengerClient, cleanupType: UserTransition): void {
  const {store} = client;
  const hasUserLeft = cleanupType !== 'ANONYMOUS_TO_AUTHENTICATED';
  InternalEventEmitter.getInstance().emit('SESSION_ENDED', {hasUserLeft});
  dropSession(client);
  const payload = {cleanupType, oldState: store?.getState()};
  void attempt('empty the store', () =>
    store?.dispatch({type: NATIVE_ACTION_TYPES.CLEAR_STORE_NATIVE, payload}),
  );
  hideBanner();
  hideExternalNotificationBanner();
}

/** Nothing of theirs waits on this device for the next one. Their server is told in their own name. */
async function sayGoodbye(
  client: MessengerClient,
  holder: Holder,
  cobrowseState?: CobrowseState,
): Promise<void> {
  await forgetToken(client.chatClientSettings.appId);
  LocalNotificationHandler.withdraw();
  await Promise.all([
    withdrawPushRegistrations(client, holder),
    attempt('end the co-browse session', () => leaveCobrowsing(cobrowseState, Promise.resolve(holder))),
    attempt('forget the files', () => settleWithin(LONGEST_FAREWELL, forgetFiles())),
    keptMessages.forget(),
  ]);
  // Last of all: if the app is closed before, its next start goes on with what is left to do.
  await attempt('forget the user', lastUser.forget);
}

/** From now on the device keeps what is the new user's, and nothing of anybody else. */
export async function welcome(
  client: MessengerClient,
  holder: Holder,
  {chatUser, chatSessionToken}: HandshakeDetailsRecord,
  chatUrl: string | undefined,
): Promise<void> {
  const {appId, user, customUser} = client.chatClientSettings;
  const userId = chatUser?.userId;
  const isSame = holder.appId === appId && holder.userId === userId;
  const isNext = isAnybody(holder) && !isSame;
  const isOther = isNext && !isSigningIn(holder, client.chatClientSettings);
  const isNamed = !hasNoItems(user) || !hasNoItems(customUser) || (isSame && holder.isNamed);
  const newHolder = {appId, userId, isNamed};
  if (isOther && isAnybody(client.holder)) {
    // Only the server knows one custom user from another.
    appServices.hideVideoCall();
    chatSession.changePerson();
    clearSession(client, 'AUTHENTICATED_TO_DIFFERENT_AUTHENTICATED');
  }
  // The visitor of an earlier start is still registered.
  if (isNext && !isOther && !isAnybody(client.holder)) void withdrawPushRegistrations(client, holder);
  client.holder = newHolder;
  if (isOther) {
    // Of another application only a visitor's chats may be there again.
    const mayReturn = isVisitor(holder) && holder.appId !== appId;
    if (!mayReturn) await noteGoodbye();
    await noteRegistrations(client, holder);
    if (!mayReturn) await forgetToken(holder.appId);
    await sayGoodbye(client, holder);
  }
  const hasLeftAgain = client.holder !== newHolder;
  if (hasLeftAgain || !appId || !chatSessionToken) return;

  // The server knows a visitor who is there again as such: whoever they were to be has not signed in.
  const {signsInAs} = isSame ? holder : {};
  const baseURL = chatUrl || client.baseUrl;
  const isRemembered = lastUser.set({...newHolder, signsInAs, isUnanswered: false, baseURL});
  setChatSessionToken(appId, chatSessionToken, isRemembered).catch(error =>
    Logger.error(LOG_GROUPS.MESSENGER, 'Could not keep the chat session token', error),
  );
  await to(isRemembered);
}
