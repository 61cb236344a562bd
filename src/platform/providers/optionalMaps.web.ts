/*
 * Exports undefined under the provider type, so it offers no maps.
 */
import type {MapsProvider} from './contracts';

export const optionalMaps: MapsProvider | undefined = undefined;
