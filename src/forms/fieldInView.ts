import type {View} from 'react-native';

interface Place {
  top: number;
  height: number;
}

/** Above a field stands its name. */
const ROOM_ABOVE = 30;

/** How far a field has to move down, to be seen with its name as far as the list has room for both. */
export function getWayIntoView(field: Place, list: Place): number {
  const spare = Math.max(0, list.height - field.height);
  const highest = list.top + Math.min(ROOM_ABOVE, spare);
  const lowest = list.top + spare;
  return Math.min(Math.max(field.top, highest), lowest) - field.top;
}

export function measurePlace(view: View): Promise<Place> {
  return new Promise(resolve => view.measureInWindow((_x, top, _width, height) => resolve({top, height})));
}
