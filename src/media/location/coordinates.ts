import type {Coordinate} from '../../platform/providers/contracts';

/** Degrees of the map around a place. */
const SPAN = 0.03;

const isWithin = (value: unknown, limit: number): boolean =>
  typeof value === 'number' && Math.abs(value) <= limit;

/** Coordinates come from outside, and anything but a place on the globe crashes a native map. */
export function isCoordinate(place: {latitude?: unknown; longitude?: unknown}): place is Coordinate {
  return isWithin(place.latitude, 90) && isWithin(place.longitude, 180);
}

export const regionAround = ({latitude, longitude}: Coordinate) => ({
  latitude,
  longitude,
  latitudeDelta: SPAN,
  longitudeDelta: SPAN,
});

function toDMS(value: number, hemispheres: readonly [string, string]): string {
  const size = Math.abs(value);
  const degrees = Math.floor(size);
  const exactMinutes = 60 * (size - degrees);
  const minutes = Math.floor(exactMinutes);
  const seconds = (Math.round(600 * (exactMinutes - minutes)) / 10).toFixed(1);
  return `${degrees}°${minutes}'${seconds}"${hemispheres[value >= 0 ? 0 : 1]}`;
}

/** Degrees, minutes and seconds. The seconds are rounded last, so there can be 60 of them. */
export const convertCoordinatesToDMS = (latitude: number, longitude: number) => ({
  dmsLatitude: toDMS(latitude, ['N', 'S']),
  dmsLongitude: toDMS(longitude, ['E', 'W']),
});

/** What a place is called on a map. */
export function getLocationLabel({latitude, longitude}: Coordinate): string {
  const {dmsLatitude, dmsLongitude} = convertCoordinatesToDMS(latitude, longitude);
  return `${dmsLatitude} ${dmsLongitude}`;
}
