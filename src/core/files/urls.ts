import {parseUrl} from './address';

/** Without "www." and the port; null for what is no address. */
export const getHostName = (url: string): string | null =>
  /^(?:www\d?\.)?([^:]{2,})/i.exec(parseUrl(url).host)?.[1] ?? null;

/** Each pair as it is written. Of two with the same key the later one counts. */
export const getURLSearchParamsFromUrl = (url: string): Record<string, string> =>
  Object.fromEntries(Array.from(url.matchAll(/[?&]([^?&=#]+)=([^&#]*)/g), ([, key, value]) => [key, value]));

/** "image/png" of "data:image/png;base64,…"; empty when the address doesn't tell. */
export const getDataUrlMimeType = (url = ''): string =>
  /\b\w+\/[-+.\w]+(?=[;| ])/.exec(url.split(',', 1)[0])?.[0] ?? '';

/** Whether a text holds an address: the name of a host, such as "example.com", is enough. */
export const isValidUrl = (text: string): boolean => /[\w-]\.[a-z]{2}/.test(text);
