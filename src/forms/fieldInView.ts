import type {RefObject} from 'react';
import type {View} from 'react-native';

interface Place {
  top: number;
  height: number;
}

type ViewRef = RefObject<View | null>;

/** Between a name and the edge below which it stands. */
const ROOM_ABOVE = 10;

/** What holds a field together with its name, and with what is wrong with it. */
const frames = new WeakMap<object, ViewRef>();

export function setFieldFrame(field: object | null, frame: ViewRef): void {
  if (field) frames.set(field, frame);
}

export const getFieldFrame = (field: View): View => frames.get(field)?.current ?? field;

/** How far something has to move down to be seen, its beginning at least. */
function getWay({top, height}: Place, list: Place): number {
  const lowest = list.top + Math.max(0, list.height - height);
  return Math.min(Math.max(top, list.top), lowest) - top;
}

/** How far a field has to move down, to be seen with all of its frame for which the list has room. */
export function getWayIntoView(field: Place, frame: Place, list: Place): number {
  const way = getWay({top: frame.top - ROOM_ABOVE, height: frame.height + ROOM_ABOVE}, list);
  return way + getWay({...field, top: field.top + way}, list);
}

export function measurePlace(view: View): Promise<Place> {
  return new Promise(resolve => view.measureInWindow((_x, top, _width, height) => resolve({top, height})));
}
