/*
 * Hands out the browser's own geolocation, or undefined without one.
 */
import type {OptionalGeolocation} from '../services';

export const optionalGeolocation: OptionalGeolocation | undefined = globalThis.navigator?.geolocation;
