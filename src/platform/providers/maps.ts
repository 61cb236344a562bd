/*
 * Hands out the map view and marker components, looked up through findProvider on each call, and
 * throws the missing provider error when the provider found lacks the requested one.
 */
import type {ComponentType} from 'react';
import type {MapsProvider, MapViewProps, MarkerProps} from './contracts';
import {findProvider, missingProviderError} from './findProvider';
import {OptionalMaps} from './optionalMaps';

function member<K extends keyof MapsProvider>(name: K): NonNullable<MapsProvider[K]> {
  const view = findProvider('MAPS', OptionalMaps)[name];
  if (!view) throw missingProviderError('MAPS');
  return view;
}

export const useGetMapViewComponent = (): ComponentType<MapViewProps> => member('MapView');
export const useGetMarkerComponent = (): ComponentType<MarkerProps> => member('Marker');
