/*
 * Makes the two requests a session starts from: one posts the chat settings with the stored token
 * and facts about the device to learn whose session it is, the other fetches the application's
 * configuration. Both reject without an app id before anything is sent, and both give the REST
 * client a reader for the answer as `expects`. The handshake first logs a copy of the settings,
 * then builds the request, then posts it.
 */
import {findLeftOut, logLeftOut} from '../../core/config/leftOut';
import {getUserAgent, getUserLocale, getUserTimezone} from '../../core/device';
import {LOG_GROUPS, Logger} from '../../core/logger/logger';
import {readHandshake} from '../../core/recordReaders';
import type {HandshakeDetailsRecord, LooseRecord} from '../../core/records';
import {pathSegment, restClient} from '../../core/rest/restClient';
import {getChatSessionToken} from '../../core/storage/sessionToken';
import type {ApplicationConfigRecord, ChatSettings} from '../../core/types';
import {hasNoItems, insertIf} from '../../core/utils/objects';
import {currentClient, type HandshakeOptions} from '../../sync/currentClient';
import {readApplication} from './readApplication';

/**
 * The optional fields are left out, not sent empty, when the settings have nothing for them.
 * `secondaryChatToken` repeats `chatSessionToken` and goes along only if merging of tokens is
 * enabled.
 */
export interface AppHandshakeRequest {
  appId: string | undefined;
  chatSessionToken: string | null;
  secondaryChatToken?: string | null;
  timezone: string | undefined;
  userAgent: string;
  page: string;
  referralPage: string;
  locale: string | undefined;
  customUser?: LooseRecord;
  chatUser?: LooseRecord;
  chatUserSignature?: string;
  customContext?: LooseRecord;
}

/**
 * The rest patterns make new objects, so the caller's settings keep the `hash` that the request
 * still needs. A user `{id: '7', hash: 'x'}` is logged as `{id: '7'}`.
 */
const withoutSignature = ({user, ...settings}: ChatSettings): ChatSettings => {
  if (!user) return settings;
  const {hash: _, ...fields} = user;
  return {...settings, user: fields};
};

async function buildRequest(
  settings: ChatSettings,
  {isMergeTokensEnabled}: HandshakeOptions,
): Promise<AppHandshakeRequest> {
  const {appId = '', user = {}, customUser, userContext} = settings;
  const [token, userAgent] = await Promise.all([getChatSessionToken(appId), getUserAgent()]);
  // The signature travels beside the profile, not in it: `{id: '7', hash: 'x', name: 'Anna'}`
  // becomes `chatUser: {userId: '7', name: 'Anna'}` with `chatUserSignature: 'x'`.
  const {id, hash, ...profile} = user;

  return {
    appId: settings.appId,
    chatSessionToken: token,
    ...insertIf(isMergeTokensEnabled, {secondaryChatToken: token}),
    timezone: getUserTimezone(),
    userAgent: userAgent ?? '',
    page: '',
    referralPage: '',
    locale: getUserLocale(settings),
    ...insertIf(!hasNoItems(customUser), {customUser}),
    ...insertIf(!hasNoItems(user), {chatUser: {userId: id, ...profile}, chatUserSignature: hash}),
    ...insertIf(!hasNoItems(userContext), {customContext: userContext}),
  };
}

async function executeAppHandshake(request: AppHandshakeRequest): Promise<HandshakeDetailsRecord> {
  if (!request.appId) return Promise.reject();
  const response = await restClient.post<HandshakeDetailsRecord>(
    '/livechat/handshake/appHandshake',
    request,
    {
      headers: {'x-chat-skin': currentClient.getSkin() ?? 'CLASSIC'},
      expects: readHandshake,
    },
  );
  return response.data;
}

/** Asks the server whose session this will be. */
export async function doAppHandshake(
  settings: ChatSettings,
  options: HandshakeOptions = {},
): Promise<HandshakeDetailsRecord> {
  Logger.info(LOG_GROUPS.MESSENGER, 'Making application handshake request', withoutSignature(settings));
  return executeAppHandshake(await buildRequest(settings, options));
}

function readConfiguration(given: unknown): ApplicationConfigRecord | undefined {
  const configuration = readApplication(given);
  // Logging what the reader dropped doesn't change the result. If the reader gives nothing, there
  // is nothing to compare, and `undefined` goes back to the REST client.
  if (configuration) logLeftOut(configuration, findLeftOut(given, configuration));
  return configuration;
}

export async function getApplication({appId}: ChatSettings): Promise<ApplicationConfigRecord> {
  if (!appId) return Promise.reject();
  const response = await restClient.get<ApplicationConfigRecord>(
    `/livechat/handshake/application/${pathSegment(appId)}`,
    {expects: readConfiguration},
  );
  return response.data;
}
