import type {LooseRecord} from '../../core/records';
import {constructQueryString} from '../../core/utils/query';
import {completeUrl, openUrl as openAddress} from '../../platform/network/openUrl';

/** Opens a link outside the messenger. */
export async function openUrl(url = ''): Promise<void> {
  if (!(await openAddress(url))) console.error('No handler for URL:', completeUrl(url));
}

/** Adds parameters to an address. What follows a second "?" is dropped. */
export function constructUrl(url = '', params?: LooseRecord): string {
  const [base, query] = url.split('?');
  return `${base}?${query ? `${query}&` : ''}${constructQueryString(params)}`;
}
