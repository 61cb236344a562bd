import {profilePictures} from '../../lib/assets/pictures';
import type {ImageSource} from '../../ui-foundation/kit/NetworkImage';

const SHOWN = 3;

let start: number | undefined;

/** Three faces of the brand's, else of ours. They are the same until the app ends. */
export function getAgentProfileImages<Picture>(
  images: readonly Picture[] | undefined,
): (Picture | ImageSource)[] {
  const list: readonly (Picture | ImageSource)[] =
    Array.isArray(images) && images.length > 0 ? images : profilePictures;
  start ??= Math.floor(Math.random() * (list.length - 1));
  const first = start;
  return Array.from({length: SHOWN}, (_, offset) => list[(first + offset) % list.length]);
}
