import type {FileAttachment} from '../../core/records';
import {isPresent} from '../../core/utils/objects';
import {LAST_TILE} from '../../media/gallery/mediaComponentLayout';
import {ownValue} from '../../state/ownValue';

/** What went wrong with a tile: with its own upload, or for the last tile with any that it stands for. */
export function getTileFailure(
  index: number,
  mediaItems: readonly FileAttachment[],
  mediaErrorMap: Readonly<Record<string, unknown>> = {},
): unknown {
  const items = index === LAST_TILE ? mediaItems.slice(index) : mediaItems.slice(index, index + 1);
  return items.map(({id}) => ownValue(mediaErrorMap, id)).find(isPresent);
}
