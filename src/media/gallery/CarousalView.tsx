/*
 * Shows the files of a message as one row of square thumbnails and scrolls to `mediaIndex` when it
 * changes, leaving the drawing of each file to `renderMedia`.
 */
import {useEffect, useRef} from 'react';
import {SnapRow, type SnapRowHandle} from '../../ui-foundation/kit/lists/SnapRow';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import type {MediaLayoutProps} from './mediaLayout';

/**
 * Also decides the inset of the row: at a width of 390 it is (390 - 50) / 2 = 170, the room on
 * either side of a centred thumbnail.
 */
const SIZE = 50;
const GAP = 16;

const styles = StyleSheet.create({row: {flexGrow: 1, justifyContent: 'center'}});

/** Thumbnails side by side. The one that is looked at comes into the middle. */
export function CarousalView({mediaItems, mediaIndex = 0, width, renderMedia}: MediaLayoutProps) {
  const row = useRef<SnapRowHandle>(null);
  useEffect(() => row.current?.scrollToItem(mediaIndex), [mediaIndex]);
  return (
    <SnapRow
      ref={row}
      snaps={false}
      items={mediaItems}
      keyOf={(_, index) => String(index)}
      width={width}
      itemWidth={SIZE}
      gap={GAP}
      restingInset={(width - SIZE) / 2}
      initialIndex={mediaIndex}
      contentContainerStyle={styles.row}
      renderItem={(item, index) => renderMedia(item, index, {width: SIZE, height: SIZE})}
    />
  );
}
