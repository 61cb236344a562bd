/*
 * Draws the current position on a map, or as a text label where there is no maps provider. The
 * region is derived from currentLocation, and the ref hands the map to the parent, which can then
 * animate it. Until a position is known, the map has neither region nor marker, and the text
 * variant renders nothing.
 */
import {type Ref, useMemo} from 'react';
import type {MapHandle} from '../../platform/providers/contracts';
import {testConstants} from '../../ui-foundation/a11y/testIds';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import {useThemeMode} from '../../ui-foundation/theme/ThemeContext';
import {getLocationLabel, regionAround} from './coordinates';
import {type Maps, Pin, PlaceName, USER_INTERFACE_STYLE} from './mapParts';
import type {CurrentLocation} from './useCurrentLocation';

const styles = StyleSheet.create({map: {flex: 1}});
const variables = StyleSheet.generateVariables(({colors}) => ({
  white: colors.white,
}));

/** Where the user is. */
export function LocationMap({
  maps,
  currentLocation,
  ref,
}: {
  maps: Maps;
  currentLocation?: CurrentLocation;
  ref?: Ref<MapHandle>;
}) {
  const themeMode = useThemeMode();
  // regionAround builds a new object on each call. The memo keeps the old one until the position
  // changes, so other renders don't hand the map a new region.
  const region = useMemo(() => currentLocation && regionAround(currentLocation), [currentLocation]);
  if (!maps) {
    return currentLocation && <PlaceName label={getLocationLabel(currentLocation)} color={variables.white} />;
  }
  return (
    <maps.MapView
      ref={ref}
      style={styles.map}
      region={region}
      moveOnMarkerPress={false}
      userInterfaceStyle={USER_INTERFACE_STYLE[themeMode]}
    >
      {currentLocation && (
        <maps.Marker
          coordinate={currentLocation}
          tracksViewChanges={false}
          testID={testConstants.locationMarker}
        >
          <Pin size={24} />
        </maps.Marker>
      )}
    </maps.MapView>
  );
}
