import type {FileAttachment} from '../../core/records';
import {isPresent} from '../../core/utils/objects';
import {LAST_TILE} from './mediaComponentLayout';

/** Whether a tile has failed: its own upload, or for the last tile any that it stands for. */
export function isMediaError(
  index: number,
  mediaItems: readonly FileAttachment[],
  mediaErrorMap: Readonly<Record<string, unknown>> = {},
): boolean {
  const hasFailed = ({id}: FileAttachment) => id !== undefined && isPresent(mediaErrorMap[id]);
  const items = index === LAST_TILE ? mediaItems.slice(index) : mediaItems.slice(index, index + 1);
  return items.some(hasFailed);
}
