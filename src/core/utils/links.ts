type KeyAndValue = readonly [key: string, value: unknown];

export const isRelativeUrl = (url: string): boolean => !/^(?:http|www)/.test(url);

export const getUrlWithProtocol = (url: string): string =>
  /^https?:\/\//i.test(url) ? url : `https://${url}`;

export const getPhoneNumberUrl = (phoneNumber: string | number): string => `tel:${phoneNumber}`;

/** Writes the values as they are. */
export const serializeQueryParams = (params: readonly KeyAndValue[]): string =>
  params.map(([key, value]) => `${key}=${value}`).join('&');

/** The address with these parameters in its query, in place of those of the same names. */
export function constructUrl(url: string, params: readonly KeyAndValue[]): string {
  const [, base, query = '', fragment] = /^([^?#]*)(?:\?([^#]*))?(.*)$/s.exec(url) ?? [];
  const added = new Map(params.map(([key, value]) => [encodeURIComponent(key), String(value)]));
  const pairs = [
    ...query.split('&').filter(pair => pair && !added.has(pair.split('=', 1)[0])),
    ...Array.from(added, ([name, value]) => `${name}=${encodeURIComponent(value)}`),
  ];
  return base + (pairs.length > 0 ? `?${pairs.join('&')}` : '') + fragment;
}
