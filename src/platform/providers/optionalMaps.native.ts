/*
 * Loads the map package and exports its view and marker, or undefined when loading fails.
 */
import type {MapsProvider} from './contracts';

function loadPackage(): MapsProvider | undefined {
  try {
    const {default: MapView, Marker} = require('react-native-maps');
    return {MapView, Marker};
  } catch {
    return undefined;
  }
}

export const OptionalMaps = loadPackage();
