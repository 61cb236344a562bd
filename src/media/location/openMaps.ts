/*
 * Builds addresses for map apps from a labelled coordinate and opens them, with the web map as a
 * second try. The platform-specific openers choose an address and hand it to `openMapUrl`, which
 * asks the platform to open it and logs when nothing does. A coordinate enters an address through
 * `pointOf`.
 */
import {LOG_GROUPS, Logger} from '../../core/logger/logger';
import {openUrl} from '../../platform/network/openUrl';
import {platform} from '../../platform/platform';
import type {Coordinate} from '../../platform/providers/contracts';

export const MAP_ACTIONS = {GOOGLE: 'GOOGLE', APPLE: 'APPLE'} as const;

interface Place extends Coordinate {
  label: string;
}

interface OpenRequest extends Place {
  mapType: string;
}

const WEB_MAP = 'https://www.google.com/maps/search/';

/** Without exponents: "1e-7" is no coordinate to a map. */
const plain = (degrees: number): string =>
  String(degrees).includes('e') ? degrees.toFixed(10) : String(degrees);

/**
 * Latitude comes first. A latitude of 1e-7 and a longitude of 13.4 give "0.0000001000,13.4".
 */
const pointOf = ({latitude, longitude}: Coordinate): string => `${plain(latitude)},${plain(longitude)}`;

export const getAppleMapsUrl = (place: Place): string =>
  `maps://?q=${place.label}&ll=${pointOf(place)}&q=${place.label}`;

export const getGoogleMapsUrl = (place: Place): string =>
  platform.isIOS
    ? `comgooglemaps://?q=${place.label}&center=${pointOf(place)}`
    : `geo:${pointOf(place)}?q=${pointOf(place)}(${place.label})`;

export const getGoogleMapsWebUrl = (place: Coordinate): string => `${WEB_MAP}?api=1&query=${pointOf(place)}`;

/** Without an app for the address the fallback is opened. */
export async function openMapUrl(url = '', {fallbackUrl}: {fallbackUrl?: string} = {}): Promise<void> {
  if (await openUrl(url)) return;
  Logger.error(
    LOG_GROUPS.CONVERSATION_MESSAGES,
    'Error while opening link:',
    new Error(`No handler for URL: ${url}`),
  );
  // This second call carries no fallback of its own, so the recursion ends after one step.
  if (fallbackUrl) await openMapUrl(fallbackUrl);
}

/**
 * A `mapType` other than GOOGLE leads to Apple Maps, and that way has no web fallback.
 */
export const openMapsInIOS = ({mapType, ...place}: OpenRequest): Promise<void> =>
  mapType === MAP_ACTIONS.GOOGLE
    ? openMapUrl(getGoogleMapsUrl(place), {fallbackUrl: getGoogleMapsWebUrl(place)})
    : openMapUrl(getAppleMapsUrl(place));

export const openMapsInAndroid = (place: Place): Promise<void> => openMapUrl(getGoogleMapsUrl(place));
