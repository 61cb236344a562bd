import {useLayoutEffect, useRef} from 'react';
import {SnapRow, type SnapRowHandle} from '../../ui-foundation/kit/lists/SnapRow';
import type {MediaLayoutProps} from './mediaLayout';

/** Pages to swipe through, one file on each. */
export function SnapCarousel({
  mediaItems,
  mediaIndex = 0,
  onChangeIndex,
  width,
  height = 0,
  renderMedia,
}: MediaLayoutProps) {
  const row = useRef<SnapRowHandle>(null);
  const shownIndex = useRef(mediaIndex);
  // At once: on a slow phone the user may be at the next page before a later effect.
  useLayoutEffect(() => {
    // A page that the user has swiped to is there already.
    if (mediaIndex !== shownIndex.current) row.current?.scrollToItem(mediaIndex);
    shownIndex.current = mediaIndex;
  }, [mediaIndex]);

  /** A page is made when it comes near, and stays as it is from then on. */
  const made = useRef(new Set<number>()).current;
  for (const index of [mediaIndex - 1, mediaIndex, mediaIndex + 1]) made.add(index);

  return (
    <SnapRow
      ref={row}
      items={mediaItems}
      keyOf={(_, index) => String(index)}
      width={width}
      itemWidth={width}
      initialIndex={mediaIndex}
      onVisibleItemsChange={([index]) => {
        shownIndex.current = index;
        onChangeIndex?.(index);
      }}
      renderItem={(item, index) => made.has(index) && renderMedia(item, index, {width, height})}
    />
  );
}
