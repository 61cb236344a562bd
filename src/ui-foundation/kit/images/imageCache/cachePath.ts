import {parseUrl} from '../../../../core/files/address';
import {sha1Hex} from '../../../../platform/security/crypto';

export const CACHE_DIRECTORY = 'imagesCacheDir';

export interface ImageCacheOptions {
  /** Which query values tell pictures apart: none, all, or those of the named parameters. */
  useQueryParamsInCacheKey?: boolean | readonly string[];
  /** The folder to use instead of the host's. */
  cacheGroup?: string;
}

/** Where messages take their pictures from, one path often gives each of them, and only the query tells which. */
export const MESSAGE_PICTURE: ImageCacheOptions = {useQueryParamsInCacheKey: true};

const EXTENSIONS = new Set(['png', 'jpeg', 'jpg', 'gif', 'bmp', 'tiff', 'tif']);

export const isPictureExtension = (extension: string): boolean => EXTENSIONS.has(extension);

/** The text after the last dot, as it stands there. */
export const extensionOf = (name: string): string =>
  name.includes('.') ? name.slice(name.lastIndexOf('.') + 1) : '';

function queryValues(query: string, wanted: ImageCacheOptions['useQueryParamsInCacheKey']): string {
  if (!wanted) return '';
  const isWanted = (name: string) => wanted === true || wanted.includes(name);
  const parameters = [...new URLSearchParams(query)].filter(([name]) => isWanted(name));
  // Sorting keeps the order of a repeated parameter's values.
  parameters.sort(([one], [other]) => (one === other ? 0 : one < other ? -1 : 1));
  return parameters.map(([, value]) => value).join(',');
}

/**
 * Where the local copy of a picture lies within the cache. Stored copies are found by it, so it must not change. The
 * folder alone doesn't tell hosts apart: "cdn.bank.test" and "cdnbank.test" share one.
 */
export function cacheFileOf(
  url: string,
  {useQueryParamsInCacheKey, cacheGroup}: ImageCacheOptions = {},
): string {
  const {host, path, query} = parseUrl(url);
  const group = cacheGroup || host.replace(/[^a-z0-9]/gi, '').toLowerCase();
  const written = extensionOf(path.slice(path.lastIndexOf('/') + 1)).toLowerCase();
  const extension = isPictureExtension(written) ? written : 'jpg';
  const owner = cacheGroup ? '' : host.toLowerCase();
  const key = `${owner}${path || '/'}?${queryValues(query, useQueryParamsInCacheKey)}`;
  return `${group}/${sha1Hex(key)}.${extension}`;
}
