/*
 * Boots a client: it gives out the application's configuration, settles whose account a handshake
 * is for, writes the profile onto that account and opens a session. The details in the answer
 * carry the session's token, by which later requests find the session again, and the topics of the
 * user's inbox. The world's overlays are laid over both the configuration and the details. The
 * question about an active session reads the same sessions.
 */
import type {ChatUser, HandshakeDetailsRecord, LooseRecord} from '../../../src/core/records';
import {SHARING_PATH} from '../brand/agentScreen';
import {APP_ID} from '../brand/appId';
import {applicationConfig} from '../brand/application';
import {botUsers} from '../brand/people';
import {
  asText,
  badRequest,
  type Exchange,
  HttpError,
  isRecord,
  notFound,
  type Routes,
} from '../http/exchange';
import {type Account, signedInAccount, takeOver, visitorAccount} from '../world/accounts';
import {BROKER_PATH} from '../world/broker';
import {countOpen} from '../world/conversations';
import {inboxTopic, publishTopic} from '../world/inbox';
import {layAll} from '../world/overlay';
import {findSession, isSignedBy, openSession, secondsLeft} from '../world/sessions';
import type {World} from '../world/world';

/** The two requests of a boot, which need no token, and the question whether a token is still good. */
export const handshakeRoutes: Routes<Exchange> = {
  'GET /livechat/handshake/application/:appId': ({world, params}) => {
    requireApplication(params.appId);
    return currentApplication(world);
  },

  'POST /livechat/handshake/appHandshake': ({world, body, answerHeaders}) => {
    requireApplication(asText(body.appId));
    const account = greet(world, body);
    // These come after `greet`, so they win over fields of the same name in `chatUser`, and they
    // reach visitors too, whose profile `greet` does not touch.
    if (isRecord(body.customUser)) account.user.customUser = body.customUser;
    if (isRecord(body.customContext)) account.user.customContext = body.customContext;
    if (body.locale) account.user.locale = body.locale;

    const session = openSession(world, APP_ID, account);
    if (account.signedIn) answerHeaders['x-time-to-expire-user-session'] = String(secondsLeft(session));
    return layAll(handshakeDetails(world, account, session.newestToken), world.overlays.handshake);
  },

  'POST /livechat/conversation/isActive': ({world, body}) => {
    const session = findSession(world, asText(body['x-chat-token']));
    // Zero stands for a token that no session has.
    return session ? secondsLeft(session) : 0;
  },
};

/**
 * Built anew for each call. The upload route takes its size limit from here, so it follows the
 * same configuration, overlays included, that a client is given.
 */
export const currentApplication = (world: World) =>
  layAll(applicationConfig(world.origin), world.overlays.application);

function requireApplication(appId: string): void {
  if (appId !== APP_ID) throw notFound(`There is no application "${appId}"`);
}

/** Whose session this will be: the signed user's, that of the token, or a new visitor's. */
function greet(world: World, body: LooseRecord): Account {
  // A token without a session is no error: it leaves `known` undefined, and a new visitor is made.
  // When `chatUser` is given, `known` plays no part.
  const known = findSession(world, asText(body.chatSessionToken))?.account;
  if (!isRecord(body.chatUser)) return known ?? visitorAccount(world);

  const {userId, ...profile} = body.chatUser;
  const hostUserId = asText(userId);
  // An empty id and a wrong signature get the same answer. The check has to stand before the
  // account is fetched and its profile updated, or an unsigned request could change somebody's
  // profile.
  if (!hostUserId || !isSignedBy(world, hostUserId, asText(body.chatUserSignature))) {
    throw new HttpError(401, 'The signature does not belong to this user');
  }
  const account = signedInAccount(world, hostUserId);
  updateProfile(account, profile);
  if (body.secondaryChatToken) {
    // A second token that leads to no session is passed over, and the sign-in goes on without
    // taking anything over.
    const visitor = findSession(world, asText(body.secondaryChatToken))?.account;
    if (visitor?.signedIn) throw badRequest('Only what a visitor wrote can be taken over');
    if (visitor) takeOver(account, visitor);
  }
  return account;
}

const PROFILE_FIELDS = [
  'firstName',
  'lastName',
  'fullName',
  'profileImageUrl',
  'email',
  'phoneNo',
  'customContext',
  'locale',
  'customUser',
] as const;

export function updateProfile(account: Account, profile: LooseRecord): ChatUser {
  for (const field of PROFILE_FIELDS) {
    // Just the listed fields are copied, so a profile cannot replace the `userId`. A field left
    // out keeps its old value, while null or an empty text overwrites it.
    if (profile[field] !== undefined) Object.assign(account.user, {[field]: profile[field]});
  }
  return account.user;
}

/**
 * `replace` changes the first `http` of the origin and leaves the rest, so `https` turns into
 * `wss` and `http` into `ws`.
 */
function handshakeDetails(world: World, account: Account, chatSessionToken: string): HandshakeDetailsRecord {
  const {userId} = account.user;
  return {
    chatSessionToken,
    chatUser: account.user,
    botUsers: botUsers(world.origin),
    inboxServerUrl: world.origin.replace('http', 'ws') + BROKER_PATH,
    userInbox: inboxTopic(userId),
    fanPublishTopic: publishTopic(userId),
    agentAvailabilityDetails: {noOfAgentsAvailable: 3, numberOfPendingCases: 1},
    timeToAvailability: 0,
    filterStats: {noOfOpenConversations: countOpen(account)},
    userPreferences: {},
    coBrowsingDetails: {url: world.origin + SHARING_PATH},
    userIPDetails: {countryShort: 'GB', countryLong: 'United Kingdom', region: 'England', city: 'London'},
  };
}
