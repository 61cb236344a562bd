/*
 * Picks three neighbouring pictures from a list, going round at its end: from 5 pictures and a
 * start of 3 come numbers 3, 4 and 0.
 */
import {profilePictures} from '../../lib/assets/pictures';
import {getRandomNumber} from '../../platform/security/crypto';
import type {ImageSource} from '../../ui-foundation/kit/images/NetworkImage';

const SHOWN = 3;

const isPicture = (picture: unknown) => Boolean(picture) && typeof picture !== 'number';

/**
 * Shared by all cards and set once. A later, shorter list still works, as the index is wrapped by
 * its length.
 */
let start: number | undefined;

/** Three faces of the brand's, else of ours. They are the same until the app ends. */
export function getAgentProfileImages<Picture>(
  images: readonly Picture[] | undefined,
): (Picture | ImageSource)[] {
  const own = Array.isArray(images) ? images.filter(isPicture) : [];
  const list: readonly (Picture | ImageSource)[] = own.length > 0 ? own : profilePictures;
  start ??= Math.floor(getRandomNumber() * (list.length - 1));
  const first = start;
  return Array.from({length: SHOWN}, (_, offset) => list[(first + offset) % list.length]);
}
