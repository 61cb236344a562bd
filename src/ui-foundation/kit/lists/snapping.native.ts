import type {NativeScrollEvent, ScrollViewProps, ViewStyle} from 'react-native';
import {layoutDirection} from '../../../platform/screen/layoutDirection';
import {getContentWidth, getRestingOffset, type SnapGeometry} from './snapGeometry';

/** iPhones let a fling pass several offsets, so they are only given those next to the current one. */
export const snapProps = (geometry: SnapGeometry, index: number): ScrollViewProps => ({
  snapToOffsets: [index - 1, index, index + 1]
    .filter(item => item >= 0 && item < geometry.itemCount)
    .map(item => getRestingOffset(geometry, item)),
  snapToStart: false,
  snapToEnd: false,
  disableIntervalMomentum: true,
  decelerationRate: 'fast',
  directionalLockEnabled: true,
});

export const snappedItemStyle: ViewStyle | undefined = undefined;

const mirror = (offset: number, contentWidth: number, width: number): number =>
  layoutDirection.isRTLNow() ? contentWidth - width - offset : offset;

/** How far the row has been scrolled from where lines begin. Phones always count from the left. */
export const readOffset = ({contentOffset, contentSize, layoutMeasurement}: NativeScrollEvent): number =>
  mirror(contentOffset.x, contentSize.width, layoutMeasurement.width);

/** The position to hand to `scrollTo`. */
export const toScrollPosition = (offset: number, geometry: SnapGeometry): number =>
  mirror(offset, getContentWidth(geometry), geometry.width);
