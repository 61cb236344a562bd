/*
 * Finds the workflow id of an entity and builds the address that opens a workflow. getGWUrl nests
 * one address in another: the page on the workflow host becomes the parameter `r` of the sign-in
 * route on the client's base URL.
 */
import {addressOf} from '../../core/rest/addresses';
import {pathSegment} from '../../core/rest/restClient';
import {getChatSessionToken} from '../../core/storage/sessionToken';
import type {ApplicationConfigRecord} from '../../core/types';
import {currentClient} from '../../sync/currentClient';
import type {EntitiesAttachment} from './entityTypes';

export const findGwIdInAttachment = ({
  entityId,
  attachment,
}: {
  entityId: string | undefined;
  attachment: EntitiesAttachment;
}): string | undefined => attachment.response?.results?.find(({id}) => id === entityId)?.gwId;

const FIXED_QUERY = 'mode=OVERLAY&restartOnCompletion=0&livechat=true&closeButtonVariant=NO_BUTTON';

/**
 * The address that signs the user in at the page of a guided workflow. It holds the session's token, so it belongs into
 * no log.
 */
export async function getGWUrl(
  gwId: string,
  {appId, hostName}: NonNullable<ApplicationConfigRecord['gwConfig']>,
  caseNumber?: string | number,
): Promise<string> {
  const baseUrl = currentClient.getBaseUrl();
  const token = await getChatSessionToken(currentClient.getAppSettings()?.appId ?? '');
  // A missing host, base URL or token rejects the promise, so callers have to be ready for a
  // failure.
  if (!baseUrl || !token || !hostName) throw new Error('There is no session or no host for guided workflows');

  const encode = encodeURIComponent;
  // A case number of 0 or an empty one leaves the parameter out.
  const caseQuery = caseNumber ? `&caseNumber=${encode(caseNumber)}` : '';
  const path = `guided-workflows/${pathSegment(appId)}?gwId=${encode(gwId)}&${FIXED_QUERY}${caseQuery}`;
  const page = addressOf(path, hostName);
  // The page is encoded once more as a whole, or its own ampersands would end `r`. A space in gwId
  // is %20 in the page and %2520 here.
  return addressOf(`/api/livechat/authenticate/run-gw?chatToken=${encode(token)}&r=${encode(page)}`, baseUrl);
}
