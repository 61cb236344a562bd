import type {LooseRecord} from '../../core/records';
import {openUrl as openAddress} from '../../platform/openUrl';

/** An address without "://" counts as a web address. */
export const completeUrl = (url: string): string => (url.includes('://') ? url : `https://${url}`);

/** Opens a link outside the messenger. */
export async function openUrl(url = ''): Promise<void> {
  const target = completeUrl(url);
  if (!(await openAddress(target))) console.error('No handler for URL:', target);
}

export const constructQueryString = (params: LooseRecord = {}): string =>
  Object.entries(params)
    .map(([key, value]) => {
      const text = typeof value === 'object' && value !== null ? JSON.stringify(value) : String(value);
      return `${encodeURIComponent(key)}=${encodeURIComponent(text)}`;
    })
    .join('&');

/** Adds parameters to an address. What follows a second "?" is dropped. */
export function constructUrl(url = '', params?: LooseRecord): string {
  const [base, query] = url.split('?');
  return `${base}?${query ? `${query}&` : ''}${constructQueryString(params)}`;
}
