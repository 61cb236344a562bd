import type {LooseRecord} from '../../core/records';
import {constructQueryString} from '../../core/utils/query';
import {openUrl as openAddress} from '../../platform/network/openUrl';

/** An address without "://" counts as a web address. */
export const completeUrl = (url: string): string => (url.includes('://') ? url : `https://${url}`);

/** Opens a link outside the messenger. */
export async function openUrl(url = ''): Promise<void> {
  const target = completeUrl(url);
  if (!(await openAddress(target))) console.error('No handler for URL:', target);
}

/** Adds parameters to an address. What follows a second "?" is dropped. */
export function constructUrl(url = '', params?: LooseRecord): string {
  const [base, query] = url.split('?');
  return `${base}?${query ? `${query}&` : ''}${constructQueryString(params)}`;
}
